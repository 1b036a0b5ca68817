// Asks the assistant and tells, piece by piece, how far each answer has got. Every answer ends with SUCCESS or FAIL.
import { createEmitter } from '@/app/emitter';
import { loginSignal, ofThisLogin, ownedByUser } from '@/app/session/ownership';
import { HookMap } from '@/app/storage/HookMap';
import { Http } from '@/app/server/Http';
import { FSUtils } from '@/components/media/FSUtils';
import { SendStatus } from '@/components/voice/sendStatus';
import { type EventStream, openEventStream } from '@/platform/network/eventStream';
import { getFileMime } from '@/utils/file';
import { parseJson } from '@/utils/json';
import { anyParams } from '@/utils/path';

import { audioBody, type AudioBody, keyOf, type LocalMessage, VOICE } from './message';

export type Status = (typeof SendStatus)[keyof typeof SendStatus];

export type AnswerItem = LocalMessage & { client?: EventStream };

export interface AnswerEvent {
  /** What the server said: a piece of the answer, or how an upload went. */
  res: unknown;
  msgId: string;
  item: AnswerItem;
  status: Status;
  value: { text?: string };
}

interface Question {
  ai_content: string;
  ai_number: string;
  ai_type: string;
}

const ACTION = '@ai_add_new';
const DONE = '[DONE]';
const { WAIT, PROCESS, SUCCESS, FAIL } = SendStatus;

/** How far the answers of this run have got, by their message. */
export const AiMsgMap = ownedByUser(new HookMap<Status>());

/** Rows of the history are done, whatever an earlier stream of the same message has come to. */
export function statusOf({ loading, msgId = '' }: { loading?: boolean; msgId?: string }): Status {
  return loading ? (AiMsgMap.get(msgId) ?? WAIT) : SUCCESS;
}

class Service {
  readonly emitter = createEmitter<{ onSendMessage: AnswerEvent }>();

  /** Takes the placeholder of an answer and fetches what belongs there, once. */
  sendMessage(item: LocalMessage) {
    if (statusOf(item) !== WAIT) return;
    AiMsgMap.set(item.msgId, PROCESS);
    const asked = item.type === VOICE ? this.askByVoice(item) : this.askInWriting(item);
    asked.catch(() => this.breakOff(item));
  }

  responseMessageCallback(
    res: unknown,
    item: AnswerItem,
    status: Status,
    value: AnswerEvent['value'] = {},
  ) {
    this.emitter.emit('onSendMessage', { res, msgId: item.msgId, item, status, value });
  }

  private askInWriting(item: LocalMessage) {
    const { content = '', number = '' } = item.body ?? {};
    return this.open(item, { ai_content: content, ai_number: number, ai_type: item.type ?? '' });
  }

  private async askByVoice(item: LocalMessage) {
    const { file = '', name = '', duration = 0, number = '' } = item.value ?? {};
    const [type] = getFileMime(file);
    const { success, data } = await Http.upload(
      'image@upload_image_file',
      { file, uri: FSUtils.fs.address(file), name, type },
      {},
      { path: 'aivoice' },
    );
    if (!success) {
      // The store's own words are not meant for users.
      const res = { ...data, msg: GOD.fn.lang('system.upload_text1') };
      this.responseMessageCallback(res, item, FAIL);
      return;
    }
    const src = anyParams(data, 'data.0.src', '');
    const fileName = anyParams(data, 'data.0.from.file', '').split('/').pop();
    await this.open(item, {
      ai_content: `${src}?d=${duration}&s=${fileName}`,
      ai_number: number,
      ai_type: VOICE,
    });
  }

  private async open(item: LocalMessage, question: Question) {
    const login = loginSignal();
    const fields = Http.getCommonData(ACTION, { ...question, number: item.msgId });
    const body = await Http.obj2FormData(fields);
    let text = '';

    const finish = async (res: unknown, url: string) => {
      client.close();
      const address = item.type === VOICE ? await this.findMusic(item, url) : url;
      this.tell(res, { ...item, client }, SUCCESS, text, address);
    };
    /** The stream is over, though no piece has said so. */
    const endUnannounced = () => {
      client.close();
      if (text) void finish({}, '');
      else this.responseMessageCallback({}, item, FAIL);
    };
    const take = (data: string) => {
      const piece = data === DONE ? null : parsePiece(data);
      if (!piece) {
        endUnannounced();
        return;
      }
      const { code, msg } = piece;
      if (code !== Http.CODE.successCode) {
        client.close();
        this.responseMessageCallback(piece.res, item, FAIL);
        const answer = { code: Number(code), msg };
        if (Http.CODE.signOutCode.includes(answer.code)) {
          Http.endLogin(answer, { alias: ACTION, login });
        }
        return;
      }
      text += piece.content;
      if (piece.isLast) void finish(piece.res, piece.url);
      else this.tell(piece.res, { ...item, client }, PROCESS, text, piece.url);
    };

    const client = openEventStream(
      Http.urlResolver(ACTION).url,
      { method: 'POST', headers: { Accept: 'application/json' }, body },
      // A server that refuses the question may answer as it does elsewhere: with one record and no events.
      {
        onMessage: ofThisLogin(take),
        onEnd: ofThisLogin(take),
        onError: ofThisLogin(() => this.breakOff(item)),
      },
    );
  }

  private tell(res: unknown, item: AnswerItem, status: Status, text: string, audio: string) {
    const body: AudioBody | undefined = audio ? audioBody(audio) : undefined;
    this.responseMessageCallback(res, body ? { ...item, body } : item, status, { text });
  }

  private breakOff(item: LocalMessage) {
    this.responseMessageCallback({}, item, FAIL);
    GOD.fn.msg('发送失败，请稍后重试', 'error');
  }

  /** The spoken form of an answer: the one that the server names, else that of the last piece. */
  private async findMusic(item: LocalMessage, fallback: string) {
    const { success, data } = await Http.post('@ai_get_music', { id: keyOf(item) });
    const named =
      anyParams(data, 'data.0.music_file', '') || anyParams(data, 'data.music_file', '');
    return (success && named) || fallback;
  }
}

function parsePiece(data: string) {
  const res = parseJson(data);
  if (res === undefined) return null;
  return {
    res,
    code: anyParams<unknown>(res, 'code', null),
    msg: anyParams(res, 'msg', ''),
    content: String(anyParams<unknown>(res, 'data.content', '')),
    isLast: Number(anyParams<unknown>(res, 'data.finish', 1)) === 1,
    url: anyParams(res, 'data.url', ''),
  };
}

export const AIChatService = new Service();
export default AIChatService;
