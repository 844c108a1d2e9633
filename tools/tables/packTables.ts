import lzString from 'lz-string';
import type { TableName } from '#game/config/Cfg';
import { readers } from '#game/config/readers';
import type { TConfig } from '#game/config/TConfig';
import { tables } from '../../assets/tables';
import { type AssetUse, checkTables, keyColumnOf } from './checkTables';

type Row = Readonly<Record<string, unknown>>;

/** A table's rows by key, as JSON; each begins with its key column, and goes on with the others in this order. */
function asText(name: TableName, others: string[] = []): string {
  const column = keyColumnOf(name);
  const ordered = (row: Row): Row => {
    const begun: Record<string, unknown> = { [column]: row[column] };
    for (const other of others) if (other in row) begun[other] = row[other];
    return { ...begun, ...row };
  };
  return JSON.stringify(Object.fromEntries(rowsOf(name).map((row) => [row[column], ordered(row)])));
}

const rowsOf = (name: TableName) => tables[name] as readonly object[] as readonly Row[];

/** Columns by how often they change from row to row: what stays the same then packs as one long repeat. */
function liveliestFirst(rows: readonly Row[]): string[] {
  const changes = new Map<string, number>();
  let last: Row = {};
  for (const row of rows) {
    for (const [column, cell] of Object.entries(row)) {
      const isNew = JSON.stringify(cell) !== JSON.stringify(last[column]);
      changes.set(column, (changes.get(column) ?? 0) + Number(isNew));
    }
    last = row;
  }
  return [...changes].sort(([, a], [, b]) => b - a).map(([column]) => column);
}

export const packTable = (name: TableName): string =>
  lzString.compressToBase64(asText(name, liveliestFirst(rowsOf(name))));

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
