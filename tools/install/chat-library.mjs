// Runs after each installation, so that react-native-agora-chat builds with React Native's prebuilt iOS libraries, and
// does not write messages and the login token into the phone's log.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';

const library = resolve(import.meta.dirname, '../../node_modules/react-native-agora-chat');
const file = resolve(library, 'react-native-chat-sdk.podspec');
const text = readFileSync(file, 'utf8');

// Later releases contain `aosl`, and so does react-native-agora: with both, neither the Android nor the iOS app builds.
if (!/'HyphenateChat', *'4\.10\./.test(text)) {
  throw new Error('react-native-agora-chat: stay with a release that brings HyphenateChat 4.10.');
}

const HEADERS = ['cpp/common', 'cpp/core', 'cpp/objc', 'objc/common', 'objc/dispatch', 'objc/rn'];
const MENDED = `  s.pod_target_xcconfig = { 'HEADER_SEARCH_PATHS' => '${HEADERS.map(
  (folder) => `"$(PODS_TARGET_SRCROOT)/native_src/${folder}"`,
).join(' ')}' }
  install_modules_dependencies(s)
end
`;

// The podspec depends on pods that React Native no longer has (RCT-Folly, React-Codegen).
if (!text.includes('install_modules_dependencies')) {
  const start = text.search(/^.*\n *if ENV\['RCT_NEW_ARCH_ENABLED'\]/m);
  if (start < 0) throw new Error('The podspec of react-native-agora-chat has changed: look again.');
  writeFileSync(file, text.slice(0, start) + MENDED);
}

/** Skips the next statement. With `if (false)`, the `else` of an outer `if` would change its meaning. */
const SKIP = 'if (true) {} else ';

// All messages and the login token pass through these files.
const sources = readdirSync(library, { recursive: true }).filter((name) =>
  /\.(java|mm?)$/.test(name),
);
let count = 0;
for (const name of sources) {
  const path = resolve(library, name);
  const source = readFileSync(path, 'utf8');
  const silent = source.replace(/(?<=^[ \t]*)(?=(Log\.\w+|NSLog)\()/gm, SKIP);
  if (silent !== source) writeFileSync(path, silent);
  count += silent.split(SKIP).length - 1;
  const rest = silent.replaceAll(/\/\*[\s\S]*?\*\/|\/\/.*/g, '').replaceAll(`${SKIP}`, '#');
  if (/(?<!#)\b(Log\.\w+|NSLog|System\.out\.\w+)\s*\(/.test(rest)) {
    throw new Error(`react-native-agora-chat: ${name} still writes into the phone's log.`);
  }
}
if (!count)
  throw new Error('react-native-agora-chat has changed: check what it writes into the log.');
