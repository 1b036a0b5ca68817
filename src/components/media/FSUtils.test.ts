import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

import { files } from '@/platform/files/files';

import { FSUtils } from './FSUtils';

const text = async (path: string) => (await fetch(files.address(path))).text();

describe('downloads', () => {
  let server: Server;
  let origin: string;
  const requests: string[] = [];
  beforeAll(async () => {
    server = createServer((request, response) => {
      requests.push(request.url!);
      const status = Number(/\d+$/.exec(request.url!)?.[0] ?? 200);
      if (request.url === '/cut') {
        response.writeHead(200, { 'Content-Length': 100 }).write('half');
        setTimeout(() => response.destroy(), 20);
      } else response.writeHead(status).end(status === 304 ? undefined : `body of ${request.url}`);
    });
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
    origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  });
  afterAll(() => server.close());

  test('two calls for the same path share one download, and a later call downloads again', async () => {
    const path = FSUtils.getCacheDir('shared/a.png');
    const progress = jest.fn();
    const first = FSUtils.downloadFile(`${origin}/one`, path, { progress });
    expect(await Promise.all([first, FSUtils.downloadFile(`${origin}/two`, path)])).toEqual([
      path,
      path,
    ]);
    expect(requests).toEqual(['/one']);
    expect(progress).toHaveBeenLastCalledWith(12, 12);
    await FSUtils.downloadFile(`${origin}/two`, path);
    expect(await text(path)).toBe('body of /two');
  });

  test.each(['404', '500', 'cut'])('a failure (%s) keeps the old file', async (answer) => {
    const path = FSUtils.getCacheDir(`kept/${answer}.png`);
    await FSUtils.copyFile('data:,old', path);
    await expect(FSUtils.downloadFile(`${origin}/${answer}`, path)).rejects.toThrow(
      'Download failed',
    );
    expect(await text(path)).toBe('old');
    expect(await files.list(FSUtils.getCacheDir('kept'))).not.toContain(`${answer}.png.tmp`);
  });

  test('a file that is unchanged on the server is kept', async () => {
    const path = FSUtils.getCacheDir('same/a.png');
    await FSUtils.copyFile('data:,old', path);
    expect(await FSUtils.downloadFile(`${origin}/304`, path)).toBe(path);
    expect(await text(path)).toBe('old');
    expect(await files.list(FSUtils.getCacheDir('same'))).toEqual(['a.png']);
  });
});

test('a path is that of a file if its extension has three or four letters', () => {
  for (const path of ['a/b/c.png', 'a/b/c.jpeg']) expect(FSUtils.getDirPath(path)).toBe('a/b');
  for (const path of ['a/b/c', 'a/b/c.gz', 'v1.0/ab', ''])
    expect(FSUtils.getDirPath(path)).toBe(path);
});

test('deleteFile keeps folders, getDirInfo adds up their sizes, and cleanDir empties them', async () => {
  const folder = FSUtils.getCacheDir('voice');
  await expect(FSUtils.getDirInfo(folder)).rejects.toThrow('Dir does not exists');
  await FSUtils.copyFile('data:,12345', `${folder}/a.mp4`);
  await FSUtils.copyFile('data:,123', `${folder}/deep/er/b.mp4`);
  await FSUtils.deleteFile(folder);
  const { files: found, size } = await FSUtils.getDirInfo(folder);
  expect([found.length, size]).toEqual([2, 8]);
  await FSUtils.deleteFile(`${folder}/a.mp4`);
  await FSUtils.deleteFile(`${folder}/a.mp4`);
  expect((await FSUtils.getDirInfo(folder)).size).toBe(3);
  await FSUtils.cleanDir(folder);
  expect(await FSUtils.getDirInfo(folder)).toEqual({ files: [], size: 0 });
});
