// Pictures and films on their way from the library or the camera into the room.
import { type PickedImage, RNImagePicker } from '@/components/media/RNImagePicker';
import { filmThumb, shrinkFilm } from '@/components/video/film';
import { forgive } from '@/platform/system/faults';

import type { SendMessage } from './sendMessage';

const OPTIONS = { maxWidth: 2500, maxHeight: 2500, mediaType: 'mixed' } as const;
const FAILED = 'lang.system.upload_text1';

export async function pickMedia(isCamera: boolean, onSend: SendMessage) {
  const take = (picked: PickedImage) => {
    const { file, name, width, height, type } = picked;
    if (!file) GOD.fn.msg(FAILED, 'error');
    else if (type.startsWith('video/')) void sendFilm(picked, onSend);
    else onSend('img2', { file, name, width, height, source: { uri: file } });
  };
  if (isCamera) await RNImagePicker.launchCamera(take, OPTIONS);
  else await RNImagePicker.launchImageLibrary(take, OPTIONS);
}

async function sendFilm(picked: PickedImage, onSend: SendMessage) {
  const { name, width, height, duration = 0 } = picked;
  const wait = GOD.fn.loading.wait('处理中...');
  try {
    const file = await shrinkFilm(picked);
    if (!file) return;
    const thumb = await filmThumb(picked.file);
    const source = { uri: thumb };
    onSend('video2', { file, name, thumb, source, duration: String(duration), width, height });
  } catch (fault) {
    forgive('film')(fault);
    GOD.fn.msg(FAILED, 'error');
  } finally {
    wait.end();
  }
}
