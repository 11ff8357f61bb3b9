import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Row } from './messages';

/** Runs every benchmark beside this file, or those named on the command line, and prints one table. */
async function main() {
  const wanted = process.argv.slice(2);
  const names = readdirSync(__dirname, { withFileTypes: true })
    .filter((entry) => entry.isFile() && entry.name !== 'index.ts')
    .map((entry) => entry.name.replace(/\.tsx?$/, ''))
    .filter((name) => !wanted.length || wanted.includes(name));
  const rows: Row[] = [];
  for (const name of names) {
    const { run } = await import(pathToFileURL(join(__dirname, `${name}.ts`)).href);
    rows.push(...((await run()) as Row[]));
  }
  console.table(rows);
}

main();
