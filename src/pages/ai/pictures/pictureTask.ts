// Checks and starts the tasks of the picture generators.
import type { Routes } from '@/app/routes';
import type { ScreenNavigation } from '@/app/screen';
import type { ActionName } from '@/app/server/actionTable';
import { ask } from '@/app/server/ask';
import type { Fields } from '@/app/server/Http';
import type { Told } from '@/utils/shape';

/** Params of the result page. */
export type AiPicTask = Routes['AIPicDetails'];

/** A style of pictures; `imgsrc` is a sample picture. */
export const aiPicStyle = { label: '', value: '', imgsrc: '' } as const;

export type AiPicStyle = Told<typeof aiPicStyle>;

/** Shows a message if the style or the photo is missing. */
export function isReady(style: AiPicStyle | null, imgsrc: string): style is AiPicStyle {
  if (style && imgsrc) return true;
  GOD.fn.msg(style ? '请上传您的图片' : '请选择风格', 'warning');
  return false;
}

/** Starts a task and opens the page that waits for its pictures. */
export async function startTask(
  navigation: ScreenNavigation,
  action: ActionName,
  fields: Fields,
  task: Omit<AiPicTask, 'number'>,
) {
  const job = await ask(action, fields, { number: '' }, { showsSuccess: true });
  if (!job) return;
  // Without a number, the result page would wait forever.
  if (job.number) navigation.push('AIPicDetails', { ...job, ...task });
  else GOD.fn.msg('生成失败，请稍后重试', 'error');
}
