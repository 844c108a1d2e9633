import lzString from 'lz-string';
import type { TableName } from '#game/config/Cfg';
import { tableReaders } from '#game/config/readers';
import type { TConfig } from '#game/config/TConfig';
import { tables } from '../../assets/tables';
import { type AssetReference, checkTables, getKeyColumnName } from './checkTables';

type Row = Readonly<Record<string, unknown>>;

/**
 * Returns a table as JSON, with its rows by key. Each row starts with its key column, followed by the columns in
 * `columnOrder`.
 */
function serializeTable(name: TableName, columnOrder: string[] = []): string {
  const column = getKeyColumnName(name);
  const orderColumns = (row: Row): Row => {
    const orderedRow: Record<string, unknown> = { [column]: row[column] };
    for (const other of columnOrder) if (other in row) orderedRow[other] = row[other];
    return { ...orderedRow, ...row };
  };
  return JSON.stringify(Object.fromEntries(getRows(name).map((row) => [row[column], orderColumns(row)])));
}

const getRows = (name: TableName) => tables[name] as readonly object[] as readonly Row[];

/**
 * Sorts the columns by how often they change from row to row. Columns that stay the same then form one long repetition,
 * which compresses well.
 */
function sortColumnsByChangeCount(rows: readonly Row[]): string[] {
  const changes = new Map<string, number>();
  let previousRow: Row = {};
  for (const row of rows) {
    for (const [column, cell] of Object.entries(row)) {
      const isNew = JSON.stringify(cell) !== JSON.stringify(previousRow[column]);
      changes.set(column, (changes.get(column) ?? 0) + Number(isNew));
    }
    previousRow = row;
  }
  return [...changes].sort(([, a], [, b]) => b - a).map(([column]) => column);
}

export const compressTable = (name: TableName): string =>
  lzString.compressToBase64(serializeTable(name, sortColumnsByChangeCount(getRows(name))));

/**
 * Returns all packed tables by path, and their references to other assets. Throws if the tables contain errors, with a
 * message for each broken row.
 */
export function packTables(): { texts: Record<string, string>; assetReferences: AssetReference[] } {
  const { problems, assetReferences } = checkTables(tables);
  if (problems.length > 0) throw new Error(problems.join('\n'));
  const names = Object.keys(tables) as TableName[];
  return {
    texts: Object.fromEntries(names.map((name) => [`config/${name}`, compressTable(name)])),
    assetReferences,
  };
}

/** Fills `Cfg` directly from the source code of the tables, for tests that don't load any assets. */
export function loadTablesFromSource(): void {
  for (const name of Object.keys(tableReaders) as TableName[]) {
    (tableReaders[name] as TConfig<object>).initByMap(JSON.parse(serializeTable(name)));
  }
}
