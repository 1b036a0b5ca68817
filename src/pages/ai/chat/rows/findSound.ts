import { FSUtils } from '@/components/media/FSUtils';
import { RNPermissions } from '@/components/media/RNPermissions';
import { isAndroid } from '@/platform/system/device';

import type { AiMessage } from '../message';

/** Where the spoken form of an answer can be played from; "" when it could not be fetched. */
export async function findSound({
  file,
  localPath = '',
  remotePath = '',
}: NonNullable<AiMessage['body']> = {}) {
  await RNPermissions.hasStorage().catch(() => false);
  if (!isAndroid) return remotePath || localPath;
  const path = file || localPath;
  if (path && (await FSUtils.exists(path))) return path;
  if (!remotePath || !localPath) return remotePath;
  return FSUtils.downloadFile(remotePath, localPath).catch(() => '');
}
