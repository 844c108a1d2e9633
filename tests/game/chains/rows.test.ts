import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { RoleId } from '#game/config/ids';
import { Manager } from '#game/manager/Manager';
import type { OwnedEquipment } from '#game/manager/services';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';
import { bossRows, dragonRows } from '#game/module/ModeChains/game/dragonRows';
import { poolType } from '#game/module/ModeChains/game/kinds';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import { CHAPTER_PIERCE } from '../../../assets/tables/facts/cards';
import { handSkillOf } from '../../../assets/tables/facts/equipment';
import { chapterStage, openChapter } from './chapterStage';

const stage = await chapterStage();
afterAll(() => stage.end());

const level = (id: number) => Cfg.BagModeLv.get(id)!;
const dragonOf = (id: number) => Cfg.dragonPath.get(level(id).pathId)!.dragonLvId;

describe('a dragon’s rows', () => {
  // A fight asks the back office for the factors of the difficulties.
  beforeAll(() => openChapter(stage, { id: 1 }));
  const stored = (id: number) => Cfg.bagMonsterLv.filter({ lv: dragonOf(id), round: 1 });
  const factor = (id: number, section: number): number =>
    dragonRows(dragonOf(id), 1, level(id))[section].hp / stored(id)[section].hp;

  it.each([
    ['as they are stored in the first chapter', 1, 5, 1],
    ['harder by the switch for some of its sections', 33, 25, 1.3 * level(33).diff![0]],
    ['harder by the level', 7, 5, level(7).diff![0]],
    ['by the back office instead of the level and the difficulty', 1001, 5, 2],
    ['by level and difficulty in hell', 2007, 5, level(2007).diff![0]],
  ])('are %s', (_, id, section, expected) => {
    expect(factor(id, section)).toBeCloseTo(expected);
  });

  it('stay the tables’ own: every fight gets copies', () => {
    dragonRows(dragonOf(1), 1, level(1))[1].hp = 1e9;
    expect(stored(1)[1].hp).toBeLessThan(1000);
  });

  it('bring golden chests in hell alone', () => {
    const golden = (id: number) =>
      dragonRows(dragonOf(id), 1, level(id)).filter(
        ({ dropExpRatio }) => dropExpRatio?.[0][0] === Item.sbuffSelect,
      ).length;
    expect([golden(5), golden(1005)]).toEqual([0, 0]);
    expect(golden(2005)).toBeGreaterThan(0);
  });

  it('leave weapons first where a sword alone fails', () => {
    const chapters = Array.from({ length: 18 }, (_, i) => 8 + i);
    const firstDrops = chapters.map((id) => dragonRows(dragonOf(id), 1, level(id))[1].dropExpRatio?.[0]);
    expect(firstDrops).toEqual(chapters.map(() => [Item.buffSelect, 1, 100, poolType.HighBuff]));
  });

  it('make a boss of three parts', () => {
    expect(bossRows(dragonOf(10000))).toHaveLength(3);
  });
});

describe('the cards of a fight', () => {
  let world: ChainsWorld;
  const cards = (type: number, more = {}) =>
    ModeChainsModel.instance.fightBuffWidth(type, more).map(({ id }) => id);
  /** Everything that a pool can bring. */
  const all = (type: number) => cards(type, { showNum: 1000 });

  beforeEach(async () => {
    Manager.progress = ModeBackpackHeroModel.instance;
    world = await openChapter(stage, { id: 10 });
  });

  it('are three different ones, and one more for who has the buff for it', () => {
    expect(new Set(cards(poolType.NormalBuff)).size).toBe(3);
    world.mainRole!.addBuff(3042);
    expect(new Set(cards(poolType.NormalBuff)).size).toBe(4);
  });

  it('offer further sizes of one boost only when nothing else is left', () => {
    const from = (ids: number[]) =>
      ModeChainsModel.instance.fightBuffWidth(poolType.NormalBuff, {}, [ids, ids.map(() => 1)]);
    const damage = [1, 2, 3];
    expect(from([...damage, 7, 8]).map(({ id }) => id)).toEqual(expect.arrayContaining([7, 8]));
    expect(from(damage)).toHaveLength(3);
  });

  it.each([
    { weapon: 1000, gains: true },
    { weapon: 1003, gains: false },
    { weapon: 1015, gains: false },
  ])('let the shots of weapon $weapon pierce more only if they gain by it: $gains', ({ weapon, gains }) => {
    const hero = world.mainRole!;
    hero.skillMgr!.clearAll();
    hero.addSkill(handSkillOf(weapon));
    expect(all(poolType.NormalBuff).includes(CHAPTER_PIERCE)).toBe(gains);
  });

  it('strengthen only what the hero has, and learn only what the player owns', () => {
    for (const id of all(poolType.NormalBuff)) {
      const { skillId = [0] } = Cfg.Buff.get(id)!;
      expect(skillId.some((skill) => skill === 0 || world.mainRole!.skillMgr!.skillIDs.includes(skill))).toBe(
        true,
      );
    }
    const learnt = all(poolType.HighBuff);
    expect(learnt.length).toBeGreaterThan(2);
    Manager.progress = { ownedEquipment: [] as OwnedEquipment[] } as unknown as typeof Manager.progress;
    expect(all(poolType.HighBuff).length).toBeLessThan(learnt.length);
  });

  it.each([
    ['a sword', 6000, true],
    ['a fire bottle', 10660, false],
    ['a laser', 12460, false],
  ])('offer who has only %s more pierce if that helps him', (_, skill, isOffered) => {
    const { skillMgr } = world.mainRole!;
    skillMgr!.clearAll();
    world.mainRole!.addSkill(skill);
    const pierces = (id: number) => Cfg.Buff.get(id)!.attr.includes(GameatrDefine.penNum);
    expect(all(poolType.NormalBuff).some(pierces)).toBe(isOffered);
  });

  it('come no more when the hero has all layers of one', () => {
    const id = all(poolType.NormalBuff).find((card) => (Cfg.Buff.get(card)!.isOverlay ?? 1) < 10)!;
    world.mainRole!.addBuff(id, 10);
    expect(all(poolType.NormalBuff)).not.toContain(id);
  });
});

it('the damage panel can show every skill of the chapters, by the name of the card that gave it', () => {
  const heroes = Cfg.dragonPath
    .getArray()
    .map(({ roleId }) => Cfg.RoleUnlock.get(roleId ?? RoleId.ChapterHero)!);
  const own = heroes.flatMap(({ startSkill }) => startSkill ?? []).map((skill) => ({ skill, name: '' }));
  const given = Cfg.Buff.getArray().flatMap(({ attr, value, name }) =>
    attr.flatMap((each, i) => (each === GameatrDefine.addSkill ? [{ skill: value[i][0], name }] : [])),
  );
  const wrong = [...own, ...given].filter(({ skill, name }) => {
    const row = Cfg.BagSkill.get(skill)!;
    return !row.icon || (name && row.name !== name);
  });
  expect(wrong).toEqual([]);
});
