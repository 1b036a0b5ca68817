import { scanFromURLAsync } from 'expo-camera';

/** Its text; "" when there is none. */
export async function scanPicture(uri: string): Promise<string> {
  const codes = await scanFromURLAsync(uri, ['qr']);
  return codes[0]?.data ?? '';
}
