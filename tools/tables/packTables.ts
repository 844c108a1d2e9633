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
 * All tables by path, and what they use of the other assets. Refuses tables that don't fit together, naming each
 * broken row.
 */
export function packTables(): { texts: Record<string, string>; uses: AssetUse[] } {
  const { problems, uses } = checkTables(tables);
  if (problems.length > 0) throw new Error(problems.join('\n'));
  const names = Object.keys(tables) as TableName[];
  return { texts: Object.fromEntries(names.map((name) => [`config/${name}`, packTable(name)])), uses };
}

/** Fills `Cfg` straight from the sources, for tests that need no loading. */
export function installTables(): void {
  for (const name of Object.keys(readers) as TableName[]) {
    (readers[name] as TConfig<object>).initByMap(JSON.parse(asText(name)));
  }
}
