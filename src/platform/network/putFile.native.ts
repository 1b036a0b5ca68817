import { File, UploadType } from 'expo-file-system';

import { files } from '../files/files';
import { type HttpAnswer, NetworkError, type RequestSettings } from './request';
import { watchTransfer } from './transfer';
import type { FilePart } from '../types';

/** Streams from disk; a plain request would hold the whole file in memory. */
export async function putFile(
  url: string,
  file: FilePart,
  settings: RequestSettings,
): Promise<HttpAnswer> {
  const { signal, fault, stayAlive, settle } = watchTransfer(settings);
  try {
    const answer = await new File(files.address(file.uri)).upload(url, {
      httpMethod: 'PUT',
      uploadType: UploadType.BINARY_CONTENT,
      // The other kind hides a lost connection.
      sessionType: 'foreground',
      headers: settings.headers,
      signal,
      onProgress({ bytesSent, totalBytes }) {
        stayAlive();
        settings.onUpload?.(bytesSent, totalBytes);
      },
    });
    const headers = Object.entries(answer.headers).map(([name, value]) => [
      name.toLowerCase(),
      value,
    ]);
    return { status: answer.status, text: answer.body, headers: Object.fromEntries(headers) };
  } catch {
    throw new NetworkError(fault());
  } finally {
    settle();
  }
}
