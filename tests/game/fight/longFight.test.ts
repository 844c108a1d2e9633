import { afterAll, expect, it } from 'vitest';
import type { Node } from '#engine';
import type { Monster } from '#game/module/fight/entity/Monster';
import { MonsterBoss } from '#game/module/fight/entity/MonsterBoss';
import { MonsterMissile } from '#game/module/fight/entity/MonsterMissile';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { endFight, fightStage, startFight } from './fightStage';
import { addHero, ORDER, spawnerOf } from './monsterStage';

const stage = await fightStage();
afterAll(() => stage.end());

const KINDS: [monsterID: number, type?: new () => Monster][] = [
  [101],
  [102],
  [110],
  [120],
  [80003],
  [103, MonsterMissile],
  [104, MonsterBoss],
];
const EFFECTS = ['Effect_Bomb', 'Effect_Beheaded', 'Effect_Behit', 'Effect_Die', 'Effect_Levelup'];
const SECOND = 30301;

const count = (node: Node): number => node.children.reduce((sum, child) => sum + count(child), 1);

/** All kinds come again and again, go for the hero and fall; every now and then he falls, too. */
function stir(world: FightWorld): void {
  const hero = addHero(world, { x: 0, y: -400 });
  hero.setRole({ heroid: 30300, level: 1 });
  const spawner = spawnerOf(world);
  let turn = 0;
  const send = async () => {
    const [monsterID, type] = KINDS[turn++ % KINDS.length];
    const place = { x: Game.random(-300, 300), y: Game.random(0, 500) };
    const monster = await spawner.createMonster({ ...ORDER, monsterID, hp: 30 }, place, type);
    monster?.toMove();
    void world.showEffectByType(`entity/fight/effect/${EFFECTS[turn % EFFECTS.length]}`, place);
  };
  Game.timer(() => void send(), 0.5, -1);
  Game.timer(
    () => {
      for (const monster of world.monsterMap.arr)
        monster.behit(hero.getHurt().set({ baseVal: 10, owner: hero }));
    },
    2,
    -1,
  );
  Game.timer(
    () => {
      if (hero.isDead) hero.relive();
      hero.isCanRelive = true;
      for (const pet of [...hero.petList]) pet.behit(hero.getHurt().set({ baseVal: 1e6, owner: null }));
      void world.createPet(SECOND);
    },
    5,
    -1,
  );
}

it('ten minutes of fight leave no more behind than one', async () => {
  const world = startFight();
  world.scenceSize = [-375, 375, -500, 700];
  stir(world);
  const held = async (minutes: number) => {
    await stage.seconds(minutes * 60);
    return {
      nodes: count(world.gameNode),
      updated: CompManager.Instance.compMap.size,
      targets: world.elementMap.size,
      timers: world.timeDelay.watchers.count,
    };
  };
  const early = await held(1);
  const late = await held(9);
  for (const [name, amount] of Object.entries(late))
    expect([name, amount <= 1.5 * early[name as keyof typeof early] + 10]).toEqual([name, true]);
  expect(world.killMonsterNum).toBeGreaterThan(1000);
  endFight();
});
