// Puts a picture or a video into the phone's album and tells how it went.
import { md5 } from '@/platform/digests/digest';
import { saveToAlbum } from '@/platform/pictures/album';
import { forgive } from '@/platform/system/faults';

import { countingWait } from './countingWait';
import { FSUtils } from './FSUtils';
import { RNPermissions } from './RNPermissions';

/** Takes an address, or the path of a local file. */
export async function saveMedia(url: string | null | undefined, extension: 'png' | 'mp4') {
  const isSaved = Boolean(url) && (await save(url!, extension));
  tellSaved(isSaved);
}

export function tellSaved(isSaved: boolean) {
  if (isSaved) GOD.fn.msg('lang.system.save_success', 'success');
  else GOD.fn.msg('lang.system.save_error', 'error');
}

async function save(url: string, extension: string) {
  const isAllowed = await RNPermissions.hasPhoto();
  if (!isAllowed) GOD.fn.msg('lang.system.permission_error', 'error');
  const wait = countingWait('lang.system.rn_image_picker.upload_save');
  try {
    await saveToAlbum(await fetchFile(url, extension, wait.count));
    return true;
  } catch (fault) {
    forgive('album')(fault);
    return false;
  } finally {
    wait.end();
  }
}

async function fetchFile(url: string, extension: string, count: (percent: number) => void) {
  const isLocal = !url.includes('http') && (await FSUtils.exists(url));
  if (isLocal) return url;
  return FSUtils.downloadFile(url, FSUtils.getCacheDir(`${md5(url)}.${extension}`), {
    progress: (received, expected) => {
      if (expected) count(Math.floor((100 * received) / expected));
    },
  });
}
