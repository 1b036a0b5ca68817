import { File, UploadType } from 'expo-file-system';

import { files } from '../files/files';
import { type HttpAnswer, NetworkError, type RequestSettings } from './request';
import type { FilePart } from '../types';

/** Streams from disk and goes on in the background; a plain request would hold the file in memory. */
export async function putFile(
  url: string,
  file: FilePart,
  settings: RequestSettings,
): Promise<HttpAnswer> {
  try {
    const answer = await new File(files.address(file.uri)).upload(url, {
      httpMethod: 'PUT',
      uploadType: UploadType.BINARY_CONTENT,
      headers: settings.headers,
      signal: settings.signal,
      onProgress: ({ bytesSent, totalBytes }) => settings.onUpload?.(bytesSent, totalBytes),
    });
    const headers = Object.entries(answer.headers).map(([name, value]) => [
      name.toLowerCase(),
      value,
    ]);
    return { status: answer.status, text: answer.body, headers: Object.fromEntries(headers) };
  } catch {
    throw new NetworkError(settings.signal?.aborted ? 'abort' : 'network');
  }
}
