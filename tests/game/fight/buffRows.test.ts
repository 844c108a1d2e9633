import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { classByName } from '#engine';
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

const stage = await fightStage();
afterAll(() => stage.end());

afterEach(() => {
  endFight();
  FightModel.getInstance().cutMode = Game.Mode.NONE;
});

/** A class without a row in the tables, with figures that make it act. */
const own = (className: string, more: Partial<BuffRow> = {}): BuffRow => ({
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
const stacking = { isOverlay: 3 };

const ownRows = [
  own('Buff_Excute'),
  own('Buff_OnTime', { otherValue: [0.2], ...stacking }),
  own('Buff_OnSpawnHurt', stacking),
  own('Buff_OnVampirism', stacking),
  own('Buff_CurrencyReward', { value: [[5]], otherValue: [2] }),
  own('Buff_OnBehit', { ...stacking, attr: [Attribute.useSkill], value: [[10000, 20, 1]] }),
  own('Buff_OnKill'),
  own('Buff_OnKillLayout', stacking),
  own('Buff_HPLink', { otherValue: [2], attr: [Attribute.addObjectBuff], value: [[9994]] }),
  own('Buff_HPLinkOnce', { otherValue: [2], attr: [Attribute.addObjectBuff], value: [[9994]] }),
  own('Buff_ContinuousRecovery', { attr: [Attribute.recover], value: [[-0.1]] }),
  own('Buff_EntityDead', { attr: [Attribute.areaDam], value: [[1]], effectArea: 300, object: 1 }),
  own('Buff_VicinityHurt', { attr: [Attribute.buffDam], value: [[1]], effectArea: 300, object: 1 }),
  own('Buff_Halo', { attr: [Attribute.movespeed], value: [[0.2]], object: 3 }),
  own('Buff_Hurt', { attr: [Attribute.buffDam], value: [[1]], res: ['bones/skill/fx_invincible', '2'] }),
  own('Buff_OnUseSkillHurt', { attr: [Attribute.buffDam], value: [[0.1]] }),
  own('Buff_SubSkill', { attr: [Attribute.buffSubSkill], value: [[10220, 1, 1]] }),
  own('Buff_AtkFocus', stacking),
  own('Buff_AdrenalTechnology', { attr: [Attribute.damadd], value: [[0.5]], otherValue: [1] }),
  own('Buff_OnSkillUseUnload'),
  own('Buff_ReboundDam', { attr: [Attribute.ReboundDamVal], value: [[5]], otherValue: [1] }),
  own('Buff_HitBack', { attr: [Attribute.repeled], value: [[100]] }),
  own('Buff_OnLifeVal', { otherValue: [0.5] }),
  own('Buff_OnSpawnHurtAddArmor', { attr: [Attribute.shieldval], value: [[5]] }),
  own('Buff_OnBehitAddArmor', { attr: [Attribute.shieldval], value: [[5]] }),
  own('Buff_RestoreArmor', { attr: [Attribute.shieldval], value: [[5]] }),
  own('Buff_OnSkill', stacking),
  own('Buff_Vampire', { attr: [Attribute.vampireEffect], value: [[0.5]] }),
  own('Buff_ResistDamage', { ...stacking, attr: [Attribute.resistDam], value: [[1]] }),
  own('Buff_SetSlash', { res: ['bones/skill/fx_invincible', '2'] }),
  own('Buff_OnRoundState'),
];

const isBuilt = ({ className = 'Buff_Default' }: BuffRow): boolean => !!classByName(className);

describe.each<[string, Game.Mode, () => Readonly<BuffRow>[]]>([
  ['all modes', Game.Mode.CHAINS, () => Cfg.Buff.getArray()],
  ['the guarding mode', Game.Mode.GUARDINGMID, () => Cfg.MiniGameBuff.getArray()],
  ['classes without one', Game.Mode.CHAINS, () => ownRows],
])('rows of %s', (_name, mode, rows) => {
  it('act on whatever happens to a hero, and leave without a trace', async () => {
    FightModel.getInstance().cutMode = mode;
    const world = startFight();
    const enemy = addFighter(world, { at: { x: 100, y: 0 }, attributes: { hp: 1e9 } });
    const held = rows()
      .filter(isBuilt)
      .map((row) => {
        const hero = addFighter(world, { type: Role, camp: CampType.One, attributes: { hp: 1e6 } });
        world.mainRole = hero;
        hero.addSkill(ModeCfg.Skill.getArray()[0].id);
        hero.addBuffByData(row)!.setCaster(enemy);
        return { row, hero };
      });
    for (let time = 0; time < 3; time++) {
      for (const { hero } of held) {
        enemy.behit(hero.getHurt());
        hero.node.emit(ListenID.Fight_BeHit, enemy.getHurt().set({ baseVal: 1, owner: enemy }));
        hero.node.emit(ListenID.Fight_Kill);
      }
      Notifier.send(ListenID.Fight_RoundState);
      await stage.seconds(0.5);
    }
    for (const { hero } of held) hero.node.emit(ListenID.Fight_Dead);
    await stage.seconds(0.3);
    for (const { hero } of held) hero.buffMgr!.clearBuff();
    await stage.seconds(0.3);

    const left = held.map(({ row, hero }) => ({
      row: [row.id, row.className],
      buffs: hero.buffMgr!.bufflist.length,
      effects: [...hero.topEffectBox!.children, ...hero.botEffectBox!.children].map(({ name }) => name),
      isAlive: hero.curHp > 0,
    }));
    const none = held.map(({ row }) => ({
      row: [row.id, row.className],
      buffs: 0,
      effects: [],
      isAlive: row.className !== 'Buff_SetSlash',
    }));
    expect(left).toEqual(none);
  });
});
