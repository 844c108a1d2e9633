import { beforeAll, expect, test } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { tables } from '../../../assets/tables';
import { getChapterSkillId } from '../../../assets/tables/facts/equipment';
import { checkTables } from '../../../tools/tables/checkTables';
import { loadTablesFromSource } from '../../../tools/tables/packTables';

beforeAll(loadTablesFromSource);

test('ids that code uses by name keep their numbers', () => {
  expect([CurrencyConfigDefine.Vedio, CurrencyConfigDefine.purchases]).toEqual([5, 21]);
  expect(GameatrDefine.ouputManaval).toBe(406);
  expect([
    SoundDefine.sfx_arrow_shoot,
    SoundDefine.ui_collectsilverCoin,
    SoundDefine.sfx_skill_laser,
  ]).toEqual([1000, 2000, 3001]);
});

test('the row number of a chapter is its level, and challenges come last', () => {
  const levels = Cfg.BagModeLv.getArray();
  const chapters = Cfg.BagModeLv.filter({ type: 1 }).length;
  const numbers = Array.from({ length: chapters }, (_, i) => i + 1);
  expect(levels.slice(0, chapters).map(({ lvid }) => lvid)).toEqual(numbers);
  expect(levels.at(-1)?.lvid).toBe(100006);
  expect([1, 3, 36].map((chapter) => Cfg.BagModeLv.get(chapter)?.diff?.[0])).toEqual([1, 1.15, 7.75]);
});

test('each route of a chapter is different, and has a dragon that is long enough to beat the hero', () => {
  for (const { lvid, pathId } of Cfg.BagModeLv.filter({ type: 1 })) {
    const { path, dragonLvId } = Cfg.dragonPath.get(pathId)!;
    const routes: unknown[] = JSON.parse(path);
    expect(new Set(routes.map((route) => JSON.stringify(route))).size).toBe(routes.length);
    routes.forEach((_, i) => {
      const parts = Cfg.bagMonsterLv.filter({ lv: dragonLvId, round: i + 1 });
      expect([lvid, parts[0]?.name, parts.at(-1)?.name]).toEqual([lvid, '龙头', '龙尾巴']);
      // A dragon needs more than 32 segments, because the game doesn't check whether shorter dragons reach the hero.
      expect(parts.length).toBeGreaterThan(32);
    });
  }
});

test('the longest dragon has the values that the backend server expects', () => {
  const rows = Cfg.bagMonsterLv.filter({ lv: 60000, round: 1 });
  expect(rows).toHaveLength(72);
  expect([1, 2, 3, 70].map((place) => rows[place].hp)).toEqual([20, 40, 60, 11750]);
  expect([0, 1, 70, 71].map((place) => rows[place].monId)).toEqual([[30200], [30220], [30220], [30240]]);
  expect(new Set(rows.map(({ speed }) => speed))).toEqual(new Set([110]));
});

test('dragons only come near a captive at the end of their route', () => {
  for (const { id, path, otherValue } of Cfg.dragonPath.getArray()) {
    const [, , x, y] = otherValue[1] ?? [];
    if (x === undefined) continue;
    const routes: { x: number; y: number }[][] = JSON.parse(path);
    for (const route of routes) {
      const distances = route.slice(1, -1).flatMap((to, i) =>
        [0, 0.25, 0.5, 0.75, 1].map((fraction) => {
          const from = route[i];
          return Math.hypot(from.x + fraction * (to.x - from.x) - x, from.y + fraction * (to.y - from.y) - y);
        }),
      );
      expect(Math.min(...distances), `route ${id}`).toBeGreaterThan(200);
    }
  }
});

test('the divine dragon carries seven balls, and its boss has three parts', () => {
  const rows = Cfg.bagMonsterLv.filter({ lv: 60024 });
  const drops = rows.flatMap(({ dropExpRatio = [] }) => dropExpRatio.map(([item]) => item));
  expect(drops.filter((item) => item >= 28 && item <= 34)).toEqual([28, 29, 30, 31, 32, 33, 34]);
  expect(rows.filter(({ round }) => round === 999).map(({ monId }) => monId[0])).toEqual([
    30280, 30281, 30282,
  ]);
});

test('numbers that the balance and the code rely on are unchanged', () => {
  expect([1, 2, 3, 4, 10, 58].map((level) => Cfg.LevelExp.get(level)?.levelUpExp)).toEqual([
    0, 2, 5, 9, 84, 3237,
  ]);
  expect(
    Cfg.EquipLv.filter({ equipId: 1000 })
      .map(({ atk }) => atk)
      .slice(0, 3),
  ).toEqual([12, 15, 19]);
  // The beginner's guide gives new players exactly what the first upgrade costs.
  const first = Cfg.EquipLv.find({ equipId: 1000, lv: 1 })!;
  expect([first.upgradeNeedle, first.upgradeCost]).toEqual([6, [2, 100]]);
  expect([1, 5, 10, 15, 20].map((lv) => Cfg.RoleLv.find({ roleId: 3001, lv })?.buff.length)).toEqual([
    1, 2, 3, 4, 5,
  ]);
  expect(Cfg.BagGuide.getArray().at(1)?.desc).toBe('将下方刷出的装备，全部放到背包中');
  expect(Cfg.Buff.get(11202)?.value).toEqual([[0.4]]);
  expect(Cfg.EquipMergeLv.get(325)?.buff).toEqual([150000, 150001]);
});

test('the displayed cooldown and range of equipment are those of its skill in chapters', () => {
  for (const { id, equipId, baseAtr } of Cfg.EquipLv.filter({ lv: 1 })) {
    const skill = Cfg.BagSkill.get(getChapterSkillId(equipId));
    if (!skill) continue;
    const getDisplayed = (attribute: GameatrDefine) => baseAtr.find(([shown]) => shown === attribute)?.[1];
    const displayed = [GameatrDefine.cdequip, GameatrDefine.rangeequip].map(getDisplayed);
    expect([id, ...displayed]).toEqual([id, skill.cd, skill.dis]);
  }
});

test('heroes get the bonuses that are displayed for their level', () => {
  for (const { id, hprate, atkRate, baseAtr } of Cfg.RoleLv.getArray()) {
    const actualPercentages = [hprate, atkRate].map((rate) => Math.round(100 * rate));
    expect([id, ...actualPercentages]).toEqual([id, ...baseAtr.map(([, percent]) => percent)]);
  }
});

test.each([
  [
    'a reference to a missing row',
    'BagModeLv',
    { pathId: 999 },
    'BagModeLv 1.pathId: there is no dragonPath 999',
  ],
  [
    'an unknown item in a reward',
    'activity',
    { gameWinReward: [[39, 1, 0]] },
    'activity 2.gameWinReward: there is no CurrencyConfig 39',
  ],
  [
    'an unknown buff in a barrel of the guarding mode',
    'MiniMonsterLv',
    { dropExpRatio: [[43, 1, 100, 999]] },
    'MiniMonsterLv 8000010.dropExpRatio: there is no MiniGameBuff 999',
  ],
  [
    'a missing row that code uses by its id',
    'CurrencyConfig',
    { id: 99999 },
    'CurrencyConfig: there is no row 1, which the code uses as Energy',
  ],
  ['a duplicate key', 'PoolList', { id: 2 }, 'PoolList: 2 is the key of several rows'],
  [
    'a pool with too few weights',
    'PoolList',
    { Pool: [[1, 7], [10]] },
    'PoolList 1: a pool has 2 ids but 1 weights',
  ],
  [
    'a dragon whose toughness is unknown',
    'bagMonsterLv',
    { hp: Number.NaN },
    `bagMonsterLv ${tables.bagMonsterLv[0].id}.hp: not a number, probably because it is calculated from a missing value`,
  ],
  [
    'a fort without hit points',
    'MiniGameLv',
    { otherValue: [[undefined, 1]] },
    `MiniGameLv ${tables.MiniGameLv[0].id}.otherValue: not a number, probably because it is calculated from a missing value`,
  ],
  [
    'a dragon that is too short to beat the hero',
    'dragonPath',
    { dragonLvId: 1 },
    'dragonPath 1: a dragon has too few segments to beat the hero',
  ],
  [
    'a hero whose skill is missing in the tables of his mode',
    'MiniGameLv',
    { roleId: 30900 },
    `MiniGameLv ${tables.MiniGameLv[0].id}: its hero 30900 would never shoot: his skill 9000 isn't in BagSkill`,
  ],
  [
    'equipment that the first few fragments would unlock',
    'RoleUnlock',
    { Count: 5 },
    'RoleUnlock 1000: chapter in facts/equipment.ts has to be at least 6, because the first box already contains several fragments',
  ],
  [
    'equipment that a missing chapter unlocks',
    'RoleUnlock',
    { Count: 99 },
    'RoleUnlock 1000: chapter in facts/equipment.ts is 99, but there is no such chapter',
  ],
  [
    'a chapter that rewards hidden equipment',
    'BagModeLv',
    { gameWinReward: [[1002, 5, 0]] },
    'BagModeLv 1: its rewards contain fragments of 1002 (飞镖), which is hidden from players',
  ],
] as const)('the build rejects %s', (_, table, changedFields, problem) => {
  const [first, ...others] = tables[table];
  const broken = { ...tables, [table]: [{ ...first, ...changedFields }, ...others] };
  expect(checkTables(broken).problems).toContain(problem);
  expect(checkTables(tables).problems).toEqual([]);
});
