/*
 * Runs the player's hero and its pets in a real game instance and checks movement, experience,
 * defeat, revival, change of role and ownership of pets. Before a test, a new fight with a level 1
 * hero is set up and listeners begin to copy selected notifications into recordedEvents;
 * afterwards the listeners are removed before the fight is destroyed. Tests advance the game by
 * seconds or frames and then compare the state of the entities with the recorded notifications,
 * including their order.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Node, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import { Gun } from '#game/module/fight/entity/Gun';
import type { Pet } from '#game/module/fight/entity/Pet';
import { Role } from '#game/module/fight/entity/Role';
import { SkillModel } from '#game/module/fight/skill/SkillModel';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';
import { addHero } from './monsterFixtures';

const game = await createGameForFights();
afterAll(() => game.end());

const HERO_ID = 30300;
const SECOND_HERO_ID = 30301;
const { Type } = State;
const RECORDED_EVENT_IDS = [
  ListenID.Fight_ExpUpdate,
  ListenID.Fight_LevelUp,
  ListenID.Fight_OpenReliveView,
  ListenID.Fight_End,
  ListenID.Fight_PetDead,
] as const;
let world: FightWorld;
let hero: Role;
let recordedEvents: unknown[][];
/**
 * The recorders are created once, so the same function objects are available when the listeners
 * are removed. They read recordedEvents at the time of the call, which lets beforeEach replace the
 * array. A record starts with the event's name, followed by its arguments.
 */
const eventRecorders = RECORDED_EVENT_IDS.map(
  (id) =>
    (...args: unknown[]) =>
      recordedEvents.push([ListenID[id], ...args]),
);

const setRecording = (isOn: boolean) => {
  for (const [i, id] of RECORDED_EVENT_IDS.entries())
    Notifier.changeListener(isOn, id, eventRecorders[i], eventRecorders);
};

beforeEach(() => {
  world = startFight();
  hero = addHero(world);
  hero.setRole({ heroid: HERO_ID, level: 1 });
  recordedEvents = [];
  // Recording starts after the hero has been set up, so notifications sent during the setup don't
  // appear in the expected lists.
  setRecording(true);
});
afterEach(() => {
  setRecording(false);
  destroyFight();
});

/**
 * Returns the result of behit, which is undefined if the hero is already dead.
 */
const killHero = () => hero.behit(hero.getHurt().set({ baseVal: 1e6, owner: null }));

describe('the hero', () => {
  it('runs at full speed in the direction of the joystick, and faces that way', async () => {
    hero.property!.set({ speed: 200 });
    hero.updateProperty();
    Notifier.send(ListenID.Fight_onRoleMove, new Vec2(0.6, 0.8));
    await game.runSeconds(0.5);
    // A speed of 200 for 0.5 seconds covers 100 units, which the direction (0.6, 0.8) splits into
    // 60 and 80. Facing right is a horDir of -1.
    expect([Math.round(hero.node.x), Math.round(hero.node.y), hero.horDir]).toEqual([60, 80, -1]);
    Notifier.send(ListenID.Fight_onRoleIdle);
    await game.runSeconds(0.5);
    expect([Math.round(hero.node.x), hero.cutStateTag]).toEqual([60, Type.IDLE]);
  });

  it('gains only whole experience points, and reports each new level separately', () => {
    // An extra of 0.5 turns 0.2 points into 0.3, and this fraction still raises the total from 1
    // to 2. The event carries the new total and the unrounded gain, and a level-up follows the
    // update that caused it.
    hero.addExp(1);
    hero.extraExp = 0.5;
    hero.addExp(0.2);
    hero.extraExp = 0;
    hero.addExp(98);
    hero.addExp(1);
    expect(recordedEvents).toEqual([
      ['Fight_ExpUpdate', 1, 1],
      ['Fight_ExpUpdate', 2, expect.closeTo(0.3)],
      ['Fight_LevelUp', 2],
      ['Fight_ExpUpdate', 100, 98],
      ['Fight_LevelUp', 3],
      ['Fight_ExpUpdate', 101, 1],
      ['Fight_LevelUp', 4],
    ]);
    // At level 58 even a huge gain doesn't raise the level any further.
    hero.level = 58;
    hero.addExp(1e6);
    expect(hero.level).toBe(58);
  });

  it('can be revived once, and loses the fight at the next defeat', async () => {
    expect(killHero()).toBeDefined();
    // The collider is switched off at once and a second hit has no result, but the notification
    // comes later, when the game has run on.
    expect([killHero(), hero.collider!.isActive, recordedEvents]).toEqual([undefined, false, []]);
    Notifier.send(ListenID.Fight_onRoleMove, new Vec2(1, 0));
    await game.runSeconds(1);
    // The joystick command sent after the defeat must not move the dead hero, so x is still 0.
    expect([recordedEvents, hero.node.x]).toEqual([[['Fight_OpenReliveView']], 0]);
    hero.relive();
    expect([hero.curHpProgress, hero.cutStateTag, hero.collider!.isActive]).toEqual([1, Type.IDLE, true]);
    killHero();
    await game.runSeconds(1);
    expect(recordedEvents).toEqual([['Fight_OpenReliveView'], ['Fight_End']]);
  });

  it('turns into another hero without changing the tables', () => {
    const first = hero.myData!.startSkill!;
    // The pool holds the start skill of the first hero and one other entry. The change of role
    // drops the first and appends the new start skill, which gives [1, next].
    const skillPool = { lvupPool: [first, 1] } as unknown as SkillModel['cutLevelSkill'];
    SkillModel.getInstance.cutLevelSkill = skillPool;
    hero.changeRole(SECOND_HERO_ID);
    const next = hero.myData!.startSkill!;
    expect([hero.myData!.id, hero.skillMgr!.skills.map(({ id }) => id)]).toEqual([SECOND_HERO_ID, [next]]);
    expect(SkillModel.getInstance.cutLevelSkill!.lvupPool).toEqual([1, next]);
    // The old pool array must stay as it was: changeRole has to assign a new array instead of
    // editing the one it was given.
    expect(skillPool!.lvupPool).toEqual([first, 1]);
    // The model is shared by all tests in this process, so the pool must not stay behind.
    SkillModel.getInstance.cutLevelSkill = undefined;
  });
});

describe('a pet', () => {
  const addPet = async (): Promise<Pet> => {
    const pet = world.createPet(SECOND_HERO_ID);
    await game.runFrames(3);
    return pet;
  };

  it('belongs to the hero until it dies, and its death is reported once', async () => {
    const pet = await addPet();
    await game.runSeconds(0.1);
    expect([hero.petList, pet.campType, pet.curHpProgress, pet.mySkeleton!.animation]).toEqual([
      [pet],
      hero.campType,
      1,
      'idle',
    ]);
    const hurt = hero.getHurt().set({ baseVal: 1e6, owner: null });
    pet.behit(hurt);
    // The second hit reaches a pet that is already dying and must not cause a second report.
    pet.behit(hurt);
    expect(recordedEvents).toEqual([]);
    await game.runSeconds(0.5);
    expect([recordedEvents, hero.petList, pet.node.parent]).toEqual([[['Fight_PetDead', pet]], [], null]);
  });

  it('can also be a gun, which always belongs to its current owner', () => {
    const gun = world._entityNode.addChild(new Node('gun')).addComponent(Gun);
    gun.init();
    gun.setGun(SECOND_HERO_ID, hero);
    const { hp } = Cfg.Role.find({ roleId: SECOND_HERO_ID, lv: 1 })!;
    expect([hero.petList, gun.curHp]).toEqual([[gun], hp]);
    const other = addFighter(world, { type: Role });
    // Assigning the parent moves the gun from one owner's petList to the other's, so it is never
    // listed twice.
    gun.parent = other;
    expect([hero.petList, other.petList]).toEqual([[], [gun]]);
  });
});
