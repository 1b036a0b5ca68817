// Starts the sandbox by itself. Its address is the first line that it prints.
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';

import { startSandbox } from './server';
import { devServer, exportedApp } from './web';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '4100' },
    web: { type: 'string', default: 'dist' },
    proxy: { type: 'string' },
    test: { type: 'boolean', default: false },
  },
});

async function main() {
  const { port, web: folder, proxy, test: isTest } = values;
  const web = proxy ? devServer(proxy) : exportedApp(folder!);
  const { origin } = await startSandbox({ port: Number(port), web, isTest });
  console.log(origin);
  if (!proxy && !existsSync(join(folder!, 'index.html'))) {
    console.log(`No app in "${folder}" yet: run "npx expo export -p web" to put it there.`);
  }
}

main().catch((error: NodeJS.ErrnoException) => {
  const isTaken = error.code === 'EADDRINUSE';
  console.error(isTaken ? `Port ${values.port} is taken; choose another with --port.` : error);
  process.exit(1);
});
