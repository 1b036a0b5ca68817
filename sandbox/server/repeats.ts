// A browser sends a request once more by itself when its line breaks before the answer has begun. For the server both are
// one request: what it asks for is done once, and the second gets the answer that the first has missed.
import { Answer, type Call, type Result } from './protocol';
import { worldPart } from './world';

/** A repetition comes at once, so the latest are enough. */
const MOST_ANSWERS = 50;

const answers = worldPart(() => new Map<string, Promise<Result>>());

export function answerOnce(call: Call, answer: () => Promise<Result>): Promise<Result> {
  const known = answers();
  const key = identityOf(call);
  const first = known.get(key);
  if (first) return first;

  const result = answer();
  known.set(key, result);
  const [oldest] = known.keys();
  if (known.size > MOST_ANSWERS) known.delete(oldest!);
  // A stream has no answer that could be given again.
  const forget = () => known.delete(key);
  result.then((given) => given instanceof Answer || forget(), forget);
  return result;
}

/** The same stamp and pass of the same user, in the same form: two presses in one moment send two forms. */
const identityOf = ({ action, field, request }: Call) =>
  [
    action,
    field('session_id'),
    field('appkey'),
    field('randkey'),
    field('Token'),
    request.headers['content-type'],
  ].join();
