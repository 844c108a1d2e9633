import { log } from '#engine';
import { deepCopy } from '#game/util/functions/lists';

/** Columns that a row must hold, each equal to the value given: number 1 is not text "1". */
export type RowQuery<Row> = { [Column in keyof Row]?: Row[Column] };
export type RowMap<Row> = Record<string, Row>;

/**
 * Rows of one configuration table. Whatever walks them meets whole-number keys in ascending order, then all other
 * keys in file order. Rows are shared by the whole game: who needs a changed one works on a `copyRow`.
 */
export class TConfig<Row extends object = Record<string, unknown>> {
  protected _map?: RowMap<Row>;
  /** The rows in their order: sorting the keys of the longest table takes a good part of a frame. */
  private walked?: Row[];
  /** Key column → value column → key → value, each index built at its first use. */
  private _keyMap?: Record<string, Record<string, Map<string, unknown>>>;

  constructor(readonly _name: string) {}

  initByMap(rows: RowMap<Row>): void {
    this._map = rows;
    this.walked = undefined;
  }

  /** Fills an empty table from rows keyed by their `id`. */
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
    return this.findBy((row) => matches(row, query));
  }

  findBy(test: (row: Readonly<Row>) => boolean): Readonly<Row> | undefined {
    return this.rows.find((row) => test(row));
  }

  filter(query: RowQuery<Row>): Readonly<Row>[] {
    return this.rows.filter((row) => matches(row, query));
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

  /** What `valueColumn` holds in the last row whose `keyColumn` equals the key. */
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

  /** Sorts in place by the first of the columns that both rows hold; direction 1 ascends, -1 descends. */
  sort(rows: Readonly<Row>[], order: [column: keyof Row, direction: number][]): void {
    rows.sort((a, b) => {
      const by = order.find(([column]) => a[column] != null && b[column] != null);
      return by ? by[1] * (Number(a[by[0]]) - Number(b[by[0]])) : 0;
    });
  }

  addItems(key: number | string, row: Row): void {
    this._map ??= {};
    if (Object.hasOwn(this._map, key)) log.warn('id add repeat', key);
    this._map[key] = row;
    this.walked = undefined;
  }

  private get rows(): readonly Row[] {
    this.walked ??= Object.values(this._map ?? {});
    return this.walked;
  }
}

function matches<Row extends object>(row: Row, query: RowQuery<Row>): boolean {
  for (const column in query) if (row[column] !== query[column]) return false;
  return true;
}

/** A private copy of a row, lists included, that its owner may change: the table itself stays as it was loaded. */
export const copyRow = <Row>(row: Row): { -readonly [Column in keyof Row]: Row[Column] } => deepCopy(row);
