import { readdirSync } from 'node:fs';
import { join } from 'node:path';

/** What the files of a folder export under one name. A new file needs no entry in any list. */
export function exportsOf<Value>(folder: string, name: string): Value[] {
  const path = join(__dirname, folder);
  return readdirSync(path)
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .sort()
    .flatMap((file) => require(join(path, file))[name] ?? []);
}

/** One table of all entries. A name that stands twice would hide one of the two, so it throws. */
export function tableOf<Value>(entries: [string, Value][]): Map<string, Value> {
  const table = new Map<string, Value>();
  for (const [name, value] of entries) {
    if (table.has(name)) throw new Error(`The simulator has "${name}" twice`);
    table.set(name, value);
  }
  return table;
}

/** The records that the files of a folder export under one name, as one table. */
export const recordsOf = <Value>(folder: string, name: string): Map<string, Value> =>
  tableOf(exportsOf<Record<string, Value>>(folder, name).flatMap((one) => Object.entries(one)));
