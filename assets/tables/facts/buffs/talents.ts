import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { createBuffRow } from './buff';

/** Creates a talent of a lobby hero. Most talents affect the backpack battle. */
const createTalent = (id: number, name: string, desc: string, more: Partial<BuffRow> = {}): BuffRow =>
  createBuffRow({ id, name, desc, icon: `img/icon/b${id}`, ...more });

export const talentBuffRows: BuffRow[] = [
  createTalent(3000, '有备而来', '开局额外获得一把2级匕首', { value: [[2]] }),
  createTalent(3001, '识货', '更容易刷出2级装备', { value: [[10]] }),
  createTalent(3002, '多多益善', '每次整理背包时多刷出1件装备'),
  createTalent(3003, '巧手', '合成时有10%概率多升1级', { weight: 0.1 }),
  createTalent(3004, '强壮', '全局生命+30%', { attr: [Attribute.hp], value: [[0.3]] }),

  createTalent(3020, '暗袋', '开局解锁暂存格'),
  createTalent(3021, '袖里乾坤', '暂存格中的装备也会参加战斗'),
  createTalent(3022, '偷偷打磨', '每次整理背包时，暂存的装备有20%概率升级', { weight: 0.2 }),
  createTalent(3023, '秘密武器', '暂存格中的装备伤害+160%', { value: [[3]] }),
  createTalent(3024, '狠角色', '伤害+30%', { attr: [Attribute.skilldam], value: [[0.3]] }),

  createTalent(3040, '好运开场', '战斗开始时获得一次属性选择'),
  createTalent(3041, '再来一次', '免费刷新一次属性'),
  createTalent(3042, '选择困难', '选择属性时多1个选项'),
  createTalent(3043, '欧皇', '首次选择属性时更容易出现稀有属性', { value: [[50]] }),
  createTalent(3044, '手速', '冷却时间-10%', { attr: [Attribute.cd], value: [[-0.1]] }),
];
