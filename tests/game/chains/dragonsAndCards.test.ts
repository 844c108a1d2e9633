import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { RoleId } from '#game/config/ids';
import { Manager } from '#game/manager/Manager';
import type { OwnedEquipment } from '#game/manager/services';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { createBossRows, createDragonRowsForLevel } from '#game/module/ModeChains/game/dragonRows';
import { poolType } from '#game/module/ModeChains/game/enums';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import { PIERCING_CARD_ID_FOR_CHAPTERS } from '../../../assets/tables/facts/cards';
import { getChapterSkillId, getSkillCardId } from '../../../assets/tables/facts/equipment';
import { createGameWithRecordedPopUps, startChapter } from './chapterFixtures';

const game = await createGameWithRecordedPopUps();
afterAll(() => game.end());

const getLevelRow = (id: number) => Cfg.BagModeLv.get(id)!;
const getDragonLevelId = (id: number) => Cfg.dragonPath.get(getLevelRow(id).pathId)!.dragonLvId;

describe('the table rows of a dragon', () => {
  // The difficulty factors come from the backend server, and are requested when a fight opens.
  beforeAll(() => startChapter(game, { id: 1 }));
  const getStoredRows = (id: number) => Cfg.bagMonsterLv.filter({ lv: getDragonLevelId(id), round: 1 });
  const getHitPointFactor = (id: number, segmentIndex: number): number =>
    createDragonRowsForLevel(getDragonLevelId(id), 1, getLevelRow(id))[segmentIndex].hp /
    getStoredRows(id)[segmentIndex].hp;

  it.each([
    ['unchanged in the first chapter', 1, 5, 1],
    ['increased for some segments by a remote switch', 33, 25, 1.3 * getLevelRow(33).diff![0]],
    ['multiplied by the factor of the level', 7, 5, getLevelRow(7).diff![0]],
    [
      'multiplied by the factor of the backend server instead of those of the level and the difficulty',
      1001,
      5,
      2,
    ],
    ['multiplied by the factor of the level in the highest difficulty', 2007, 5, getLevelRow(2007).diff![0]],
  ])('define hit points that are %s', (_, id, segmentIndex, expected) => {
    expect(getHitPointFactor(id, segmentIndex)).toBeCloseTo(expected);
  });

  it('are copied for each fight, so that the tables never change', () => {
    createDragonRowsForLevel(getDragonLevelId(1), 1, getLevelRow(1))[1].hp = 1e9;
    expect(getStoredRows(1)[1].hp).toBeLessThan(1000);
  });

  it('only contain golden chests in the highest difficulty', () => {
    const countGoldenChests = (id: number) =>
      createDragonRowsForLevel(getDragonLevelId(id), 1, getLevelRow(id)).filter(
        ({ dropExpRatio }) => dropExpRatio?.[0][0] === Item.sbuffSelect,
      ).length;
    expect([countGoldenChests(5), countGoldenChests(1005)]).toEqual([0, 0]);
    expect(countGoldenChests(2005)).toBeGreaterThan(0);
  });

  it("contain a choice of weapons as the first drop in chapters where a sword alone isn't enough", () => {
    const chapters = Array.from({ length: 18 }, (_, i) => 8 + i);
    const firstDrops = chapters.map(
      (id) => createDragonRowsForLevel(getDragonLevelId(id), 1, getLevelRow(id))[1].dropExpRatio?.[0],
    );
    expect(firstDrops).toEqual(chapters.map(() => [Item.buffSelect, 1, 100, poolType.HighBuff]));
  });

  it('define three parts for a boss', () => {
    expect(createBossRows(getDragonLevelId(10000))).toHaveLength(3);
  });
});

describe('the cards that a fight offers', () => {
  let world: ChapterWorld;
  const getCardIds = (type: number, requestOptions = {}) =>
    ModeChainsModel.instance.fightBuffWidth(type, requestOptions).map(({ id }) => id);
  /** Returns the IDs of all cards that the pool can offer. */
  const getAllCardIds = (type: number) => getCardIds(type, { showNum: 1000 });

  beforeEach(async () => {
    Manager.progress = ModeBackpackHeroModel.instance;
    world = await startChapter(game, { id: 10 });
  });

  it('are three different ones, or four if the hero has the buff for an extra card', () => {
    expect(new Set(getCardIds(poolType.NormalBuff)).size).toBe(3);
    world.mainRole!.addBuff(3042);
    expect(new Set(getCardIds(poolType.NormalBuff)).size).toBe(4);
  });

  it.each([
    { weapon: 1000, isOffered: true },
    { weapon: 1003, isOffered: false },
    { weapon: 1015, isOffered: false },
  ])(
    'include more piercing for weapon $weapon only if the weapon benefits from it: $isOffered',
    ({ weapon, isOffered }) => {
      const hero = world.mainRole!;
      hero.skillMgr!.clearAll();
      hero.addSkill(getChapterSkillId(weapon));
      expect(getAllCardIds(poolType.NormalBuff).includes(PIERCING_CARD_ID_FOR_CHAPTERS)).toBe(isOffered);
    },
  );

  it('only strengthen skills that the hero has, and only add weapons that the player owns', () => {
    for (const id of getAllCardIds(poolType.NormalBuff)) {
      const { skillId = [0] } = Cfg.Buff.get(id)!;
      expect(skillId.some((skill) => skill === 0 || world.mainRole!.skillMgr!.skillIDs.includes(skill))).toBe(
        true,
      );
    }
    const weaponCards = getAllCardIds(poolType.HighBuff);
    expect(weaponCards.length).toBeGreaterThan(2);
    Manager.progress = { ownedEquipment: [] as OwnedEquipment[] } as unknown as typeof Manager.progress;
    expect(getAllCardIds(poolType.HighBuff).length).toBeLessThan(weaponCards.length);
  });

  it('are all weapons if the hero starts without one, because he could never win without a weapon', () => {
    const cards = getAllCardIds(poolType.InitialWeapon).map((id) => Cfg.Buff.get(id)!);
    expect(cards.length).toBeGreaterThan(2);
    expect(cards.filter(({ attr }) => !attr.includes(GameatrDefine.addSkill))).toEqual([]);
  });

  it("hardly ever include a great sword as the first weapon, because it can't reach the dragons yet", () => {
    const ownedEquipment = [1004, 1006, 1010, 1013].map((id) => ({ id, lv: 1, isFitOut: true }));
    Manager.progress = { ownedEquipment } as unknown as typeof Manager.progress;
    const cards = Array.from({ length: 10 }, () => getCardIds(poolType.InitialWeapon)).flat();
    expect(cards).toHaveLength(30);
    expect(cards.filter((id) => id === getSkillCardId(1013)).length).toBeLessThan(3);
  });

  it.each([
    ['a sword', 6000, true],
    ['a fire bottle', 10660, false],
    ['a laser', 12460, false],
  ])('only include more piercing if it helps a hero with just %s', (_, skill, isOffered) => {
    const { skillMgr } = world.mainRole!;
    skillMgr!.clearAll();
    world.mainRole!.addSkill(skill);
    const isPiercingCard = (id: number) => Cfg.Buff.get(id)!.attr.includes(GameatrDefine.penNum);
    expect(getAllCardIds(poolType.NormalBuff).some(isPiercingCard)).toBe(isOffered);
  });

  it("don't include cards of which the hero has the maximum number of stacks", () => {
    const id = getAllCardIds(poolType.NormalBuff).find((card) => (Cfg.Buff.get(card)!.isOverlay ?? 1) < 10)!;
    world.mainRole!.addBuff(id, 10);
    expect(getAllCardIds(poolType.NormalBuff)).not.toContain(id);
  });
});

it('the damage panel has an icon for every skill in the chapters, and the name of the card that adds the skill', () => {
  const heroes = Cfg.dragonPath
    .getArray()
    .map(({ roleId }) => Cfg.RoleUnlock.get(roleId ?? RoleId.ChapterHero)!);
  const skillsOfHeroes = heroes
    .flatMap(({ startSkill }) => startSkill ?? [])
    .map((skill) => ({ skill, name: '' }));
  const skillsFromCards = Cfg.Buff.getArray().flatMap(({ attr, value, name }) =>
    attr.flatMap((each, i) => (each === GameatrDefine.addSkill ? [{ skill: value[i][0], name }] : [])),
  );
  const incompleteSkills = [...skillsOfHeroes, ...skillsFromCards].filter(({ skill, name }) => {
    const row = Cfg.BagSkill.get(skill)!;
    return !row.icon || (name && row.name !== name);
  });
  expect(incompleteSkills).toEqual([]);
});
