import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import lzString from 'lz-string';
import type { TableName } from '#game/config/Cfg';
import { tables } from '../../assets/tables';
import { type AssetUse, checkTables, keyOf } from './checkTables';

/** The shipped text of a table: its rows by key, as compressed JSON. */
export const packTable = (name: TableName, rows: readonly object[]): string =>
  lzString.compressToBase64(JSON.stringify(Object.fromEntries(rows.map((row) => [keyOf(name, row), row]))));

/**
 * Writes `config/<table>.txt` for every table and gives what they use of the other assets. Refuses tables that don't
 * fit together, naming each broken row.
 */
export function packTables(outDir: string): AssetUse[] {
  const { problems, uses } = checkTables(tables);
  if (problems.length > 0) throw new Error(problems.join('\n'));

  mkdirSync(join(outDir, 'config'), { recursive: true });
  for (const name of Object.keys(tables) as TableName[]) {
    writeFileSync(join(outDir, 'config', `${name}.txt`), packTable(name, tables[name]));
  }
  return uses;
}
