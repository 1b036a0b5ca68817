// A browser repeats a request by itself if the connection breaks before the answer begins. Such a request is carried out
// once: the repetition gets the answer of the first one.
import { Answer, type Call, type Result } from './protocol';
import { worldPart } from './world';

/** A repetition follows at once, so only the latest answers are kept. */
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
  // The answer of a stream can't be sent again.
  const forget = () => known.delete(key);
  result.then((value) => value instanceof Answer || forget(), forget);
  return result;
}

/**
 * Equal for repetitions only. Two users can send the same `appkey` in the same millisecond. Two presses of one user differ
 * in the content type, which contains the random boundary of the form.
 */
const identityOf = ({ action, field, request }: Call) =>
  [
    action,
    field('session_id'),
    field('appkey'),
    field('randkey'),
    field('Token'),
    request.headers['content-type'],
  ].join();
