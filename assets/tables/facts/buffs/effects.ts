import { type BuffRow, BuffType } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { getEquipmentSkillId } from '../equipment';
import { mountedWeaponNamesBySkillId } from '../skills';
import { BOOMERANG_BUFF_ID } from '../weapons';
import { createBuffRow, createNamedBuffRow } from './buff';

const createSpeedBuffRow = (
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
const createTransformationBuffRow = (id: number, name: string, desc: string, role: number): BuffRow =>
  createBuffRow({
    id,
    name,
    desc,
    icon: `img/icon/r${role}`,
    className: 'Buff_ReplaceRole',
    attr: [Attribute.replaceRole],
    value: [[role]],
  });

const createWeaponBuffRow = (id: number, name: string, desc: string, equipment: number): BuffRow =>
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
const createAllyBuffRow = (id: number, name: string, more: Partial<BuffRow>): BuffRow =>
  createBuffRow({ id, name, desc: `${name}助战`, rarity: 3, ...more });
const createHelperHeroBuffRow = (id: number, name: string, role: number): BuffRow =>
  createAllyBuffRow(id, name, { icon: `img/icon/r${role}`, className: 'Buff_AddRole', value: [[role]] });
const createMountedWeaponBuffRow = (id: number, skill: number): BuffRow =>
  createAllyBuffRow(id, mountedWeaponNamesBySkillId[skill]!, {
    icon: `img/icon/b${skill}`,
    attr: [Attribute.addSkill],
    value: [[skill]],
  });

const createBlessingBuffRow = (id: number, desc: string, amount: number): BuffRow =>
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
  createSpeedBuffRow(1001, 'slow', -0.3, 3, { className: 'Buff_Effect', type: BuffType.Debuff }),
  createSpeedBuffRow(9992, 'heavy slow', -0.8, 2, { type: BuffType.Debuff }),
  createSpeedBuffRow(9993, 'sprint', 4, 4.5),
  // Every dragon enters the field at high speed before it starts to crawl.
  createSpeedBuffRow(9999, 'rush in', 2, 5.5),

  createNamedBuffRow(BOOMERANG_BUFF_ID, 'boomerangs come back', {
    attr: [Attribute.isBoomerang],
    value: [[1]],
  }),

  createNamedBuffRow(9991, 'invincible', shieldBuffDefaults),
  createNamedBuffRow(9994, 'invincible for a while', { ...shieldBuffDefaults, time: 5 }),
  createNamedBuffRow(9996, 'appearing', invincibilityBuffDefaults),
  createNamedBuffRow(9997, 'hidden', invincibilityBuffDefaults),

  createTransformationBuffRow(1039, '弓手', '连环快箭，箭无虚发', 30307),
  createTransformationBuffRow(1041, '枪手', '左右开弓，火力全开', 30308),
  createTransformationBuffRow(1043, '法师', '魔法弹连穿三节', 30309),
  createWeaponBuffRow(1049, '匕首', '飞快甩出两把匕首，专扎第一个靠近的敌人。', 1000),
  createWeaponBuffRow(1050, '冰冻枪', '射速极快，冰渣子喷个不停。', 1005),
  createWeaponBuffRow(1051, '激光枪', '光速开火，专治皮厚。', 1012),

  createHelperHeroBuffRow(1060, '炮台', 30400),
  createHelperHeroBuffRow(1061, '弓手', 30307),
  createHelperHeroBuffRow(1062, '枪手', 30308),
  createHelperHeroBuffRow(1063, '法师', 30309),
  createMountedWeaponBuffRow(1064, 9060),
  createMountedWeaponBuffRow(1065, 9040),
  createMountedWeaponBuffRow(1066, 9100),
  createMountedWeaponBuffRow(1067, 91600),

  createBlessingBuffRow(20003, '伤害+300%', 3),
  createBlessingBuffRow(20007, '伤害+400%', 4),

  // `value` contains the number of monsters to summon and their id.
  createNamedBuffRow(6660, 'summons stones', { value: [[6, 30283]], time: 1 }),
  // Stones inherit the hit points of their summoner. This buff removes almost all of them, so that a hero can break the
  // stones.
  createNamedBuffRow(9063, 'stone', { attr: [Attribute.hp], value: [[-0.99]] }),
];
