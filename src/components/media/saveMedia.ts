// Puts a picture or a video into the phone's album and tells how it went.
import { saveToAlbum } from '@/platform/pictures/album';
import { md5 } from '@/platform/digests/digest';

import { FSUtils } from './FSUtils';
import { RNPermissions } from './RNPermissions';

/** Takes an address, or the path of a local file. */
export async function saveMedia(url: string | null | undefined, extension: 'png' | 'mp4') {
  const isSaved = Boolean(url) && (await save(url!, extension));
  tellSaved(isSaved);
}

export function tellSaved(isSaved: boolean) {
  GOD.fn.loading.hide();
  if (isSaved) GOD.fn.msg('lang.system.save_success', 'success');
  else GOD.fn.msg('lang.system.save_error', 'error');
}

async function save(url: string, extension: string) {
  try {
    const isAllowed = await RNPermissions.hasPhoto();
    if (!isAllowed) GOD.fn.msg('lang.system.permission_error', 'error');
    GOD.fn.loading.show('lang.system.rn_image_picker.upload_save');
    const isLocal = !url.includes('http') && (await FSUtils.exists(url));
    const path = FSUtils.getCacheDir(`${md5(url)}.${extension}`);
    await saveToAlbum(isLocal ? url : await FSUtils.downloadFile(url, path, { progress: true }));
    return true;
  } catch {
    return false;
  }
}
