/*
 * Puts each buff row whose class can be found on a hero of its own, sends these heroes the events
 * that buffs react to, and then clears the buffs. The heroes of one run share a world and a single
 * enemy, so the rows of a whole table are tested at once. Afterwards no buff and no effect node
 * may remain, and the heroes must still be alive, with one exception. The mode has to be set
 * before the fight starts.
 */
import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { findClass } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { CampType } from '#game/module/fight/entity/CampType';
import { Role } from '#game/module/fight/entity/Role';
import { FightModel } from '#game/module/fight/FightModel';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { addFighter, endFight, fightStage, startFight } from './fightStage';

/**
 * The stage has to exist before the tests run, and one stage serves the whole module.
 */
const stage = await fightStage();
afterAll(() => stage.end());

// `cutMode` belongs to a singleton, so without the reset the mode would carry over into whatever
// runs next.
afterEach(() => {
  endFight();
  FightModel.getInstance().cutMode = Game.Mode.NONE;
});

/**
 * Creates a row for a buff class that the tables don't use. `otherColumns` contains the values that the class needs.
 */
const createRow = (className: string, more: Partial<BuffRow> = {}): BuffRow => ({
  id: 990000,
  name: className,
  rarity: 1,
  type: 1,
  time: 3,
  attr: [-1],
  value: [[0]],
  className,
  ...more,
});
/**
 * Allows up to three stacks.
 */
const stackingColumns = { isOverlay: 3 };

const unusedClassRows = [
  createRow('Buff_Excute'),
  createRow('Buff_OnTime', { otherValue: [0.2], ...stackingColumns }),
  createRow('Buff_OnSpawnHurt', stackingColumns),
  createRow('Buff_OnVampirism', stackingColumns),
  createRow('Buff_CurrencyReward', { value: [[5]], otherValue: [2] }),
  createRow('Buff_OnBehit', { ...stackingColumns, attr: [Attribute.useSkill], value: [[10000, 20, 1]] }),
  createRow('Buff_OnKill'),
  createRow('Buff_OnKillLayout', stackingColumns),
  createRow('Buff_HPLink', { otherValue: [2], attr: [Attribute.addObjectBuff], value: [[9994]] }),
  createRow('Buff_HPLinkOnce', { otherValue: [2], attr: [Attribute.addObjectBuff], value: [[9994]] }),
  createRow('Buff_ContinuousRecovery', { attr: [Attribute.recover], value: [[-0.1]] }),
  createRow('Buff_EntityDead', { attr: [Attribute.areaDam], value: [[1]], effectArea: 300, object: 1 }),
  createRow('Buff_VicinityHurt', { attr: [Attribute.buffDam], value: [[1]], effectArea: 300, object: 1 }),
  createRow('Buff_Halo', { attr: [Attribute.movespeed], value: [[0.2]], object: 3 }),
  createRow('Buff_Hurt', {
    attr: [Attribute.buffDam],
    value: [[1]],
    res: ['bones/skill/fx_invincible', '2'],
  }),
  createRow('Buff_OnUseSkillHurt', { attr: [Attribute.buffDam], value: [[0.1]] }),
  createRow('Buff_SubSkill', { attr: [Attribute.buffSubSkill], value: [[10220, 1, 1]] }),
  createRow('Buff_AtkFocus', stackingColumns),
  createRow('Buff_AdrenalTechnology', { attr: [Attribute.damadd], value: [[0.5]], otherValue: [1] }),
  createRow('Buff_OnSkillUseUnload'),
  createRow('Buff_ReboundDam', { attr: [Attribute.ReboundDamVal], value: [[5]], otherValue: [1] }),
  createRow('Buff_HitBack', { attr: [Attribute.repeled], value: [[100]] }),
  createRow('Buff_OnLifeVal', { otherValue: [0.5] }),
  createRow('Buff_OnSpawnHurtAddArmor', { attr: [Attribute.shieldval], value: [[5]] }),
  createRow('Buff_OnBehitAddArmor', { attr: [Attribute.shieldval], value: [[5]] }),
  createRow('Buff_RestoreArmor', { attr: [Attribute.shieldval], value: [[5]] }),
  createRow('Buff_OnSkill', stackingColumns),
  createRow('Buff_Vampire', { attr: [Attribute.vampireEffect], value: [[0.5]] }),
  createRow('Buff_ResistDamage', { ...stackingColumns, attr: [Attribute.resistDam], value: [[1]] }),
  createRow('Buff_SetSlash', { res: ['bones/skill/fx_invincible', '2'] }),
  createRow('Buff_OnRoundState'),
];

/**
 * A row without a class name counts as `Buff_Default`. Rows whose class can't be found are left
 * out of the test instead of failing it.
 */
const hasClass = ({ className = 'Buff_Default' }: BuffRow): boolean => !!findClass(className);

// The rows come from functions, so the tables are read when a test runs and not while the tests
// are being declared.
describe.each<[string, Game.Mode, () => Readonly<BuffRow>[]]>([
  ['all modes', Game.Mode.CHAINS, () => Cfg.Buff.getArray()],
  ['the guarding mode', Game.Mode.GUARDINGMID, () => Cfg.MiniGameBuff.getArray()],
  ["classes that the tables don't use", Game.Mode.CHAINS, () => unusedClassRows],
])('buffs of %s', (_name, mode, rows) => {
  it('react to all events of a hero, and leave nothing behind when they are removed', async () => {
    FightModel.getInstance().cutMode = mode;
    const world = startFight();
    // This one enemy is hit by each hero in each of the three rounds, so it gets a thousand times
    // the health of a hero.
    const enemy = addFighter(world, { at: { x: 100, y: 0 }, attributes: { hp: 1e9 } });
    const held = rows()
      .filter(hasClass)
      .map((row) => {
        const hero = addFighter(world, { type: Role, camp: CampType.One, attributes: { hp: 1e6 } });
        // While a row is added, its own hero is the main role. After the loop, the last hero keeps
        // that position.
        world.mainRole = hero;
        // The hero gets a skill before the buff, so that buffs that act on skills find one when
        // they are added.
        hero.addSkill(ModeCfg.Skill.getArray()[0].id);
        // The enemy is the caster, so a buff that refers to its caster gets a fighter other than
        // the hero.
        hero.addBuffByData(row)!.setCaster(enemy);
        return { row, hero };
      });
    // Three rounds of 0.5 seconds take 1.5 seconds. With the 0.3 seconds after the death event,
    // that makes 1.8, so the default `time: 3` of `createRow` hasn't run out when `clearBuff` is
    // called.
    for (let time = 0; time < 3; time++) {
      for (const { hero } of held) {
        enemy.behit(hero.getHurt());
        // The event is sent straight to the node, without a call of the hero's `behit`. The hurt
        // is set to a base damage of 1 and names the enemy as its owner.
        hero.node.emit(ListenID.Fight_BeHit, enemy.getHurt().set({ baseVal: 1, owner: enemy }));
        hero.node.emit(ListenID.Fight_Kill);
      }
      Notifier.send(ListenID.Fight_RoundState);
      await stage.seconds(0.5);
    }
    // Only the event is sent here. This code doesn't lower the hero's health, which is why
    // `isAlive` can still be expected to be true below.
    for (const { hero } of held) hero.node.emit(ListenID.Fight_Dead);
    await stage.seconds(0.3);
    for (const { hero } of held) hero.buffMgr!.clearBuff();
    // Gives effects that are removed with a delay time to disappear before the nodes are counted.
    await stage.seconds(0.3);

    // The ID and class of the row are part of the result, so a failed comparison shows which buff
    // left something behind. Effects are listed by node name for the same reason.
    const left = held.map(({ row, hero }) => ({
      row: [row.id, row.className],
      buffs: hero.buffMgr!.bufflist.length,
      effects: [...hero.topEffectBox!.children, ...hero.botEffectBox!.children].map(({ name }) => name),
      isAlive: hero.curHp > 0,
    }));
    // `Buff_SetSlash` is the exception: its hero is expected to be dead at the end.
    const none = held.map(({ row }) => ({
      row: [row.id, row.className],
      buffs: 0,
      effects: [],
      isAlive: row.className !== 'Buff_SetSlash',
    }));
    expect(left).toEqual(none);
  });
});
