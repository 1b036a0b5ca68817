// Jobs of the picture generators: what they may be asked for, how they start, and what the result page needs.
import { type Fields, Http } from '@/app/server/Http';
import type { ScreenNavigation } from '@/app/screen';
import { anyParams } from '@/utils/path';

export interface AiPicTask {
  /** Under which the server knows the job. */
  number: string;
  type: 'cartoon' | 'text' | 'face';
  /** Stands under the finished pictures. */
  tips: string;
}

/** A style of pictures, shown by a sample. */
export interface AiPicStyle {
  label?: string;
  value?: string;
  imgsrc?: string;
}

/** What the free channel offers, until the server has told it. */
export const DEFAULT_TIPS = '免费通道（预计60s，剩余0次）';

/** Null after the user was told why there is no answer. */
export async function ask(action: string, fields: Fields = {}) {
  GOD.fn.loading.show();
  const { success, data } = await Http.post(action, fields, null, { isAutoErrorMessage: true });
  GOD.fn.loading.hide();
  return success ? data : null;
}

/** What a generator offers: the first record of the answer, or null after the user was told why there is none. */
export async function loadOffer<Offer extends object>(action: string) {
  const answer = await ask(action);
  return answer && anyParams<Partial<Offer>>(answer, 'data.0', {});
}

/** Tells a user who has chosen no style or sent no picture. */
export function isReady(style: AiPicStyle | undefined, imgsrc: string): style is AiPicStyle {
  if (style && imgsrc) return true;
  GOD.fn.msg(style ? '请上传您的图片' : '请选择风格', 'warning');
  return false;
}

/** Starts a job and opens the page that waits for its pictures. */
export async function startTask(
  navigation: ScreenNavigation,
  action: string,
  fields: Fields,
  task: Omit<AiPicTask, 'number'>,
) {
  const answer = await ask(action, fields);
  if (!answer) return;
  const number = String(anyParams<unknown>(answer, 'data.0.number', ''));
  if (!number) {
    // The result page could only wait for ever.
    GOD.fn.msg('生成失败，请稍后重试', 'error');
    return;
  }
  GOD.fn.msg(answer.msg, 'success');
  navigation.push('AIPicDetails', { number, ...task });
}
