import { type BuffRow, BuffType } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { getSkillId } from '../equipment';
import { standNames } from '../skills';
import { RETURNING_BUFF } from '../weapons';
import { buff, createMark } from './buff';

const speed = (
  id: number,
  name: string,
  amount: number,
  time: number,
  more: Partial<BuffRow> = {},
): BuffRow => buff({ id, name, time, attr: [Attribute.movespeed], value: [[amount]], ...more });

const invincible = { attr: [Attribute.invincible], value: [[0]] };
const shieldEffect: Partial<BuffRow> = { ...invincible, res: ['bones/skill/fx_invincible', '1'] };

/** Creates a buff that turns the hero into another fighter. */
const createTransformation = (id: number, name: string, desc: string, role: number): BuffRow =>
  buff({
    id,
    name,
    desc,
    icon: `img/icon/r${role}`,
    className: 'Buff_ReplaceRole',
    attr: [Attribute.replaceRole],
    value: [[role]],
  });

const createWeaponBuff = (id: number, name: string, desc: string, equipment: number): BuffRow =>
  buff({
    id,
    name,
    desc,
    icon: `img/icon/r${equipment}`,
    attr: [Attribute.addSkill],
    value: [[getSkillId(equipment)]],
  });

/** Creates a buff that adds an ally. Dragons drop this buff. The ally fights beside the hero who catches it. */
const createAllyBuff = (id: number, name: string, more: Partial<BuffRow>): BuffRow =>
  buff({ id, name, desc: `${name}助战`, rarity: 3, ...more });
const createHelperBuff = (id: number, name: string, role: number): BuffRow =>
  createAllyBuff(id, name, { icon: `img/icon/r${role}`, className: 'Buff_AddRole', value: [[role]] });
const createStandBuff = (id: number, skill: number): BuffRow =>
  createAllyBuff(id, standNames[skill]!, {
    icon: `img/icon/b${skill}`,
    attr: [Attribute.addSkill],
    value: [[skill]],
  });

const createBlessing = (id: number, desc: string, amount: number): BuffRow =>
  buff({
    id,
    name: '恶魔祝福',
    desc,
    icon: 'img/icon/b20003',
    rarity: 4,
    attr: [Attribute.skilldam],
    value: [[amount]],
  });

/** Effects that the fight code applies by id. */
export const effects: BuffRow[] = [
  speed(1001, 'slow', -0.3, 3, { className: 'Buff_Effect', type: BuffType.Debuff }),
  speed(9992, 'heavy slow', -0.8, 2, { type: BuffType.Debuff }),
  speed(9993, 'sprint', 4, 4.5),
  // Every dragon enters the field at high speed before it starts to crawl.
  speed(9999, 'rush in', 2, 5.5),

  createMark(RETURNING_BUFF, 'boomerangs come back', { attr: [Attribute.isBoomerang], value: [[1]] }),

  createMark(9991, 'invincible', shieldEffect),
  createMark(9994, 'invincible for a while', { ...shieldEffect, time: 5 }),
  createMark(9996, 'appearing', { ...invincible, time: 1 }),
  createMark(9997, 'hidden', { ...invincible, time: 1 }),

  createTransformation(1039, '弓手', '连环快箭，箭无虚发', 30307),
  createTransformation(1041, '枪手', '左右开弓，火力全开', 30308),
  createTransformation(1043, '法师', '魔法弹连穿三节', 30309),
  createWeaponBuff(1049, '匕首', '飞快甩出两把匕首，专扎第一个靠近的敌人。', 1000),
  createWeaponBuff(1050, '冰冻枪', '射速极快，冰渣子喷个不停。', 1005),
  createWeaponBuff(1051, '激光枪', '光速开火，专治皮厚。', 1012),

  createHelperBuff(1060, '炮台', 30400),
  createHelperBuff(1061, '弓手', 30307),
  createHelperBuff(1062, '枪手', 30308),
  createHelperBuff(1063, '法师', 30309),
  createStandBuff(1064, 9060),
  createStandBuff(1065, 9040),
  createStandBuff(1066, 9100),
  createStandBuff(1067, 91600),

  createBlessing(20003, '伤害+300%', 3),
  createBlessing(20007, '伤害+400%', 4),

  // [number of monsters, monster id]
  createMark(6660, 'summons stones', { value: [[6, 30283]], time: 1 }),
  // Stones inherit the hit points of their summoner. This buff removes almost all of them, so that a hero can break the
  // stones.
  createMark(9063, 'stone', { attr: [Attribute.hp], value: [[-0.99]] }),
];
