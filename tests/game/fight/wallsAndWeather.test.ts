/*
 * Tests the things that surround the fighters: walls, obstacles, an animated image and the
 * weather. Each test starts its own fight, builds the object it needs by hand or with addFighter,
 * and then either calls a handler directly or lets game time pass. The weather tests are driven by
 * notifications instead: they fake the wave number and announce a new round, and the weather
 * carries over from one such step to the next.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Node, Sprite } from '#engine';
import { AutoAnimationClip } from '#game/component/UI/AutoAnimationClip';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import { Obstacle } from '#game/module/fight/entity/Obstacle';
import { WallBase } from '#game/module/fight/entity/WallBase';
import { Weather } from '#game/module/fight/entity/Weather';
import { CompManager } from '#game/module/fight/util/CompManager';
import { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';
import { addHero } from './monsterFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

let world: FightWorld;
beforeEach(() => {
  world = startFight();
});

it.each([
  ['stops', 0, true],
  ["doesn't stop", 3, false],
])('a wall %s a bullet with a duration of %d seconds', (_name, dur, isDead) => {
  const wall = addFighter(world, { type: WallBase });
  const vo = { skillCfg: { dur }, belongSkill: { subSkill: [] } } as unknown as BulletVo;
  // The getter is replaced on the prototype before the bullet exists, so a read during its
  // creation already returns this stub, which has only the two parts given above.
  vi.spyOn(BulletBase.prototype, 'vo', 'get').mockReturnValue(vo);
  const bullet = addFighter(world, { type: BulletBase, camp: 1 });
  // The handler is called directly, so the result doesn't depend on positions or on collision
  // detection.
  wall.onCollisionEnter(bullet.collider!);
  expect(bullet.isDead).toBe(isDead);
});

it('an obstacle pushes a fighter out of its area, but no further', async () => {
  const hero = addHero(world, { x: 60, y: 0 });
  const node = new Node('rock');
  node.setContentSize(100, 100);
  node.group = 'Neutrality';
  node.addComponent(FCircleCollider).radius = 50;
  const obstacle = node.addComponent(Obstacle);
  node.parent = world._entityNode;
  // This node isn't made by addFighter, so the test initialises and registers the obstacle itself,
  // after placing it in the entity layer.
  obstacle.init();
  CompManager.Instance.registerComp(obstacle);
  await game.runSeconds(0.1);
  expect(hero.node.x).toBeGreaterThan(62);
  await game.runSeconds(1);
  // The hero's edge may end less than 2 units from the obstacle's edge. With a hero radius of 30,
  // for example, x would have to stay below 82.
  expect(hero.node.x - (50 + hero.radius)).toBeLessThan(2);
});

it('an image sequence is played once, pauses with the fight, and then fades out', async () => {
  const node = new Node('mark');
  const picture = node.addComponent(Sprite);
  node.addComponent(AutoAnimationClip).setAttribute({
    clipImgName: 'img/fight/effect/yujing_',
    clipImgRef: '0-15',
    frame_time: 16,
  });
  node.parent = world.topUINode;
  await game.runSeconds(0.5);
  const frame = picture.spriteFrame;
  expect(frame).toBeTruthy();
  Notifier.send(ListenID.Fight_SetPause, true);
  await game.runSeconds(1);
  // The same frame object after a whole second shows that the sequence stood still.
  expect(picture.spriteFrame).toBe(frame);
  Notifier.send(ListenID.Fight_SetPause, false);
  await game.runSeconds(1);
  // A different frame shows that the sequence went on after the pause, and the fade ends at
  // opacity 1, not 0.
  expect([node.opacity, picture.spriteFrame === frame]).toEqual([1, false]);
});

describe('the weather', () => {
  let weather: Weather;

  beforeEach(() => {
    addHero(world);
    const map = world._mapNode.addChild(new Node('map'));
    map.addComponent(Sprite);
    map.setContentSize(750, 1700);
    world.bronMonsterMgr = world.gameNode.addComponent(BronMonsterManger);
    // The weather comes last, so the hero, the map and the wave manager exist when it starts.
    weather = addFighter(world, { type: Weather });
  });

  // Makes the weather react as if the given wave had begun, and returns the resulting id. The
  // order of calls matters, because the weather chosen in one call is the starting point of the
  // next.
  const getWeatherInWave = (wave: number) => {
    vi.spyOn(world.bronMonsterMgr!, 'batchNum', 'get').mockReturnValue(wave);
    Notifier.send(ListenID.Fight_RoundState);
    return weather.getWeatherData()!.id;
  };

  it('stays fair until the ninth wave, and then changes in every fifth wave', () => {
    // Wave 10 comes before wave 9 here, so it is checked while the weather is still fair.
    expect([1, 8, 10].map(getWeatherInWave)).toEqual([1, 1, 1]);
    const ninth = getWeatherInWave(9);
    const fourteenth = getWeatherInWave(14);
    expect(ninth).not.toBe(1);
    // The weather in force isn't chosen again while there are others.
    expect(fourteenth).not.toBe(ninth);
  });

  it('removes its buffs when it changes, and stays the same if there is no other weather', async () => {
    const { switchVo } = Manager.vo;
    const weatherWeights = switchVo.weatherWegiht;
    // With this list 2 is the only weather to change to, so wave 14 keeps it. The weather uses the
    // list only after resetConfig, and the old list is put back at the end because switchVo is
    // shared with other tests.
    switchVo.weatherWegiht = [2, 10];
    weather.resetConfig();
    expect([getWeatherInWave(9), weather.buffMgr!.get(30000) !== undefined]).toEqual([2, true]);
    expect(getWeatherInWave(14)).toBe(2);
    await game.runSeconds(3);
    // This switches to fair weather directly, without a wave, and the buff that weather 2 brought
    // has to go.
    weather.switchWeather(1);
    expect(weather.buffMgr!.get(30000)).toBeFalsy();
    switchVo.weatherWegiht = weatherWeights;
  });
});
