import { isAndroid } from '@/platform/system/device';

import { FSUtils } from '../media/FSUtils';

export interface SoundPlaces {
  /** An own recording. */
  file?: string;
  /** Where a received voice is stored. */
  localPath?: string;
  remotePath?: string;
}

/** The path or address to play; "" when there is none. */
export async function findSound({ file, localPath, remotePath }: SoundPlaces = {}) {
  const path = file || localPath || '';
  if (path && (await FSUtils.exists(path))) return path;
  if (!remotePath || !localPath || !isAndroid) return remotePath || path;
  // The player may still reach what could not be stored, and reports a failure.
  return FSUtils.downloadFile(remotePath, localPath).catch(() => remotePath);
}
