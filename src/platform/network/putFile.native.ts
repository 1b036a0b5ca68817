import { File, UploadType } from 'expo-file-system';

import { files } from '../files/files';
import { type HttpAnswer, NetworkError, type RequestSettings } from './request';
import { watchTransfer } from './transfer';
import type { FilePart } from '../types';

/** Sends the file from disk: a normal request would load the whole file into memory. */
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
      // A background session does not report a lost connection.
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
