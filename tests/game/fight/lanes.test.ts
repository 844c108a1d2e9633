/*
 * Tests monsters that walk down a lane towards the hero or a defence line, and battles in which
 * soldiers pass gates and walls to reach an enemy base. Both groups limit the fight to the same
 * field. Which class of monster appears depends on the spawner's MonsterType, which therefore has
 * to be set before a monster is created. The army tests use their own world class, whose fields
 * are read and changed by the units, and the results are read from these fields, from the entity
 * maps and from Fight_End notifications.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Label, Node, Vec2 } from '#engine';
import type { DropEntry } from '#game/config/columnTypes';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { CampType } from '#game/module/fight/entity/CampType';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { MonsterAOA } from '#game/module/fight/entity/MonsterAOA';
import type { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import type { MonsterTideDefend } from '#game/module/fight/entity/MonsterTideDefend';
import type { Role } from '#game/module/fight/entity/Role';
import { CompManager } from '#game/module/fight/util/CompManager';
import { FightWorld } from '#game/module/fight/world/FightWorld';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { createGameForFights, destroyFight, startFight } from './fightFixtures';
import { addHero, addMonster, DEFAULT_MONSTER_SPEC, getSpawner } from './monsterFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

/**
 * The order is left, right, bottom, top.
 */
const FIELD_BOUNDS: FightWorld['scenceSize'] = [-325, 325, -600, 600];
const DODGER_ID = 111;
const PARACHUTIST_ID = 112;
/** A monster that is smaller than those of the other tests. */
const SMALL_MONSTER_ID = 31004;
/**
 * A monster with these drops is treated as a barrel; without them the same monster is an ordinary
 * one.
 */
const BARREL_DROPS: DropEntry[] = [[27, 2, 100, 1]];

describe('in a lane', () => {
  let world: FightWorld;
  let hero: Role;

  beforeEach(() => {
    world = startFight();
    world.scenceSize = FIELD_BOUNDS;
    hero = addHero(world, { x: 0, y: -500 });
    vi.spyOn(hero, 'haedPosition', 'get').mockReturnValue(new Vec2(0, -400));
  });

  // Creates a monster and starts its movement, which doesn't begin until toMove is called.
  const addWalkingMonster = async (
    spec: Parameters<typeof addMonster>[2],
    x = 0,
    y = 300,
  ): Promise<MonsterTidal> => {
    const monster = await addMonster<MonsterTidal>(game, world, spec, { x, y });
    monster.toMove();
    return monster;
  };

  it('monsters advance to the height of the hero, but never leave the field', async () => {
    const monster = await addWalkingMonster({ speed: 400 }, 300);
    await game.runSeconds(4);
    expect(Math.abs(monster.node.y - hero.node.y)).toBeLessThan(60);
    // The monster started at x = 300 and has come down to the hero's height without moving all the
    // way to his x position.
    expect(monster.node.x).toBeGreaterThan(30);
    expect(hero.curHp).toBeLessThan(1000);
    monster.setPosition({ x: 0, y: -900 });
    // Even a position that is set directly is limited: -900 becomes -600, the lower edge of the
    // field.
    expect(monster.node.y).toBe(-600);
  });

  it('a monster zigzags within the width that its table row defines', async () => {
    const monster = await addWalkingMonster({ monId: [DODGER_ID], monsterID: DODGER_ID, sMoveRange: 20 });
    const distances: number[] = [];
    // Samples the sideways distance ten times per second for two seconds. The largest value should
    // be near the sMoveRange of 20, with a tolerance because the samples can miss the turning
    // point.
    for (let i = 0; i < 20; i++) {
      await game.runSeconds(0.1);
      distances.push(Math.abs(monster.node.x));
    }
    expect(Math.max(...distances)).toBeGreaterThan(15);
    expect(Math.max(...distances)).toBeLessThan(25);
  });

  it('a monster that flies in can only be targeted and touched after it has landed', async () => {
    const monster = await addWalkingMonster({ monId: [PARACHUTIST_ID], monsterID: PARACHUTIST_ID });
    const states = [];
    // The waiting times add up: the states are read after 0.1, 1.8 and 2.2 seconds, so the landing
    // falls between the last two.
    for (const seconds of [0.1, 1.7, 0.4]) {
      await game.runSeconds(seconds);
      states.push([!monster.isInvincible, monster.collider!.isActive]);
    }
    expect(states).toEqual([
      [false, false],
      [false, false],
      [true, true],
    ]);
  });

  describe('at the defence line', () => {
    const addTideMonster = async (drops?: DropEntry[], y = -300): Promise<MonsterTideDefend> => {
      getSpawner(world).MonsterType = { 1: 'MonsterTideDefend' };
      return (await addWalkingMonster({ speed: 300, dropExpRatio: drops }, 0, y)) as MonsterTideDefend;
    };

    it('the first monster ends the fight, but a barrel passes without an effect', async () => {
      const reportedResults: unknown[] = [];
      const onEnd = (won?: boolean) => reportedResults.push(won);
      Notifier.addListener(ListenID.Fight_End, onEnd, reportedResults);
      await addTideMonster(BARREL_DROPS);
      await game.runSeconds(2);
      // The barrel is gone from the map, but it neither counts as a kill nor ends the fight.
      expect([reportedResults, world.monsterMap.size, world.killMonsterNum]).toEqual([[], 0, 0]);
      await addTideMonster();
      // Two monsters cross the line, yet the defeat must be reported once.
      await addTideMonster();
      await game.runSeconds(2);
      expect(reportedResults).toEqual([false]);
      Notifier.removeListener(ListenID.Fight_End, onEnd, reportedResults);
    });

    it("a monster's hit points are displayed on its body, even if its art loads late", async () => {
      getSpawner(world).MonsterType = { 1: 'MonsterTideDefend' };
      const spec = { monId: [SMALL_MONSTER_ID], monsterID: SMALL_MONSTER_ID };
      // The label is taken before the game runs on, so its text and height are checked after the
      // body had time to load.
      const { LifeLabelMn } = (await addWalkingMonster(spec)) as MonsterTideDefend;
      await game.runSeconds(0.2);
      expect([LifeLabelMn!.string, LifeLabelMn!.node.y]).toEqual(['100', 50]);
    });

    it('a destroyed barrel offers the cards of its chest', async () => {
      const barrel = await addTideMonster(BARREL_DROPS, 300);
      await game.runSeconds(0.2);
      expect([barrel.img_bx!.node.active, barrel.LifeLabelBoss!.string, barrel.LifeLabelMn!.string]).toEqual([
        true,
        '100',
        '',
      ]);
      // The UI manager is shared, so its method is replaced just for this hit and restored before
      // the assertion. A failing comparison then can't leave the replacement in place.
      const { OpenInQueue } = Manager.ui;
      const openedViews: unknown[] = [];
      Manager.ui.OpenInQueue = (path, args) => {
        openedViews.push(path, args!.param);
      };
      barrel.behit(hero.getHurt().set({ baseVal: 500 }));
      await game.runSeconds(0.5);
      Manager.ui.OpenInQueue = OpenInQueue;
      expect(openedViews).toEqual(['ui/ModeChains/M33_FightBuffView', { type: 2 }]);
    });
  });
});

describe('two armies', () => {
  // A world with the values that both armies use: the launcher's position, the hit points of the
  // enemy base, the damage of one soldier and the damage so far. With the default values two hits
  // destroy the base.
  class ArmyWorld extends FightWorld {
    joytPos = { x: 0, y: -620 };
    allHp = 20;
    oneHurt = 10;
    allHurt = 0;
    mapSettingComp = { isOtherDouble: false };
    isLost = false;

    /**
     * Builds a soldier from a spawned monster: it gets no target, changes sides and marches
     * straight up to y = 500. A given gate name goes into its ignore list, so that a soldier added
     * by a gate isn't multiplied by that gate again.
     */
    createRole = async (position: { x: number; y: number }, ignoredGate?: string): Promise<MonsterAOA> => {
      getSpawner(this).MonsterType = { 1: 'ModeAllOutAttack/role' };
      const spec = { ...DEFAULT_MONSTER_SPEC, monsterID: 30411, speed: 200 };
      const unit = (await getSpawner(this).createMonster(spec, position, MonsterAOA))!;
      unit.ignore = ignoredGate ? [ignoredGate] : [];
      unit.steering.setTargetAgent1(null);
      unit.entityType = EntityType.Role;
      unit.campType = CampType.One;
      unit.arriveOnFirstPos.setVal(position.x, 500);
      // The spawner has entered the unit as a monster. It has to leave this map, or it would be
      // counted among the enemies, and is registered as a component instead.
      this.monsterMap.delete(unit.ID);
      CompManager.Instance.registerComp(unit);
      return unit;
    };

    /**
     * A call would be a mistake in the test setup, so it fails with a clear message instead of
     * adding enemies silently.
     */
    createMonster = (): Promise<MonsterAOA> =>
      Promise.reject(new Error("Enemies can't be copied in this test"));

    setGameFail(): void {
      this.isLost = true;
    }
  }
  let world: ArmyWorld;

  beforeEach(() => {
    world = startFight(ArmyWorld);
    world.scenceSize = FIELD_BOUNDS;
    // The hero stands far outside the field, where he can't interfere with the armies.
    addHero(world, { x: 2000, y: 0 });
  });

  // Enemies have no speed and no target, so they stay where the test puts them.
  const addEnemy = async (x: number, y: number): Promise<MonsterAOA> => {
    getSpawner(world).MonsterType = { 1: 'ModeAllOutAttack/Monster' };
    const unit = await addMonster(game, world, { speed: 0 }, { x, y }, MonsterAOA);
    unit.ignore = [];
    unit.steering.setTargetAgent1(null);
    return unit;
  };

  const addMapObject = (name: string, y: number, group = 'Wall'): Node => {
    const mapObject = world._mapNode.addChild(new Node(name));
    mapObject.setAttribute({ y, width: 400, height: 40, group });
    // The collider takes its size from the node, so the attributes must be set first.
    mapObject.addComponent(FBoxCollider).size = mapObject.size;
    return mapObject;
  };

  // The map also holds the hero and the enemies, so the soldiers have to be picked out.
  const getSoldiers = () =>
    [...world.elementMap.map.values()].filter((unit) => (unit as MonsterAOA).isSoldier);

  // The gate's name is its factor. A fraction or a text is no valid factor and leaves the single
  // soldier as he is.
  it.each([
    ['3', 3],
    ['2.5', 1],
    ['x', 1],
  ])('a gate named %s turns one soldier into %i', async (name, count) => {
    addMapObject(name, 0, 'Neutrality');
    void world.createRole({ x: 0, y: -100 });
    await game.runSeconds(2);
    const units = getSoldiers();
    expect(units).toHaveLength(count);
    // The positions are compared in steps of 10 units, so the copies must stand visibly side by
    // side and not on the same spot.
    expect(new Set(units.map(({ node }) => Math.round(node.x / 10))).size).toBe(count);
  });

  it('a soldier and an enemy who meet both die, and a second enemy survives', async () => {
    const units = [await addEnemy(20, 20), await addEnemy(40, 40)];
    void world.createRole({ x: 10, y: 10 });
    await game.runSeconds(1);
    // One enemy is left, yet the kill count is 2: the soldier's death is counted as well.
    expect([getSoldiers().length, world.monsterMap.size, world.killMonsterNum]).toEqual([0, 1, 2]);
    expect(units[1].isActive).toBe(true);
  });

  it("a wall stops as many soldiers as its number says, and the soldiers behind them destroy the enemy's base", async () => {
    const reportedResults: unknown[] = [];
    const onEnd = (won?: boolean) => reportedResults.push(won);
    Notifier.addListener(ListenID.Fight_End, onEnd, reportedResults);
    const wall = addMapObject('M36_dead_wall', 0);
    const label = wall.addChild(new Node('label_count')).addComponent(Label);
    // The label is the wall's number: it falls after stopping one soldier.
    label.string = 1;
    addMapObject('monster_box', 300);
    // Three hits destroy the base, so exactly one of the four soldiers may die at the wall.
    world.allHp = 30;
    // The soldiers start 0.7 seconds apart, so they reach the wall one after another and not as a
    // group.
    for (let i = 0; i < 4; i++) {
      void world.createRole({ x: 0, y: -100 });
      await game.runSeconds(0.7);
    }
    await game.runSeconds(3);
    // Three survivors deal 10 damage each, which equals the 30 hit points of the base and wins the
    // fight.
    expect([wall.active, world.allHurt, reportedResults]).toEqual([false, 30, [true]]);
    Notifier.removeListener(ListenID.Fight_End, onEnd, reportedResults);
  });

  it('the fight is lost when an enemy reaches the height of the launcher', async () => {
    // One unit above the launcher's height of -620 is still harmless; reaching exactly -620 loses
    // the fight.
    await addEnemy(0, -619);
    await game.runSeconds(0.1);
    expect(world.isLost).toBe(false);
    await addEnemy(0, -620);
    await game.runSeconds(0.1);
    expect(world.isLost).toBe(true);
  });
});
