import { BuffKind, type BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { skillOf } from '../equipment';
import { standNames } from '../skills';
import { RETURNS } from '../weapons';
import { buff, mark } from './buff';

const speed = (
  id: number,
  name: string,
  amount: number,
  time: number,
  more: Partial<BuffRow> = {},
): BuffRow => buff({ id, name, time, attr: [Attribute.movespeed], value: [[amount]], ...more });

const invincible = { attr: [Attribute.invincible], value: [[0]] };
const shield: Partial<BuffRow> = { ...invincible, res: ['bones/skill/fx_invincible', '1'] };

/** The hero becomes another fighter. */
const becomes = (id: number, name: string, desc: string, role: number): BuffRow =>
  buff({
    id,
    name,
    desc,
    icon: `img/icon/r${role}`,
    className: 'Buff_ReplaceRole',
    attr: [Attribute.replaceRole],
    value: [[role]],
  });

const weapon = (id: number, name: string, desc: string, equipment: number): BuffRow =>
  buff({
    id,
    name,
    desc,
    icon: `img/icon/r${equipment}`,
    attr: [Attribute.addSkill],
    value: [[skillOf(equipment)]],
  });

/** Falls from a dragon, and fights beside whoever catches it. */
const ally = (id: number, name: string, more: Partial<BuffRow>): BuffRow =>
  buff({ id, name, desc: `${name}助战`, rarity: 3, ...more });
const helper = (id: number, name: string, role: number): BuffRow =>
  ally(id, name, { icon: `img/icon/r${role}`, className: 'Buff_AddRole', value: [[role]] });
const stand = (id: number, skill: number): BuffRow =>
  ally(id, standNames[skill]!, { icon: `img/icon/b${skill}`, attr: [Attribute.addSkill], value: [[skill]] });

const blessing = (id: number, desc: string, amount: number): BuffRow =>
  buff({
    id,
    name: '恶魔祝福',
    desc,
    icon: 'img/icon/b20003',
    rarity: 4,
    attr: [Attribute.skilldam],
    value: [[amount]],
  });

/** Effects of the fights that code hands out by id. */
export const effects: BuffRow[] = [
  speed(1001, 'slow', -0.3, 3, { className: 'Buff_Effect', type: BuffKind.Debuff }),
  speed(9992, 'heavy slow', -0.8, 2, { type: BuffKind.Debuff }),
  speed(9993, 'sprint', 4, 4.5),
  // Every dragon rushes in before it settles down to crawl.
  speed(9999, 'rush in', 2, 5.5),

  mark(RETURNS, 'boomerangs come back', { attr: [Attribute.isBoomerang], value: [[1]] }),

  mark(9991, 'invincible', shield),
  mark(9994, 'invincible for a while', { ...shield, time: 5 }),
  mark(9996, 'appearing', { ...invincible, time: 1 }),
  mark(9997, 'hidden', { ...invincible, time: 1 }),

  becomes(1039, '弓手', '连环快箭，箭无虚发', 30307),
  becomes(1041, '枪手', '左右开弓，火力全开', 30308),
  becomes(1043, '法师', '魔法弹连穿三节', 30309),
  weapon(1049, '匕首', '飞快甩出两把匕首，专扎第一个靠近的敌人。', 1000),
  weapon(1050, '冰冻枪', '射速极快，冰渣子喷个不停。', 1005),
  weapon(1051, '激光枪', '光速开火，专治皮厚。', 1012),

  helper(1060, '炮台', 30400),
  helper(1061, '弓手', 30307),
  helper(1062, '枪手', 30308),
  helper(1063, '法师', 30309),
  stand(1064, 9060),
  stand(1065, 9040),
  stand(1066, 9100),
  stand(1067, 91600),

  blessing(20003, '伤害+300%', 3),
  blessing(20007, '伤害+400%', 4),

  // [how many, of which monster]
  mark(6660, 'summons stones', { value: [[6, 30283]], time: 1 }),
  // They have the hit points of who called them: a hero must be able to break them.
  mark(9063, 'stone', { attr: [Attribute.hp], value: [[-0.99]] }),
];
