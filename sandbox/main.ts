// Starts the sandbox as a program. The first line of its output is its address.
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';

import { SMS_CODE } from './world/payments';
import { startSandbox } from './server/server';
import { ACCOUNTS } from './world/users';
import { devServer, exportedApp } from './server/web';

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
    console.log(`No app in "${folder}" yet: "npm run build" puts it there.`);
  }
  if (isTest) return;
  for (const { name, phone, tradePassword, about } of ACCOUNTS) {
    console.log(`  ${phone}  ${name}  payment password ${tradePassword || 'none'}; ${about}`);
  }
  console.log(`  Every SMS code is ${SMS_CODE}.`);
}

main().catch((error: NodeJS.ErrnoException) => {
  const isTaken = error.code === 'EADDRINUSE';
  console.error(isTaken ? `Port ${values.port} is taken; choose another with --port.` : error);
  process.exit(1);
});
