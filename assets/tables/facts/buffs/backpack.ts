import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { createBuffRow, createNamedBuffRow } from './buff';

/**
 * Gems that the ring can create, in the format gem id, weight, gem id, weight … In each round, one of them is picked at
 * random. The ids are from the table `EquipMergeLv`.
 */
const createdGemIdsAndWeights = [4002, 10, 4003, 10, 4020, 20];
/**
 * Equipment that the ring can create, in the format id, weight, id, weight … The ids are from the table `EquipMergeLv`.
 */
const createdEquipmentIdsAndWeights = [4, 10, 84, 10, 104, 10];

/**
 * Maximum number of stacks of a gem's effect. A piece of equipment can hold four gems, and some equipment has the same
 * effect even without a gem.
 */
const MAX_GEM_STACKS = 5;
/** Creates the effect that a gem has on the piece of equipment into which it is set. */
const createSocketedGemBuffRow = (id: number, attribute: Attribute, amount: number): BuffRow =>
  createNamedBuffRow(id, 'set gem', { attr: [attribute], value: [[amount]], isOverlay: MAX_GEM_STACKS });

/**
 * Buffs in the backpack battle. The game looks them up by id. For most of them, it only checks whether they are active.
 */
export const backpackBuffs: BuffRow[] = [
  createNamedBuffRow(64, 'silver per wave', { attr: [Attribute.roundReward], value: [[30]] }),
  // Amounts of silver, one of which is picked at random. `otherValue` contains their weights.
  createNamedBuffRow(111, 'coin gem', {
    value: [[10, 20, 50]],
    otherValue: [70, 25, 5],
    isOverlay: MAX_GEM_STACKS,
  }),

  // Buffs from the gates in Horde Defense. In the backpack battle, buffs with the same ids change the shape of the
  // backpack.
  createBuffRow({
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
  createBuffRow({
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
  createBuffRow({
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

  createNamedBuffRow(8000, 'swallows equipment'),
  createNamedBuffRow(50000, 'copied item'),
  createNamedBuffRow(10500, 'ten more aura layers'),

  createNamedBuffRow(15001, 'ring: damage', { attr: [Attribute.bagGridDam], value: [[0.2]] }),
  createNamedBuffRow(15002, 'ring: crit damage', { attr: [Attribute.bagGridCritDam], value: [[0.5]] }),
  createNamedBuffRow(150000, 'ring: crit rate', { attr: [Attribute.bagGridCritRate], value: [[0.1]] }),
  createNamedBuffRow(150001, 'ring: a gem each round', {
    className: 'Buff_ToPackNewGem',
    weight: 0.3,
    otherValue: createdGemIdsAndWeights,
  }),
  createNamedBuffRow(150002, 'ring: changes equipment', {
    className: 'Buff_MagicallyChangeEquip',
    weight: 0.5,
    otherValue: createdEquipmentIdsAndWeights,
  }),

  createSocketedGemBuffRow(50020, Attribute.skilldam, 0.3),
  createSocketedGemBuffRow(50040, Attribute.cd, -0.1),
  createSocketedGemBuffRow(50060, Attribute.skillCrit, 0.1),
  createSocketedGemBuffRow(50080, Attribute.hp, 0.5),
  createNamedBuffRow(118002, 'armour at wave start', { attr: [Attribute.addshieldper], value: [[0.2]] }),
];
