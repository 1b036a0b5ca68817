// Jobs of the picture generators: what they may be asked for, how they start, and what the result page needs.
import type { Routes } from '@/app/routes';
import type { ScreenNavigation } from '@/app/screen';
import type { ActionName } from '@/app/server/actionTable';
import { ask } from '@/app/server/ask';
import type { Fields } from '@/app/server/Http';
import type { Told } from '@/utils/shape';

/** What the result page is opened with. */
export type AiPicTask = Routes['AIPicDetails'];

/** A style of pictures, shown by a sample. */
export const aiPicStyle = { label: '', value: '', imgsrc: '' } as const;

export type AiPicStyle = Told<typeof aiPicStyle>;

/** Tells a user who has chosen no style or sent no picture. */
export function isReady(style: AiPicStyle | null, imgsrc: string): style is AiPicStyle {
  if (style && imgsrc) return true;
  GOD.fn.msg(style ? '请上传您的图片' : '请选择风格', 'warning');
  return false;
}

/** Starts a job and opens the page that waits for its pictures. */
export async function startTask(
  navigation: ScreenNavigation,
  action: ActionName,
  fields: Fields,
  task: Omit<AiPicTask, 'number'>,
) {
  const job = await ask(action, fields, { number: '' }, { tellsSuccess: true });
  if (!job) return;
  // The result page could only wait for ever.
  if (job.number) navigation.push('AIPicDetails', { ...job, ...task });
  else GOD.fn.msg('生成失败，请稍后重试', 'error');
}
