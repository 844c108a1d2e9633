import { type Point, Vec2 } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Role } from '#game/module/fight/entity/Role';
import { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import type { MonsterSpec } from '#game/module/fight/waves/WaveEntry';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { addFighter } from './fightFixtures';

/** ID of an ordinary monster on foot. It stands still until a test calls `toMove`. */
export const WALKING_MONSTER_ID = 101;
export const DEFAULT_MONSTER_SPEC = {
  id: 0,
  name: 'test',
  lv: 1,
  round: 1,
  sumCount: 1,
  Count: 1,
  bronTime: 0,
  bronSpeed: 0,
  monId: [WALKING_MONSTER_ID],
  monsterID: WALKING_MONSTER_ID,
  hp: 100,
  atk: 10,
  speed: 100,
  atkInterval: 1,
} satisfies MonsterSpec;

/** Adds the hero as the target of the monsters. */
export function addHero(world: FightWorld, spawnPosition: Point = Vec2.ZERO): Role {
  const hero = addFighter(world, {
    type: Role,
    position: spawnPosition,
    camp: 1,
    attributes: { hp: 1000, speed: 200 },
  });
  world.mainRole = hero;
  return hero;
}

/** Returns the component that creates the world's monsters. Adds the component if it is missing. */
export function getSpawner(world: FightWorld): BronMonsterManger {
  world.bronMonsterMgr ??= world.gameNode.addComponent(BronMonsterManger);
  return world.bronMonsterMgr;
}

/** Adds a monster in the same way as a wave does. */
export async function addMonster<T extends Monster = Monster>(
  game: HeadlessGame,
  world: FightWorld,
  spec: Partial<MonsterSpec> = {},
  spawnPosition: Point = { x: 400, y: 0 },
  type?: new () => T,
): Promise<T> {
  let monster: T | null = null;
  getSpawner(world)
    .createMonster({ ...DEFAULT_MONSTER_SPEC, ...spec }, spawnPosition, type)
    .then((createdMonster) => {
      monster = createdMonster;
    });
  await game.runFrames(3);
  return monster!;
}
