import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { director, Rect, Vec2 } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { RoleId } from '#game/config/ids';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { ROUTE_POINT_SPACING } from '#game/module/fight/entity/dragon/routes';
import { PassType } from '#game/module/ModeChains/game/enums';
import { getPetRolePos } from '#game/module/ModeChains/game/HelperHeroes';
import { MCPpowderKeg } from '#game/module/ModeChains/game/MCPpowderKeg';
import type { M33_FightUIView } from '#game/module/ModeChains/view/M33_FightUIView';
import { GuideStep } from '#game/vo/GuideStep';
import { getChapterSkillId } from '../../../assets/tables/facts/equipment';
import { getBuffBonus, giveBuff } from '../fight/buffFixtures';
import {
  createGameWithRecordedPopUps,
  disarmHero,
  leaveChapter,
  requestedPopUps,
  startChapter,
} from './chapterFixtures';

const game = await createGameWithRecordedPopUps();
const { width, height } = director.designSize;
const DAGGER_ID = 1000;
afterEach(async () => {
  await leaveChapter(game);
  director.resize(width, height);
});
afterAll(() => game.end());

/** Touches the middle of the screen, and drags the finger by this distance. */
async function dragJoystick(x: number, y: number): Promise<void> {
  await game.runSeconds(0.5);
  game.startTouch(width / 2, height / 2);
  await game.runFrame();
  game.moveTouch(width / 2 + x, height / 2 + y);
  await game.runFrame();
  game.endTouch();
  await game.runFrame();
}

describe('dragging on the screen', () => {
  it('moves the hero along his line, but not beyond its ends', async () => {
    const world = await startChapter(game, { id: 1 });
    const { node } = world.mainRole!;
    await dragJoystick(60, 90);
    expect([node.x, node.y]).toEqual([60 / world.cameraZoomRatio, world.roleY]);
    await dragJoystick(-370, 0);
    await dragJoystick(-370, 0);
    expect(node.x).toBe(world.scenceSize[0] + 50);
  });

  it('turns a hero who stands in the middle, and he shoots in that direction', async () => {
    const world = await startChapter(game, { id: 5 });
    const hero = world.mainRole!;
    await dragJoystick(200, 0);
    expect(hero.position).toMatchObject({ x: 0, y: 0 });
    expect(hero.forwardDirection.x).toBeCloseTo(1);
    expect(hero.forwardDirection.y).toBeCloseTo(0);

    const { angle } = hero.roleNode!;
    hero.toDead();
    await game.runSeconds(1);
    hero.relive();
    expect(hero.roleNode!.angle).toBe(angle);
  });

  it('moves the hero anywhere in the arena', async () => {
    const world = await startChapter(game, { id: 10000 });
    const { node } = world.mainRole!;
    const { x, y } = node;
    await dragJoystick(55, 110);
    expect([node.x - x, node.y - y]).toEqual([100, 200].map((each) => expect.closeTo(each)));
  });

  it('is explained in the first fight until the player does it', async () => {
    const isHintVisible = () =>
      UIManager.getView<M33_FightUIView>('ui/ModeChains/M33_FightUIView')!.finger.parent!.active;
    const { userVo } = Manager.vo;
    userVo.guideIndex = GuideStep.FirstFight;
    await startChapter(game, { id: 1 });
    await game.runSeconds(0.5);
    expect(isHintVisible()).toBe(true);
    await dragJoystick(60, 0);
    expect(isHintVisible()).toBe(false);
    await leaveChapter(game);
    userVo.guideIndex = GuideStep.End;
    await startChapter(game, { id: 1 });
    await game.runSeconds(0.5);
    expect(isHintVisible()).toBe(false);
  });

  it("doesn't move the hero while the fight is paused", async () => {
    const world = await startChapter(game, { id: 1 });
    world.gamePause(true);
    await dragJoystick(100, 0);
    expect(world.mainRole!.node.x).toBe(0);
  });
});

describe('a window with another aspect ratio', () => {
  it.each([1, 8, 17, 25])('moves everything in level %d by the same distance', async (id) => {
    const world = await startChapter(game, { id });
    disarmHero(world);
    await game.runSeconds(6);
    const [dragon] = world.chainsList;
    const hasHeroLine = world.passType === PassType.Forward;
    const places = () => [
      dragon.node.y,
      dragon.bodyList[0].position.y,
      dragon.lastPos!.y,
      world.mainRole!.node.y,
    ];
    const before = places();
    director.resize(width, height + 300);
    const expectedShift = hasHeroLine ? -150 / world.cameraZoomRatio : 0;
    expect(places()).toEqual(before.map((y) => expect.closeTo(y + expectedShift)));
    const feetY = world.mainRole!.node.y;
    expect(feetY).toBeGreaterThan(-world.battlefield.height / 2);
    await game.runSeconds(1);
    expect(world.mainRole!.isDead).toBe(false);
  });

  it('hides the places where the dragons start, even if it becomes higher during the fight', async () => {
    const { chainsList, battlefield } = await startChapter(game, { id: 7 });
    // The player drags the edge of the window.
    for (let percent = 101; percent <= 130; percent++) director.resize(width, (percent / 100) * height);
    for (const { footprint } of chainsList) {
      expect(footprint[1]).toBeGreaterThan(battlefield.height / 2);
      expect(footprint[1] - footprint[3]).toBeCloseTo(ROUTE_POINT_SPACING);
    }
  });

  it('moves the segments together with their hit points, even while the fight is paused', async () => {
    const { chainsList } = await startChapter(game, { id: 7 });
    await game.runSeconds(3);
    const { itemList, LifeLabel } = chainsList[0].bodyList[0];
    const getLabelOffset = () => LifeLabel!.node.y - itemList[0].y;
    const offset = getLabelOffset();
    director.resize(width, 1.3 * height);
    expect(getLabelOffset()).toBeCloseTo(offset);
  });

  it.each([1, 8, 24, 36, 100001])(
    'hides the places where the dragons of level %d start, and is completely covered by the ground',
    async (id) => {
      director.resize(width, width * 2.3);
      const world = await startChapter(game, { id });
      await game.runSeconds(0.5);
      const { battlefield, chainsList, _mapNode } = world;
      const screen = new Rect(
        -battlefield.width / 2,
        -battlefield.height / 2,
        battlefield.width,
        battlefield.height,
      );
      for (const { footprint } of chainsList) {
        expect(screen.contains(new Vec2(footprint[0], footprint[1]))).toBe(false);
      }
      const ground = _mapNode.getChildByName('bg')!;
      const bottom = ground.y - ground.anchorY * ground.height;
      expect(bottom).toBeLessThanOrEqual(screen.y);
      expect(bottom + ground.height).toBeGreaterThanOrEqual(screen.y + screen.height - 0.001);
    },
  );
});

it('each helper has his own position behind the hero', () => {
  const places = Array.from({ length: 12 }, (_, i) => getPetRolePos(i));
  expect(new Set(places.map(({ x, y }) => `${x} ${y}`)).size).toBe(12);
  expect(places[0]).toEqual({ x: 0, y: -0 });
});

it('two helpers of the same type that were requested at the same time are merged into one', async () => {
  const world = await startChapter(game, { id: 1 });
  disarmHero(world);
  const hero = world.mainRole!;
  const [first, second] = [30308, 30309];
  for (const role of [first, first, second]) world.createRolePet(role, hero);
  await game.runSeconds(0.2);
  const helpers = () =>
    world.helperHeroes.getHelperHeroes(hero).map(({ roleId, isActive }) => [roleId, isActive]);
  expect(helpers()).toHaveLength(3);
  // Merging two helpers of the same type upgrades the first one. The tables have no upgraded hero, so the game logs an
  // error.
  game.expectError('找不到角色配置');
  await game.runSeconds(2);
  expect(helpers()).toEqual([
    [first, true],
    [second, true],
  ]);
});

it.each([30308, RoleId.Turret])("helper %d's weapons cause as much damage as the hero's", async (role) => {
  const world = await startChapter(game, { id: 1 });
  const hero = world.mainRole!;
  const skillId = getChapterSkillId(DAGGER_ID);
  const isDaggerCard = ({ attr, value }: BuffRow) =>
    attr[0] === GameatrDefine.addSkill && value[0][0] === skillId;
  hero.addBuff(Cfg.Buff.findBy(isDaggerCard)!.id);
  world.createRolePet(role, hero);
  await game.runSeconds(0.2);
  const [helper] = world.helperHeroes.getHelperHeroes(hero);
  const [ownDamage, helperDamage] = [hero, helper].map(
    ({ skillMgr }) => skillMgr!.get(skillId)!.hurt.baseVal,
  );
  expect(helperDamage).toBe(ownDamage);
  expect(helperDamage).toBeGreaterThan(1);
});

it("a helper's buffs are as strong as the hero's, even if they strengthen each other", async () => {
  const world = await startChapter(game, { id: 1 });
  const hero = world.mainRole!;
  const { ID } = giveBuff(hero, [['skilldam', 0.1]]);
  giveBuff(hero, [['buffEffectAdd', 1]], { buffId: [ID] });
  world.createRolePet(30308, hero);
  await game.runSeconds(0.2);
  const [helper] = world.helperHeroes.getHelperHeroes(hero);
  expect([hero, helper].map((fighter) => getBuffBonus(fighter, 'skilldam'))).toEqual([0.2, 0.2]);
});

it('a new helper shoots in the direction in which the player is already aiming', async () => {
  const world = await startChapter(game, { id: 16 });
  const hero = world.mainRole!;
  await dragJoystick(200, 0);
  world.createRolePet(30308, hero);
  await game.runSeconds(0.2);
  const [helper] = world.helperHeroes.getHelperHeroes(hero);
  expect(helper.firstSkill!.joytPos).toMatchObject({ x: expect.closeTo(1), y: expect.closeTo(0) });
});

it("the hero's collider covers his body", async () => {
  const world = await startChapter(game, { id: 1 });
  await game.runSeconds(0.5);
  const { node, collider } = world.mainRole!;
  const { y, height } = collider!.aabb;
  const feetY = node.worldPosition.y;
  expect(y).toBeCloseTo(feetY);
  expect(y + height).toBeCloseTo(feetY + node.height);
});

it.each([
  ['that is shot in time offers cards', true, ['M33_FightBuffView']],
  ['that reaches the hero offers nothing', false, []],
])('a powder keg %s', async (_event, isShot, openedViews) => {
  const world = await startChapter(game, { id: 1 });
  disarmHero(world);
  await game.runSeconds(0.5);
  requestedPopUps.length = 0;
  const { x, y } = world.mainRole!.position;
  const row = Cfg.bagMonsterLv.find({ name: '火药桶' })!;
  void world.bronMonsterMgr!.createMonsterByMonseterID(row, new Vec2(x + 200, y + 300), MCPpowderKeg);
  await game.runSeconds(0.5);
  const keg = [...world.monsterMap.map.values()].find((monster) => monster instanceof MCPpowderKeg)!;
  expect(keg.node.x).toBe(x + 200);
  if (isShot) keg.toDead();
  await game.runSeconds(6);
  expect([keg.isActive, requestedPopUps.map(({ view }) => view)]).toEqual([false, openedViews]);
});

describe('the line on which the hero moves', () => {
  it('rises with each explosion up to a limit, and the ground of the dragons stays above it', async () => {
    const world = await startChapter(game, { id: 17 });
    await game.runSeconds(0.5);
    const map = world._mapNode.getChildByPath('wallNode/map')!;
    const mask = map.getChildByName('mask')!;
    const first = world.roleY;
    for (let keg = 0; keg < 200; keg++) world.resetRoleY();
    expect(world.roleY).toBe(first + 400);
    expect(mask.y - mask.height).toBeCloseTo(world.roleY + 300);
    await game.runSeconds(2.5);
    expect(world.mainRole!.node.y).toBeCloseTo(world.roleY);
  });
});
