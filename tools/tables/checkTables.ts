import type { TableName } from '#game/config/Cfg';
import { checkIds } from './checkIds';
import { type AssetKind, type Reference, references } from './references';
import { rules } from './rules';

type Rows = readonly object[];
export type Tables = Record<TableName, Rows>;

/** Something that the tables name and the game loads, or builds, by that name. */
export interface AssetUse {
  kind: AssetKind;
  name: string;
  /** Table, row and column that name it. */
  where: string;
}

const KEY_COLUMNS: Partial<Record<TableName, string>> = {
  BagModeLv: 'lvid',
  ProcessRewards: 'proId',
  TaskType: 'taskTypeId',
};

const cell = (row: object, column: string): unknown => (row as Record<string, unknown>)[column];

export const keyColumnOf = (table: TableName): string => KEY_COLUMNS[table] ?? 'id';
const keyOf = (table: TableName, row: object): string => String(cell(row, keyColumnOf(table)));

/** Finds what is wrong between tables, and lists what they need from outside. */
export function checkTables(tables: Tables): { problems: string[]; uses: AssetUse[] } {
  const problems: string[] = [];
  const uses: AssetUse[] = [];
  const known = new Map<string, Set<string>>();

  /** What may stand in a column that refers to this target. */
  function valuesOf(target: string): Set<string> {
    let values = known.get(target);
    if (!values) {
      const [table, column] = target.split('.') as [TableName, string?];
      values = new Set(tables[table].map((row) => (column ? String(cell(row, column)) : keyOf(table, row))));
      known.set(target, values);
    }
    return values;
  }

  for (const table of Object.keys(tables) as TableName[]) {
    const rows = tables[table];
    if (valuesOf(table).size < rows.length)
      problems.push(`${table}: ${repeatedKey(table, rows)} stands there twice`);

    const columns = Object.entries(references[table] ?? {}) as [
      string,
      (value: unknown, row: object) => Reference[],
    ][];
    const rule = rules[table] as ((row: object, rows: Rows, all: Tables) => string | undefined) | undefined;
    for (const row of rows) {
      for (const [column, read] of columns) {
        const value = cell(row, column);
        if (value === undefined) continue;
        for (const { to, id } of read(value, row)) {
          const where = `${table} ${keyOf(table, row)}.${column}`;
          if (isAsset(to)) uses.push({ kind: to, name: String(id), where });
          else if (!valuesOf(to).has(String(id))) problems.push(`${where}: there is no ${to} ${id}`);
        }
      }
      const broken = Object.keys(row).find((column) => hasGap(cell(row, column)));
      if (broken)
        problems.push(
          `${table} ${keyOf(table, row)}.${broken}: no number, as what it is reckoned from is missing`,
        );
      const fault = rule?.(row, rows, tables);
      if (fault) problems.push(`${table} ${keyOf(table, row)}: ${fault}`);
    }
  }
  problems.push(...checkIds((table, id) => valuesOf(table).has(String(id))));
  return { problems, uses };
}

/** Columns may be left out, but no place in a list. */
const hasGap = (value: unknown): boolean =>
  Array.isArray(value) ? value.some((entry) => entry === undefined || hasGap(entry)) : Number.isNaN(value);

const assetKinds: readonly string[] = [
  'picture',
  'skeleton',
  'prefab',
  'sound',
  'class',
] satisfies AssetKind[];
const isAsset = (target: string): target is AssetKind => assetKinds.includes(target);

function repeatedKey(table: TableName, rows: Rows): string | undefined {
  const seen = new Set<string>();
  for (const row of rows) {
    const key = keyOf(table, row);
    if (seen.has(key)) return key;
    seen.add(key);
  }
  return undefined;
}
