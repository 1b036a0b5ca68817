// Sends a file as the body of a PUT request.
import { fileBody } from '../files/fileBody';
import { type HttpAnswer, type RequestSettings, send } from './request';
import type { FilePart } from '../types';

export async function putFile(
  url: string,
  file: FilePart,
  settings: RequestSettings,
): Promise<HttpAnswer> {
  return send(url, { ...settings, method: 'PUT', body: await fileBody(file) });
}
