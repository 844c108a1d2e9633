import { type BuffRow, BuffType } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { getEquipmentSkillId } from '../equipment';
import { mountedWeaponNames } from '../skills';
import { BOOMERANG_BUFF_ID } from '../weapons';
import { createBuffRow, createNamedBuff } from './buff';

const createSpeedBuff = (
  id: number,
  name: string,
  amount: number,
  time: number,
  more: Partial<BuffRow> = {},
): BuffRow => createBuffRow({ id, name, time, attr: [Attribute.movespeed], value: [[amount]], ...more });

const invincibilityBuffDefaults = { attr: [Attribute.invincible], value: [[0]] };
const shieldBuffDefaults: Partial<BuffRow> = {
  ...invincibilityBuffDefaults,
  res: ['bones/skill/fx_invincible', '1'],
};

/** Creates a buff that turns the hero into another fighter. */
const createTransformationBuff = (id: number, name: string, desc: string, role: number): BuffRow =>
  createBuffRow({
    id,
    name,
    desc,
    icon: `img/icon/r${role}`,
    className: 'Buff_ReplaceRole',
    attr: [Attribute.replaceRole],
    value: [[role]],
  });

const createWeaponBuff = (id: number, name: string, desc: string, equipment: number): BuffRow =>
  createBuffRow({
    id,
    name,
    desc,
    icon: `img/icon/r${equipment}`,
    attr: [Attribute.addSkill],
    value: [[getEquipmentSkillId(equipment)]],
  });

/**
 * Creates a buff that adds an ally beside the hero. Dragons drop such buffs, and the hero gets a buff by catching it.
 */
const createAllyBuff = (id: number, name: string, more: Partial<BuffRow>): BuffRow =>
  createBuffRow({ id, name, desc: `${name}助战`, rarity: 3, ...more });
const createHelperHeroBuff = (id: number, name: string, role: number): BuffRow =>
  createAllyBuff(id, name, { icon: `img/icon/r${role}`, className: 'Buff_AddRole', value: [[role]] });
const createMountedWeaponBuff = (id: number, skill: number): BuffRow =>
  createAllyBuff(id, mountedWeaponNames[skill]!, {
    icon: `img/icon/b${skill}`,
    attr: [Attribute.addSkill],
    value: [[skill]],
  });

const createBlessingBuff = (id: number, desc: string, amount: number): BuffRow =>
  createBuffRow({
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
  createSpeedBuff(1001, 'slow', -0.3, 3, { className: 'Buff_Effect', type: BuffType.Debuff }),
  createSpeedBuff(9992, 'heavy slow', -0.8, 2, { type: BuffType.Debuff }),
  createSpeedBuff(9993, 'sprint', 4, 4.5),
  // Every dragon enters the field at high speed before it starts to crawl.
  createSpeedBuff(9999, 'rush in', 2, 5.5),

  createNamedBuff(BOOMERANG_BUFF_ID, 'boomerangs come back', {
    attr: [Attribute.isBoomerang],
    value: [[1]],
  }),

  createNamedBuff(9991, 'invincible', shieldBuffDefaults),
  createNamedBuff(9994, 'invincible for a while', { ...shieldBuffDefaults, time: 5 }),
  createNamedBuff(9996, 'appearing', { ...invincibilityBuffDefaults, time: 1 }),
  createNamedBuff(9997, 'hidden', { ...invincibilityBuffDefaults, time: 1 }),

  createTransformationBuff(1039, '弓手', '连环快箭，箭无虚发', 30307),
  createTransformationBuff(1041, '枪手', '左右开弓，火力全开', 30308),
  createTransformationBuff(1043, '法师', '魔法弹连穿三节', 30309),
  createWeaponBuff(1049, '匕首', '飞快甩出两把匕首，专扎第一个靠近的敌人。', 1000),
  createWeaponBuff(1050, '冰冻枪', '射速极快，冰渣子喷个不停。', 1005),
  createWeaponBuff(1051, '激光枪', '光速开火，专治皮厚。', 1012),

  createHelperHeroBuff(1060, '炮台', 30400),
  createHelperHeroBuff(1061, '弓手', 30307),
  createHelperHeroBuff(1062, '枪手', 30308),
  createHelperHeroBuff(1063, '法师', 30309),
  createMountedWeaponBuff(1064, 9060),
  createMountedWeaponBuff(1065, 9040),
  createMountedWeaponBuff(1066, 9100),
  createMountedWeaponBuff(1067, 91600),

  createBlessingBuff(20003, '伤害+300%', 3),
  createBlessingBuff(20007, '伤害+400%', 4),

  // `value` contains the number of monsters to summon and their id.
  createNamedBuff(6660, 'summons stones', { value: [[6, 30283]], time: 1 }),
  // Stones inherit the hit points of their summoner. This buff removes almost all of them, so that a hero can break the
  // stones.
  createNamedBuff(9063, 'stone', { attr: [Attribute.hp], value: [[-0.99]] }),
];
