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
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
afterAll(() => game.end());

afterEach(() => {
  destroyFight();
  FightModel.getInstance().cutMode = Game.Mode.NONE;
});

/**
 * Creates a row for a buff class that the tables don't use. `otherColumns` contains the values that the class needs.
 */
const createBuffRow = (className: string, otherColumns: Partial<BuffRow> = {}): BuffRow => ({
  id: 990000,
  name: className,
  rarity: 1,
  type: 1,
  time: 3,
  attr: [-1],
  value: [[0]],
  className,
  ...otherColumns,
});
const stackableBuffFields = { isOverlay: 3 };

const rowsForUnusedBuffClasses = [
  createBuffRow('Buff_Excute'),
  createBuffRow('Buff_OnTime', { otherValue: [0.2], ...stackableBuffFields }),
  createBuffRow('Buff_OnSpawnHurt', stackableBuffFields),
  createBuffRow('Buff_OnVampirism', stackableBuffFields),
  createBuffRow('Buff_CurrencyReward', { value: [[5]], otherValue: [2] }),
  createBuffRow('Buff_OnBehit', {
    ...stackableBuffFields,
    attr: [Attribute.useSkill],
    value: [[10000, 20, 1]],
  }),
  createBuffRow('Buff_OnKill'),
  createBuffRow('Buff_OnKillLayout', stackableBuffFields),
  createBuffRow('Buff_HPLink', { otherValue: [2], attr: [Attribute.addObjectBuff], value: [[9994]] }),
  createBuffRow('Buff_HPLinkOnce', { otherValue: [2], attr: [Attribute.addObjectBuff], value: [[9994]] }),
  createBuffRow('Buff_ContinuousRecovery', { attr: [Attribute.recover], value: [[-0.1]] }),
  createBuffRow('Buff_EntityDead', { attr: [Attribute.areaDam], value: [[1]], effectArea: 300, object: 1 }),
  createBuffRow('Buff_VicinityHurt', { attr: [Attribute.buffDam], value: [[1]], effectArea: 300, object: 1 }),
  createBuffRow('Buff_Halo', { attr: [Attribute.movespeed], value: [[0.2]], object: 3 }),
  createBuffRow('Buff_Hurt', {
    attr: [Attribute.buffDam],
    value: [[1]],
    res: ['bones/skill/fx_invincible', '2'],
  }),
  createBuffRow('Buff_OnUseSkillHurt', { attr: [Attribute.buffDam], value: [[0.1]] }),
  createBuffRow('Buff_SubSkill', { attr: [Attribute.buffSubSkill], value: [[10220, 1, 1]] }),
  createBuffRow('Buff_AtkFocus', stackableBuffFields),
  createBuffRow('Buff_AdrenalTechnology', { attr: [Attribute.damadd], value: [[0.5]], otherValue: [1] }),
  createBuffRow('Buff_OnSkillUseUnload'),
  createBuffRow('Buff_ReboundDam', { attr: [Attribute.ReboundDamVal], value: [[5]], otherValue: [1] }),
  createBuffRow('Buff_HitBack', { attr: [Attribute.repeled], value: [[100]] }),
  createBuffRow('Buff_OnLifeVal', { otherValue: [0.5] }),
  createBuffRow('Buff_OnSpawnHurtAddArmor', { attr: [Attribute.shieldval], value: [[5]] }),
  createBuffRow('Buff_OnBehitAddArmor', { attr: [Attribute.shieldval], value: [[5]] }),
  createBuffRow('Buff_RestoreArmor', { attr: [Attribute.shieldval], value: [[5]] }),
  createBuffRow('Buff_OnSkill', stackableBuffFields),
  createBuffRow('Buff_Vampire', { attr: [Attribute.vampireEffect], value: [[0.5]] }),
  createBuffRow('Buff_ResistDamage', { ...stackableBuffFields, attr: [Attribute.resistDam], value: [[1]] }),
  createBuffRow('Buff_SetSlash', { res: ['bones/skill/fx_invincible', '2'] }),
  createBuffRow('Buff_OnRoundState'),
];

const hasKnownBuffClass = ({ className = 'Buff_Default' }: BuffRow): boolean => !!findClass(className);

describe.each<[string, Game.Mode, () => Readonly<BuffRow>[]]>([
  ['all modes', Game.Mode.CHAINS, () => Cfg.Buff.getArray()],
  ['the guarding mode', Game.Mode.GUARDINGMID, () => Cfg.MiniGameBuff.getArray()],
  ["classes that the tables don't use", Game.Mode.CHAINS, () => rowsForUnusedBuffClasses],
])('buffs of %s', (_name, mode, rows) => {
  it('react to all events of a hero, and leave nothing behind when they are removed', async () => {
    FightModel.getInstance().cutMode = mode;
    const world = startFight();
    const enemy = addFighter(world, { position: { x: 100, y: 0 }, attributes: { hp: 1e9 } });
    const heroesWithBuffs = rows()
      .filter(hasKnownBuffClass)
      .map((row) => {
        const hero = addFighter(world, { type: Role, camp: CampType.One, attributes: { hp: 1e6 } });
        world.mainRole = hero;
        hero.addSkill(ModeCfg.Skill.getArray()[0].id);
        hero.addBuffByData(row)!.setCaster(enemy);
        return { row, hero };
      });
    for (let round = 0; round < 3; round++) {
      for (const { hero } of heroesWithBuffs) {
        enemy.behit(hero.getHurt());
        hero.node.emit(ListenID.Fight_BeHit, enemy.getHurt().set({ baseVal: 1, owner: enemy }));
        hero.node.emit(ListenID.Fight_Kill);
      }
      Notifier.send(ListenID.Fight_RoundState);
      await game.runSeconds(0.5);
    }
    for (const { hero } of heroesWithBuffs) hero.node.emit(ListenID.Fight_Dead);
    await game.runSeconds(0.3);
    for (const { hero } of heroesWithBuffs) hero.buffMgr!.clearBuff();
    await game.runSeconds(0.3);

    const actualState = heroesWithBuffs.map(({ row, hero }) => ({
      row: [row.id, row.className],
      buffs: hero.buffMgr!.bufflist.length,
      effects: [...hero.topEffectBox!.children, ...hero.botEffectBox!.children].map(({ name }) => name),
      isAlive: hero.curHp > 0,
    }));
    const expectedState = heroesWithBuffs.map(({ row }) => ({
      row: [row.id, row.className],
      buffs: 0,
      effects: [],
      isAlive: row.className !== 'Buff_SetSlash',
    }));
    expect(actualState).toEqual(expectedState);
  });
});
