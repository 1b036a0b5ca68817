// Lint for the floors of the house: an import goes down or stays, never up; there are no cycles; features keep apart;
// and kits of the phone or of vendors are known on the lowest floor only.
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');
const source = join(root, 'src');

/** First match wins. */
const FLOORS = [
  [/^app\/navigation\//, 7],
  [/^pages\//, 6],
  [/^modules\//, 5],
  [/^components\//, 4],
  [/^app\//, 3],
  [/^utils\//, 2],
  [/^platform\//, 1],
  [/^assets\//, 0],
];
const PLATFORM = 1;
const NAVIGATION = 7;

/** Kits that any floor may use, and those of the navigators. */
const COMMON_KITS = /^react(-native)?$/;
const NAVIGATION_KITS = /^@react-navigation\//;

/** Screens of one feature know nothing of another's: they meet by route name, or on a lower floor. */
const featureOf = (file) => /^pages\/([^/]+)\//.exec(file)?.[1];

const floorOf = (file) => FLOORS.find(([pattern]) => pattern.test(file))?.[1];

const files = readdirSync(source, { recursive: true })
  .map((name) => name.replaceAll('\\', '/'))
  .filter((name) => /\.tsx?$/.test(name) && !/\.test\.tsx?$/.test(name));

const IMPORT = /^(?:import|export)\s+(?!type\s)(?:[^'";]*?\sfrom\s+)?['"]([^'"]+)['"]/gm;
const LAZY_IMPORT = /\bimport\(\s*['"]([^'"]+)['"]\s*\)/g;

/** A whole statement of types leaves nothing in the running code. */
const isTypeOnly = (statement) =>
  /^(?:import|export)\s*\{[^}]*\}/.test(statement) &&
  statement
    .slice(statement.indexOf('{') + 1, statement.indexOf('}'))
    .split(',')
    .every((name) => !name.trim() || /^type\s/.test(name.trim()));

function locate(from, target) {
  const base = target.startsWith('@/')
    ? join(source, target.slice(2))
    : resolve(dirname(join(source, from)), target);
  const found = ['.ts', '.tsx', '/index.ts', '/index.tsx', '']
    .map((ending) => base + ending)
    .find((path) => existsSync(path) && statSync(path).isFile());
  return found && relative(source, found).replaceAll('\\', '/');
}

const problems = [];
const graph = new Map();

for (const file of files) {
  const text = readFileSync(join(source, file), 'utf8');
  const floor = floorOf(file);
  if (floor === undefined) problems.push(`${file}: stands on no floor`);
  const eager = [];
  graph.set(file, eager);
  const imports = [
    ...[...text.matchAll(IMPORT)].map((match) => ({
      target: match[1],
      isEager: !isTypeOnly(match[0]),
    })),
    ...[...text.matchAll(LAZY_IMPORT)].map((match) => ({ target: match[1], isEager: false })),
  ];
  for (const { target, isEager } of imports) {
    if (!/^[.@]\.?\//.test(target) && !target.startsWith('@/')) {
      const isAllowed =
        COMMON_KITS.test(target) ||
        floor === PLATFORM ||
        (floor === NAVIGATION && NAVIGATION_KITS.test(target));
      if (!isAllowed) problems.push(`${file}: ${target} belongs behind a module of src/platform`);
      continue;
    }
    const other = locate(file, target);
    if (!other || !/\.tsx?$/.test(other)) continue;
    if (floorOf(other) > floor) problems.push(`${file}: goes up to ${other}`);
    const feature = featureOf(other);
    if (feature && featureOf(file) && feature !== featureOf(file)) {
      problems.push(`${file}: enters another feature, ${other}`);
    }
    if (isEager) eager.push(other);
  }
}

const done = new Set();
function findCycles(file, path) {
  const start = path.indexOf(file);
  if (start >= 0) {
    problems.push(`cycle: ${[...path.slice(start), file].join(' > ')}`);
    return;
  }
  if (done.has(file)) return;
  for (const next of graph.get(file) ?? []) findCycles(next, [...path, file]);
  done.add(file);
}
for (const file of files) findCycles(file, []);

if (problems.length) {
  console.error(problems.join('\n'));
  process.exit(1);
}
console.log(`floors: ${files.length} files in order`);
