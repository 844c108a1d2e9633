import { type Point, Vec2 } from '#engine';
import type { Stage } from '#engine/headless/stage';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Role } from '#game/module/fight/entity/Role';
import { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import type { MonsterOrder } from '#game/module/fight/Monster/WaveEntry';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { addFighter } from './fightStage';

/** A plain walker that would stand still for ever. */
export const WALKER = 101;
export const ORDER = {
  id: 0,
  name: 'test',
  lv: 1,
  round: 1,
  sumCount: 1,
  Count: 1,
  bronTime: 0,
  bronSpeed: 0,
  monId: [WALKER],
  monsterID: WALKER,
  hp: 100,
  atk: 10,
  speed: 100,
  atkInterval: 1,
} satisfies MonsterOrder;

/** The hero whom monsters are after. */
export function addHero(world: FightWorld, at: Point = Vec2.ZERO): Role {
  const hero = addFighter(world, { type: Role, at, camp: 1, attributes: { hp: 1000, speed: 200 } });
  world.mainRole = hero;
  return hero;
}

/** What makes the world's monsters. */
export function spawnerOf(world: FightWorld): BronMonsterManger {
  world.bronMonsterMgr ??= world.gameNode.addComponent(BronMonsterManger);
  return world.bronMonsterMgr;
}

/** A monster as waves make it. */
export async function addMonster<T extends Monster = Monster>(
  stage: Stage,
  world: FightWorld,
  order: Partial<MonsterOrder> = {},
  at: Point = { x: 400, y: 0 },
  type?: new () => T,
): Promise<T> {
  let monster: T | null = null;
  spawnerOf(world)
    .createMonster({ ...ORDER, ...order }, at, type)
    .then((made) => {
      monster = made;
    });
  await stage.frames(3);
  return monster!;
}
