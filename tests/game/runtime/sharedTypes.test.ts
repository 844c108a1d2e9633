import { expect, it } from 'vitest';
import { TMap } from '#game/framework/collections/TMap';
import { GameSeting } from '#game/GameSeting';

it('rarities and difficulties without a style of their own use the style of the lowest level', () => {
  const { getDiffDef, getRarity, getRarityByStr, DiffType, RarityType } = GameSeting;
  expect(getDiffDef(DiffType.Nightmare).name).toBe('噩梦');
  expect(getDiffDef(DiffType.Activity_10)).toBe(getDiffDef(DiffType.Ease));
  expect(getRarityByStr('A')).toBe(getRarity(RarityType.A));
  expect(getRarity(RarityType.SSS)).toBe(getRarity(RarityType.C));
  expect(getRarity(RarityType.SS)).toMatchObject({
    img: 'img/common/mokw_icon_midj_04',
    blockImg: 'img/ModeBackpackHero/bg_icon_05',
  });
});

it('TMap lists its values in the order of its keys, and only creates a new list after a change', () => {
  const map = new TMap<number, number>([
    [7, 70],
    [3, 0],
  ]);
  const list = map.arr;
  expect([list, map.getor(3, 5), map.get(3)]).toEqual([[70, 0], 5, 0]);
  expect(map.arr).toBe(list);
  map.add(3);
  map.delete(7);
  map.set(7, 8);
  expect(map.arr).toEqual([1, 8]);
});
