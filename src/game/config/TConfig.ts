import { log } from '#engine';
import { deepCopy } from '#game/util/functions/lists';

/**
 * Columns and the values that a matching row must have. Values must also have the same type, so the number 1 doesn't
 * match the text "1".
 */
type RowQuery<Row> = { [Column in keyof Row]?: Row[Column] };
export type RowMap<Row> = Record<string, Row>;

/**
 * The rows of one table. Rows with whole-number keys come first in ascending order, followed by all others in file
 * order. All code shares the same rows, so use `copyRow` to get a row that can be changed.
 */
export class TConfig<Row extends object = Record<string, unknown>> {
  protected _map?: RowMap<Row>;
  /**
   * All rows in order. They are cached, because sorting the keys of the longest table takes a considerable part of a
   * frame.
   */
  private rowsSortedById?: Row[];
  /** Lookup tables for `keyMap`, by key column, value column and key. Each is created when it is first used. */
  private _keyMap?: Record<string, Record<string, Map<string, unknown>>>;

  constructor(readonly _name: string) {}

  initByMap(rows: RowMap<Row>): void {
    this._map = rows;
    this.rowsSortedById = undefined;
  }

  /** Adds the rows if the table is still empty. The key of each row is its `id`. */
  initByArray(rows: Row[]): void {
    if (!this._map)
      this.initByMap(Object.fromEntries(rows.map((row) => [(row as { id?: unknown }).id, row])));
  }

  get(key: number | string): Readonly<Row> | undefined {
    const [found, row] = this.tryGet(key);
    if (!found && this._map) log.warn('索引无效 cfg id', key, this._name);
    return row;
  }

  tryGet(key: number | string): [found: boolean, row?: Readonly<Row>] {
    return this._map && Object.hasOwn(this._map, key) ? [true, this._map[key]] : [false];
  }

  find(query: RowQuery<Row>): Readonly<Row> | undefined {
    return this.findBy((row) => matchesQuery(row, query));
  }

  findBy(test: (row: Readonly<Row>) => boolean): Readonly<Row> | undefined {
    return this.rows.find((row) => test(row));
  }

  filter(query: RowQuery<Row>): Readonly<Row>[] {
    return this.rows.filter((row) => matchesQuery(row, query));
  }

  forEach(visit: (row: Readonly<Row>) => void, context?: unknown): void {
    for (const row of this.rows) visit.call(context, row);
  }

  getAll(): RowMap<Readonly<Row>> | undefined {
    return this._map;
  }

  getArray(): Readonly<Row>[] {
    return [...this.rows];
  }

  /** Returns the value of `valueColumn` in the last row whose `keyColumn` equals the key. */
  keyMap<Column extends keyof Row & string>(
    keyColumn: keyof Row & string,
    valueColumn: Column,
    key: unknown,
  ): Row[Column] | undefined {
    this._keyMap ??= {};
    this._keyMap[keyColumn] ??= {};
    this._keyMap[keyColumn][valueColumn] ??= new Map(
      this.rows
        .filter((row) => row[keyColumn] != null && row[valueColumn] != null)
        .map((row) => [String(row[keyColumn]), row[valueColumn]]),
    );
    return this._keyMap[keyColumn][valueColumn].get(String(key)) as Row[Column] | undefined;
  }

  /**
   * Sorts rows in place. Two rows are compared by the first column that has a value in both of them. A direction of 1
   * means ascending, -1 descending.
   */
  sort(rows: Readonly<Row>[], order: [column: keyof Row, direction: number][]): void {
    rows.sort((a, b) => {
      const criterion = order.find(([column]) => a[column] != null && b[column] != null);
      return criterion ? criterion[1] * (Number(a[criterion[0]]) - Number(b[criterion[0]])) : 0;
    });
  }

  addItems(key: number | string, row: Row): void {
    this._map ??= {};
    if (Object.hasOwn(this._map, key)) log.warn('id add repeat', key);
    this._map[key] = row;
    this.rowsSortedById = undefined;
  }

  private get rows(): readonly Row[] {
    this.rowsSortedById ??= Object.values(this._map ?? {});
    return this.rowsSortedById;
  }
}

function matchesQuery<Row extends object>(row: Row, query: RowQuery<Row>): boolean {
  for (const column in query) if (row[column] !== query[column]) return false;
  return true;
}

/** Returns a deep copy of a row that can be changed without affecting the table. */
export const copyRow = <Row>(row: Row): { -readonly [Column in keyof Row]: Row[Column] } => deepCopy(row);
