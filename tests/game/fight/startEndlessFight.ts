/*
 * Three repeating fight timers keep a world busy. The fastest adds a monster, a coin and an effect
 * at one random place, the second hits the monsters on the map, and the slowest revives the hero
 * and replaces his pets and the visitor. They share the hero, the monster counter and the current
 * visitor, which are set up before the first timer starts.
 */
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { Monster } from '#game/module/fight/entity/Monster';
import { MonsterBoss } from '#game/module/fight/entity/MonsterBoss';
import { MonsterMissile } from '#game/module/fight/entity/MonsterMissile';
import { Game } from '#game/module/fight/Game';
import { RewardEvent } from '#game/module/fight/waves/RewardEvent';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { addHero, DEFAULT_MONSTER_SPEC, getSpawner } from './monsterFixtures';

const MONSTERS_TO_SPAWN: [monsterID: number, type?: new () => Monster][] = [
  [101],
  [102],
  [110],
  [120],
  [80003],
  [103, MonsterMissile],
  [104, MonsterBoss],
];
const EFFECT_NAMES = ['Effect_Bomb', 'Effect_Beheaded', 'Effect_Behit', 'Effect_Die', 'Effect_Levelup'];
const PET_ID = 30301;
const NPC_TYPES = [7, 8, 9, 20, 21];

/**
 * Fills a fight with activity that never ends, for tests that run for a long time. Monsters of all types appear
 * repeatedly, attack the hero and die. The hero is revived whenever he is defeated.
 */
export function startEndlessFight(world: FightWorld): void {
  const hero = addHero(world, { x: 0, y: -400 });
  hero.setRole({ heroid: 30300, level: 1 });
  hero.property!.set({ Picking: 2000 });
  const spawner = getSpawner(world);
  world.knapsackMgr = new KnapsackVo.Mgr(false, 'test');
  const visitorManager = new RewardEvent.Manager(spawner);
  let visitor: Parameters<typeof visitorManager.createNpc>[0] | undefined;
  let monsterCount = 0;
  const addNextMonster = async () => {
    // The counter rises here, so the effect below is picked with the raised value: the first call
    // takes monster entry 0 but effect 1.
    const [monsterID, type] = MONSTERS_TO_SPAWN[monsterCount++ % MONSTERS_TO_SPAWN.length];
    // The lowest y is 0 and the hero starts at y -400, so a monster appears at least 400 units
    // from his starting place.
    const position = { x: Game.random(-300, 300), y: Game.random(0, 500) };
    const monster = await spawner.createMonster(
      { ...DEFAULT_MONSTER_SPEC, monsterID, hp: 30 },
      position,
      type,
    );
    // The creation can yield null, and the coin and the effect appear even then.
    monster?.toMove();
    if (monster) void world.createLifeBar(monster);
    world.newGoodsAm({ id: CurrencyConfigDefine.Coin, num: 1, type: 1 }, position);
    void world.showEffectByType(
      `entity/fight/effect/${EFFECT_NAMES[monsterCount % EFFECT_NAMES.length]}`,
      position,
    );
  };
  Game.timer(() => void addNextMonster(), 0.5, -1);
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
      // The loop runs over a copy, so a pet that leaves petList when it is hit can't make the loop
      // skip the next one.
      for (const pet of [...hero.petList]) pet.behit(hero.getHurt().set({ baseVal: 1e6, owner: null }));
      void world.createPet(PET_ID);
      // A visitor starts with a null target, so this acts only if one has been filled in since the
      // last round.
      if (visitor?.target) visitor.target.isDead = true;
      visitor = {
        type: NPC_TYPES[monsterCount % NPC_TYPES.length],
        time: 0,
        timeType: 1,
        target: null,
      };
      void visitorManager.createNpc(visitor, hero.position);
    },
    5,
    -1,
  );
}
