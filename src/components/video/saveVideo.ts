// Puts a video into the phone's album.
import { saveToAlbum } from '@/platform/album';
import { md5 } from '@/platform/digest';

import { FSUtils } from '../media/FSUtils';
import { RNPermissions } from '../media/RNPermissions';

export async function saveVideo(url: string) {
  const { msg, loading } = GOD.fn;
  if (!url) {
    msg('lang.system.save_error', 'error');
    return;
  }
  if (!(await RNPermissions.hasPhoto())) msg('lang.system.permission_error', 'error');
  loading.show('正在保存...');
  try {
    const isStored = !url.includes('http') && (await FSUtils.exists(url));
    const path = isStored ? url : await download(url);
    await saveToAlbum(path);
    msg('lang.system.save_success', 'success');
  } catch {
    msg('lang.system.save_error', 'error');
  } finally {
    loading.hide();
  }
}

const download = (url: string) =>
  FSUtils.downloadFile(url, FSUtils.getCacheDir(`${md5(url)}.mp4`), { progress: true });
