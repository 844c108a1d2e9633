import type { BuffRow } from '#game/config/BuffCfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { RoleId } from '#game/config/ids';
import { getEquipmentSkillId, getSupportSkillId } from '../equipment';
import { createBuffRow } from './buff';

/** Table columns for buffs that affect the hero of the backpack battle, but not his equipment. */
const heroOnlyBuffDefaults = { trialObject: 1 } as const;

type BackpackCard = Pick<BuffRow, 'id' | 'name'> & { desc: string } & Partial<BuffRow>;
const createBackpackCard = (row: BackpackCard): BuffRow =>
  createBuffRow({ icon: `img/icon/b${row.id}`, ...row });
const createDamageBonus = (share: number): Partial<BuffRow> => ({
  attr: [Attribute.skilldam],
  value: [[share]],
});

/**
 * Cards of the backpack battle whose effect depends on how the player arranges, fills or merges the items in the
 * backpack.
 */
export const backpackCards: BuffRow[] = [
  createBackpackCard({
    id: 3063,
    name: '满载而归',
    desc: '背包没有空格时，每波后30%概率升级一件装备',
    rarity: 3,
    weight: 0.3,
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 3080,
    name: '合成返现',
    desc: '每次合成获得与等级相同的银币',
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 3081,
    name: '利息',
    desc: '每波后获得持有银币的10%',
    rarity: 2,
    value: [[0.1]],
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 3082,
    name: '清仓',
    desc: '开战时卖掉背包外的物品换取银币',
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 30010,
    name: '好货',
    desc: '背包更容易刷出2级装备',
    icon: 'img/icon/b3001',
    rarity: 2,
    value: [[10]],
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 5000,
    name: '自学成才',
    desc: '每波后20%概率升级背包中一件装备',
    rarity: 3,
    weight: 0.2,
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 5120,
    name: '大钱袋',
    desc: '刷出的钱袋都是4级',
    rarity: 3,
    ...heroOnlyBuffDefaults,
  }),

  createBackpackCard({
    id: 3100,
    name: '有恃无恐',
    desc: '有护甲时，背包中的装备伤害+80%',
    rarity: 2,
    className: 'Buff_ShieldIncreasesDamage',
    ...createDamageBonus(0.8),
  }),
  createBackpackCard({
    id: 3101,
    name: '立刻升级',
    desc: '背包中一件装备立刻升级',
    rarity: 3,
    time: 0.2,
    className: 'Buff_EquipLvUp',
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 3102,
    name: '人多势众',
    desc: '背包中每件装备使伤害+8%',
    rarity: 2,
    className: 'Buff_M20EquipNumAtk',
    ...createDamageBonus(0.08),
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 3103,
    name: '术业专攻',
    desc: '背包中只有一种武器时，伤害+200%',
    rarity: 3,
    className: 'Buff_M20OnlyEquip',
    ...createDamageBonus(2),
  }),
  createBackpackCard({
    id: 3104,
    name: '蓄力一击',
    desc: '背包中的装备每第2次攻击伤害+150%',
    rarity: 2,
    className: 'Buff_NextSkillAdd',
    ...createDamageBonus(1.5),
  }),
  createBackpackCard({
    id: 3105,
    name: '严丝合缝',
    desc: '背包没有空格时，伤害+100%',
    rarity: 2,
    className: 'Buff_FullPack',
    ...createDamageBonus(1),
  }),
  createBackpackCard({
    id: 3106,
    name: '财大气粗',
    desc: '每持有50银币，背包中的装备伤害+15%',
    rarity: 3,
    className: 'Buff_SilverAddAtk',
    otherValue: [50],
    ...createDamageBonus(0.15),
  }),
  createBackpackCard({
    id: 3107,
    name: '越冻越狠',
    desc: '冰冻枪在背包中连续命中，每次伤害+6%，最多20层',
    rarity: 2,
    className: 'Buff_AtkAddLayer',
    isOverlay: 20,
    skillId: [getEquipmentSkillId(1005)],
    otherValue: [1.3],
    ...createDamageBonus(0.06),
  }),
  createBackpackCard({
    id: 3108,
    name: '刀刀见血',
    desc: '匕首在背包中连续命中，每次伤害+10%，最多20层',
    rarity: 2,
    className: 'Buff_AtkAddLayerCleanAll',
    isOverlay: 20,
    skillId: [getEquipmentSkillId(1000)],
    otherValue: [2],
    ...createDamageBonus(0.1),
  }),
  createBackpackCard({
    id: 3109,
    name: '戒指护主',
    desc: '背包中有戒指时，生命低于30%会恢复40%，每波1次',
    rarity: 4,
    className: 'Buff_OnBehit_Treat',
    // The 0 makes the buff work even if its owner doesn't have the skill, as is the case for the hero of the backpack
    // battle.
    skillId: [getSupportSkillId(RoleId.Ring), 0],
    attr: [Attribute.recover],
    value: [[0.4]],
    otherValue: [0.3],
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 3110,
    name: '疗伤戒指',
    desc: '受伤时30%概率由背包中的戒指连续治疗5次',
    rarity: 3,
    className: 'Buff_OnBehit_Treat_2',
    skillId: [getSupportSkillId(RoleId.Ring)],
    listenObject: 2,
    weight: 0.3,
  }),
  createBackpackCard({
    id: 3111,
    name: '越战越勇',
    desc: '每击败1个敌人，背包中的装备伤害+0.5%',
    rarity: 3,
    className: 'Buff_OnAllKill',
    isOverlay: 400,
    ...createDamageBonus(0.005),
  }),
  createBackpackCard({
    id: 3112,
    name: '刀阵',
    desc: '背包中每把武士刀使伤害+40%',
    rarity: 3,
    className: 'Buff_M20KatanaNum',
    skillId: [getEquipmentSkillId(RoleId.Katana)],
    ...createDamageBonus(0.4),
  }),
  createBackpackCard({
    id: 3113,
    name: '灵光一闪',
    desc: '背包中的装备攻击时25%概率伤害+200%',
    rarity: 2,
    className: 'Buff_NextSkill',
    weight: 0.25,
    ...createDamageBonus(2),
  }),

  // Special rules of the score challenge, from which the player can choose at the start of a run.
  createBackpackCard({
    id: 3060,
    name: '大背包',
    desc: '开局背包多2格，50%概率再多3格',
    rarity: 2,
    ...heroOnlyBuffDefaults,
    attr: [Attribute.addBuff],
    value: [[3061]],
  }),
  createBackpackCard({
    id: 3061,
    name: '超大背包',
    desc: '开局背包再多3格',
    rarity: 3,
    weight: 0.5,
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 4020,
    name: '磨损',
    desc: '每波后背包中一件装备降1级',
    rarity: 3,
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 4060,
    name: '尸潮',
    desc: '每波有30%概率敌人翻倍',
    rarity: 4,
    weight: 0.3,
    ...heroOnlyBuffDefaults,
  }),
  createBackpackCard({
    id: 3120,
    name: '疲惫',
    desc: '背包中的装备冷却更慢',
    attr: [Attribute.cd],
    value: [[0.15]],
  }),
  createBackpackCard({
    id: 3121,
    name: '生锈',
    desc: '背包中的装备伤害更低',
    rarity: 2,
    attr: [Attribute.skilldam],
    value: [[-0.3]],
  }),
];

/** Probability weights of the cards at a level-up. `highWeight` is used if the player has watched an ad. */
const backpackCardWeights: [card: number, weight: number, highWeight: number][] = [
  [3063, 10, 20],
  [3080, 16, 0],
  [3081, 16, 10],
  [3082, 12, 0],
  [30010, 16, 10],
  [5000, 10, 20],
  [5120, 8, 10],
  [3100, 20, 20],
  [3101, 16, 40],
  [3102, 20, 20],
  [3103, 10, 20],
  [3104, 20, 20],
  [3105, 20, 20],
  [3106, 12, 20],
  [3107, 20, 20],
  [3108, 20, 20],
  [3109, 10, 30],
  [3110, 10, 20],
  [3111, 12, 20],
  [3112, 20, 20],
  [3113, 20, 20],
];

export const backpackCardPool: WeightedIds = [
  backpackCardWeights.map(([id]) => id),
  backpackCardWeights.map(([, weight]) => weight),
];
export const backpackCardPoolAfterAd: WeightedIds = [
  backpackCardWeights.map(([id]) => id),
  backpackCardWeights.map(([, , highWeight]) => highWeight),
];

/** Cards that make the score challenge easier. `score` is added to the multiplier for the player's score. */
export const scoreChallengeBuffs: [id: number, weight: number, score: number][] = [
  [3060, 10, 0.2],
  [3081, 10, 0.3],
  [3104, 10, 0.2],
  [3106, 10, 0.3],
  [5000, 10, 0.1],
  [30010, 10, 0.2],
];
/** Cards that make the score challenge harder. `score` is added to the multiplier for the player's score. */
export const scoreChallengeDebuffs: [id: number, weight: number, score: number][] = [
  [3120, 20, 0.2],
  [3121, 20, 0.4],
  [4020, 10, 0.8],
  [4060, 10, 0.6],
];
