import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { buff, mark } from './buff';

/** Picks by weight: merge row, weight, merge row, weight … */
const gemEachRound = [4002, 10, 4003, 10, 4020, 20];
const changesInto = [4, 10, 84, 10, 104, 10];

/** A piece carries up to four gems, and may bring the gift of one itself. */
const isOverlay = 5;
/** A gem that lifts the piece it is set into. */
const setGem = (id: number, attribute: Attribute, amount: number): BuffRow =>
  mark(id, 'set gem', { attr: [attribute], value: [[amount]], isOverlay });

/** Buffs of the backpack battle: code asks for them by id, most work by being there. */
export const backpackMarks: BuffRow[] = [
  mark(64, 'silver per wave', { attr: [Attribute.roundReward], value: [[30]] }),
  // Amounts, drawn by the weights beside them.
  mark(111, 'coin gem', { value: [[10, 20, 50]], otherValue: [70, 25, 5], isOverlay }),

  // Cards of the lane modes, and ground plans of the pack.
  buff({
    id: 4000,
    name: '伤害',
    desc: '伤害+50%',
    icon: 'img/icon/b1',
    isOverlay: 99,
    attr: [Attribute.skilldam],
    value: [[0.5]],
    otherValue: [2, 3, 4],
    trialObject: 1,
  }),
  buff({
    id: 4001,
    name: '攻速',
    desc: '冷却时间-10%',
    icon: 'img/icon/b4',
    rarity: 2,
    isOverlay: 5,
    attr: [Attribute.cd],
    value: [[-0.1]],
    weight: 0.5,
    trialObject: 1,
  }),
  buff({
    id: 4002,
    name: '弹道',
    desc: '弹道数量+1',
    icon: 'img/icon/b5',
    rarity: 3,
    isOverlay: 5,
    attr: [Attribute.barrageNum],
    value: [[1]],
    otherValue: [10],
    trialObject: 1,
  }),

  mark(8000, 'swallows equipment'),
  mark(50000, 'copied item'),
  mark(10500, 'ten more aura layers'),

  mark(15001, 'ring: damage', { attr: [Attribute.bagGridDam], value: [[0.2]] }),
  mark(15002, 'ring: crit damage', { attr: [Attribute.bagGridCritDam], value: [[0.5]] }),
  mark(150000, 'ring: crit rate', { attr: [Attribute.bagGridCritRate], value: [[0.1]] }),
  mark(150001, 'ring: a gem each round', {
    className: 'Buff_ToPackNewGem',
    weight: 0.3,
    otherValue: gemEachRound,
  }),
  mark(150002, 'ring: changes equipment', {
    className: 'Buff_MagicallyChangeEquip',
    weight: 0.5,
    otherValue: changesInto,
  }),

  setGem(50020, Attribute.skilldam, 0.3),
  setGem(50040, Attribute.cd, -0.1),
  setGem(50060, Attribute.skillCrit, 0.1),
  setGem(50080, Attribute.hp, 0.5),
  mark(118002, 'armour at wave start', { attr: [Attribute.addshieldper], value: [[0.2]] }),
];
