#!/usr/bin/env node
// Holds the walls between the folders of src/: platform <- core <- common <- features <- app.
// A feature never imports another feature; what two of them need lives in common.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';

const ROOT = join(import.meta.dirname, '..', 'src');
const BASE = ['platform', 'core', 'common'];
const mayImport = (from, to) => {
  if (from === to || from === 'app') return true;
  const rank = BASE.indexOf(from);
  return BASE.includes(to) && (rank < 0 || BASE.indexOf(to) < rank);
};

const files = readdirSync(ROOT, { recursive: true, withFileTypes: true })
  .filter((entry) => entry.isFile() && /\.tsx?$/.test(entry.name))
  .map((entry) => join(entry.parentPath ?? entry.path, entry.name));

let broken = 0;
for (const file of files) {
  const from = relative(ROOT, file).split(sep)[0];
  for (const [, spec] of readFileSync(file, 'utf8').matchAll(
    /(?:from|import\(|import|require\()\s*['"]((?:@\/|\.)[^'"]*)['"]/g,
  )) {
    const target = spec.startsWith('@/') ? spec.slice(2) : relative(ROOT, join(dirname(file), spec));
    const to = target.split(/[\\/]/)[0];
    if (to === '..' ? /\b(server|e2e)\b/.test(target) : !mayImport(from, to)) {
      console.error(`${relative(process.cwd(), file)}: ${from} may not import ${spec}`);
      broken += 1;
    }
  }
}
process.exit(broken ? 1 : 0);
