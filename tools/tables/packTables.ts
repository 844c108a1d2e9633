import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import lzString from 'lz-string';
import type { TableName } from '#game/config/Cfg';
import { readers } from '#game/config/readers';
import type { TConfig } from '#game/config/TConfig';
import { tables } from '../../assets/tables';
import { type AssetUse, checkTables, keyColumnOf } from './checkTables';

/** A table's rows by key, as JSON; each begins with its key column. */
function asText(name: TableName): string {
  const column = keyColumnOf(name);
  const rows = tables[name] as readonly object[] as readonly Record<string, unknown>[];
  return JSON.stringify(
    Object.fromEntries(rows.map((row) => [row[column], { [column]: row[column], ...row }])),
  );
}

export const packTable = (name: TableName): string => lzString.compressToBase64(asText(name));

/**
 * Writes `config/<table>.txt` for every table and gives what they use of the other assets. Refuses tables that don't
 * fit together, naming each broken row.
 */
export function packTables(outDir: string): AssetUse[] {
  const { problems, uses } = checkTables(tables);
  if (problems.length > 0) throw new Error(problems.join('\n'));

  mkdirSync(join(outDir, 'config'), { recursive: true });
  for (const name of Object.keys(tables) as TableName[]) {
    writeFileSync(join(outDir, 'config', `${name}.txt`), packTable(name));
  }
  return uses;
}

/** Fills `Cfg` straight from the sources, for tests that need no loading. */
export function installTables(): void {
  for (const name of Object.keys(readers) as TableName[]) {
    (readers[name] as TConfig<object>).initByMap(JSON.parse(asText(name)));
  }
}
