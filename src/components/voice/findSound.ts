import { isAndroid } from '@/platform/system/device';

import { FSUtils } from '../media/FSUtils';

export interface SoundPlaces {
  /** Path of the user's own recording. */
  file?: string;
  /** Path for the download of a received message. */
  localPath?: string;
  remotePath?: string;
}

/** Returns the path or address to play, or "". */
export async function findSound({ file, localPath, remotePath }: SoundPlaces = {}) {
  const path = file || localPath || '';
  if (path && (await FSUtils.exists(path))) return path;
  if (!remotePath || !localPath || !isAndroid) return remotePath || path;
  // If the download fails, the player tries the address itself, and reports a failure.
  return FSUtils.downloadFile(remotePath, localPath).catch(() => remotePath);
}
