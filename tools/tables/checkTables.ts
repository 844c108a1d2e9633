import type { TableName } from '#game/config/Cfg';
import { describeMissingRows } from './describeMissingRows';
import { type AssetKind, type Reference, referenceReadersByTable } from './references';
import { rowRulesByTable } from './rules';

type Rows = readonly object[];
export type Tables = Record<TableName, Rows>;

/** A reference to an asset or a class that the game finds by name. */
export interface AssetReference {
  kind: AssetKind;
  name: string;
  /** Where the reference is, for example the table, row and column. */
  referenceLocation: string;
}

const KEY_COLUMN_BY_TABLE: Partial<Record<TableName, string>> = {
  BagModeLv: 'lvid',
  ProcessRewards: 'proId',
  TaskType: 'taskTypeId',
};

const getColumnValue = (row: object, column: string): unknown => (row as Record<string, unknown>)[column];

export const getKeyColumnName = (table: TableName): string => KEY_COLUMN_BY_TABLE[table] ?? 'id';
const getRowKey = (table: TableName, row: object): string =>
  String(getColumnValue(row, getKeyColumnName(table)));

/** Finds errors in the tables, and lists their references to assets and classes. */
export function checkTables(tables: Tables): { problems: string[]; assetReferences: AssetReference[] } {
  const problems: string[] = [];
  const assetReferences: AssetReference[] = [];
  const knownValues = new Map<string, Set<string>>();

  /** Returns all keys of a table, or all values of one of its columns if `target` is `table.column`. */
  function valuesOf(target: string): Set<string> {
    let values = knownValues.get(target);
    if (!values) {
      const [table, column] = target.split('.') as [TableName, string?];
      values = new Set(
        tables[table].map((row) => (column ? String(getColumnValue(row, column)) : getRowKey(table, row))),
      );
      knownValues.set(target, values);
    }
    return values;
  }

  for (const table of Object.keys(tables) as TableName[]) {
    const rows = tables[table];
    if (valuesOf(table).size < rows.length)
      problems.push(`${table}: ${findDuplicateKey(table, rows)} is the key of several rows`);

    const columns = Object.entries(referenceReadersByTable[table] ?? {}) as [
      string,
      (value: unknown, row: object) => Reference[],
    ][];
    const rule = rowRulesByTable[table] as
      | ((row: object, rows: Rows, all: Tables) => string | undefined)
      | undefined;
    for (const row of rows) {
      for (const [column, getReferences] of columns) {
        const value = getColumnValue(row, column);
        if (value === undefined) continue;
        for (const { to, id } of getReferences(value, row)) {
          const location = `${table} ${getRowKey(table, row)}.${column}`;
          if (isAssetKind(to))
            assetReferences.push({ kind: to, name: String(id), referenceLocation: location });
          else if (!valuesOf(to).has(String(id))) problems.push(`${location}: there is no ${to} ${id}`);
        }
      }
      const brokenColumn = Object.keys(row).find((column) =>
        hasNaNOrMissingEntry(getColumnValue(row, column)),
      );
      if (brokenColumn)
        problems.push(
          `${table} ${getRowKey(table, row)}.${brokenColumn}: not a number, probably because it is calculated from a missing value`,
        );
      const ruleViolation = rule?.(row, rows, tables);
      if (ruleViolation) problems.push(`${table} ${getRowKey(table, row)}: ${ruleViolation}`);
    }
  }
  problems.push(...describeMissingRows((table, id) => valuesOf(table).has(String(id))));
  return { problems, assetReferences };
}

/**
 * Whether a value is NaN, or a list in which an entry is missing. Optional columns may be left out, but not single
 * entries of a list.
 */
const hasNaNOrMissingEntry = (value: unknown): boolean =>
  Array.isArray(value)
    ? value.some((entry) => entry === undefined || hasNaNOrMissingEntry(entry))
    : Number.isNaN(value);

const assetKinds: readonly string[] = [
  'picture',
  'skeleton',
  'prefab',
  'sound',
  'class',
] satisfies AssetKind[];
const isAssetKind = (target: string): target is AssetKind => assetKinds.includes(target);

function findDuplicateKey(table: TableName, rows: Rows): string | undefined {
  const seen = new Set<string>();
  for (const row of rows) {
    const key = getRowKey(table, row);
    if (seen.has(key)) return key;
    seen.add(key);
  }
  return undefined;
}
