import lzString from 'lz-string';
import type { TableName } from '#game/config/Cfg';
import { readers } from '#game/config/readers';
import type { TConfig } from '#game/config/TConfig';
import { tables } from '../../assets/tables';
import { type AssetUse, checkTables, keyColumnOf } from './checkTables';

type Row = Readonly<Record<string, unknown>>;

/** A table's rows by key, as JSON; each begins with its key column. */
function asText(name: TableName): string {
  const column = keyColumnOf(name);
  const rows = tables[name] as readonly object[] as readonly Row[];
  const columns = [column, ...liveliestFirst(rows).filter((other) => other !== column)];
  const ordered = (row: Row) =>
    Object.fromEntries(columns.filter((one) => one in row).map((one) => [one, row[one]]));
  return JSON.stringify(Object.fromEntries(rows.map((row) => [row[column], ordered(row)])));
}

/** Columns by how often they change from row to row: what stays the same then packs as one long repeat. */
function liveliestFirst(rows: readonly Row[]): string[] {
  const texts = rows.map(
    (row) => new Map(Object.entries(row).map(([column, cell]) => [column, JSON.stringify(cell)])),
  );
  const columns = [...new Set(texts.flatMap((row) => [...row.keys()]))];
  const changes = new Map(
    columns.map((column) => [
      column,
      texts.filter((row, i) => row.get(column) !== texts[i - 1]?.get(column)).length,
    ]),
  );
  return columns.sort((a, b) => changes.get(b)! - changes.get(a)!);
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
