import { expect, test, vi } from 'vitest';
import { log } from '#engine';
import { copyRow, TConfig } from '#game/config/TConfig';

interface Row {
  id: number | string;
  lv?: number | string;
  name?: string;
  pool?: number[];
}

function createTable(rows: Record<string, Row>): TConfig<Row> {
  const table = new TConfig<Row>('test');
  table.initByMap(rows);
  return table;
}

test('rows are sorted by ascending integer keys, followed by all other keys in file order', () => {
  const table = createTable(
    JSON.parse('{"2":{"id":2},"10":{"id":10},"b":{"id":"b"},"1":{"id":1},"-1":{"id":-1},"a":{"id":"a"}}'),
  );
  const order = [1, 2, 10, 'b', -1, 'a'];
  expect(table.getArray().map(({ id }) => id)).toEqual(order);
  const visited: unknown[] = [];
  table.forEach(({ id }) => {
    visited.push(id);
  });
  expect(visited).toEqual(order);
  expect(table.find({})?.id).toBe(1);

  table.addItems(3, { id: 3 });
  expect(table.getArray().map(({ id }) => id)).toEqual([1, 2, 3, 10, 'b', -1, 'a']);
  table.initByMap({ 5: { id: 5 } });
  expect(table.getArray()).toEqual([{ id: 5 }]);
});

test('a key may be a number or text, but columns are compared strictly', () => {
  const table = createTable({ 1000: { id: 1000, lv: 1 }, 1001: { id: 1001, lv: '1' } });
  expect(table.get('1000')).toBe(table.get(1000));
  expect(table.find({ id: '1000' })).toBeUndefined();
  expect(table.filter({ lv: 1 }).map(({ id }) => id)).toEqual([1000]);
  expect(table.filter({ lv: 2 })).toEqual([]);
});

test("a missing row is logged, a missing table isn't", () => {
  const warn = vi.spyOn(log, 'warn').mockImplementation(() => {});
  const table = createTable({ 1: { id: 1 } });
  expect(table.get(7)).toBeUndefined();
  expect(table.get('constructor')).toBeUndefined();
  expect(warn.mock.calls).toEqual([
    ['索引无效 cfg id', 7, 'test'],
    ['索引无效 cfg id', 'constructor', 'test'],
  ]);
  warn.mockClear();
  const unloaded = new TConfig<Row>('unloaded');
  expect([unloaded.get(1), unloaded.find({}), unloaded.getArray(), unloaded.tryGet(1)]).toEqual([
    undefined,
    undefined,
    [],
    [false],
  ]);
  expect(warn).not.toHaveBeenCalled();
  warn.mockRestore();
});

test('keyMap returns the value of the last row that has both this key and a value', () => {
  const table = createTable({
    1: { id: 1, lv: 5, name: 'first' },
    2: { id: 2, lv: 5, name: 'last' },
    3: { id: 3, lv: 5 },
  });
  expect(table.keyMap('lv', 'name', '5')).toBe('last');
});

test("changing a copied row doesn't change the table", () => {
  const table = createTable({ 1: { id: 1, lv: 1, pool: [6000] } });
  const copiedRow = copyRow(table.get(1)!);
  copiedRow.lv = 2;
  copiedRow.pool!.push(7000);
  expect(table.get(1)).toEqual({ id: 1, lv: 1, pool: [6000] });
});
