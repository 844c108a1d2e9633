import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { gems } from './gems';

/**
 * Success probabilities of perfect gems, by the level of the item on which the gem is used. Perfect gems can still fail,
 * because the first uses of each gem type in a run have other probabilities (`gemSuccessWeight` in `SwitchVo`).
 */
const RELIABLE_GEM_SUCCESS_CHANCES_BY_ITEM_LEVEL = [1, 1, 1, 1];
const RISKY_GEM_SUCCESS_CHANCES_BY_ITEM_LEVEL = [0.5, 0.5, 0.5, 0.5];

interface Gem {
  id: number;
  /** Id of the entry in `gems` that defines the rarity, the picture and the default name. Default: `id`. */
  templateGemId?: number;
  name?: string;
  desc: string;
  /** Type of item on which the gem can be used. `createGemRows` lists the items of each type. */
  targetType?: 'equipment' | 'strikers' | 'earners' | 'advanced' | 'gems';
  successChanceByItemLevel?: number[];
  possibleResultRows?: number[][];
  buff?: number;
}

/**
 * Contents of the eggs that the hen gem lays. Each row consists of the reward's id, its weight, the amount, the goods
 * type and the number of the egg. The goods types are 1 (currency), 2 (fragments) and 30 (item for the backpack).
 */
const eggRewardRows = [
  [2, 50, 100, 1, 1],
  [10, 30, 3, 2, 1],
  [20000, 20, 1, 30, 1],
  [2, 40, 1, 30, 1],
  [2, 40, 500, 1, 2],
  [12, 30, 5, 2, 2],
  [4002, 20, 1, 30, 2],
  [3, 20, 1, 30, 2],
  [11, 40, 100, 1, 3],
  [4013, 10, 1, 30, 3],
  [5000, 10, 1, 30, 3],
  [4015, 20, 1, 30, 3],
  [5, 10, 1, 30, 3],
];

/** Rewards of the altar gem, in the format [gem, weight, merge level of the sacrificed equipment]. */
const altarGemRewardRows = [
  [4002, 10, 2],
  [4020, 20, 2],
  [4003, 10, 3],
  [4005, 10, 3],
  [4000, 10, 4],
  [4015, 5, 4],
];

/** Gems that the sneaky gem can turn into, in the format [gem, weight]. */
const sneakyGemDisguiseRows = [
  [4002, 10],
  [4003, 10],
  [4020, 20],
];

const gemDefinitions: Gem[] = [
  { id: 4000, desc: '镶嵌到4级进阶装备，转动转盘赢取强化', targetType: 'advanced' },
  { id: 4001, desc: '每次整理背包时，伪装成另一种宝石', possibleResultRows: sneakyGemDisguiseRows },
  {
    id: 4002,
    desc: '有概率让装备连升2级，失败则装备消失',
    targetType: 'equipment',
    successChanceByItemLevel: [0.4, 0.4, 0.4, 0.4],
  },
  {
    id: 4003,
    desc: '有概率克隆另一颗宝石',
    targetType: 'gems',
    successChanceByItemLevel: RISKY_GEM_SUCCESS_CHANCES_BY_ITEM_LEVEL,
  },
  { id: 4004, desc: '献祭2级以上的装备，换取宝石', possibleResultRows: altarGemRewardRows },
  {
    id: 4005,
    desc: '有概率复制一件装备，等级越高越难',
    targetType: 'equipment',
    successChanceByItemLevel: [0.7, 0.5, 0.4, 0.25],
  },
  {
    id: 4010,
    desc: '有概率把4级进阶装备缩小到1格',
    targetType: 'advanced',
    successChanceByItemLevel: RISKY_GEM_SUCCESS_CHANCES_BY_ITEM_LEVEL,
  },
  { id: 4011, desc: '镶嵌后，每波结束额外产出银币', targetType: 'earners', buff: 111 },
  { id: 4012, desc: '每波下一颗蛋，敲开有惊喜', possibleResultRows: eggRewardRows },
  { id: 4013, desc: '换上大背包，能放更多格子', buff: 4002 },
  {
    id: 4015,
    templateGemId: 4002,
    name: '完美命运宝石',
    desc: '大概率让装备连升2级，失败则装备消失',
    targetType: 'equipment',
    successChanceByItemLevel: RELIABLE_GEM_SUCCESS_CHANCES_BY_ITEM_LEVEL,
  },
  {
    id: 4016,
    templateGemId: 4003,
    name: '完美克隆宝石',
    desc: '大概率克隆另一颗宝石',
    targetType: 'gems',
    successChanceByItemLevel: RELIABLE_GEM_SUCCESS_CHANCES_BY_ITEM_LEVEL,
  },
  {
    id: 4017,
    templateGemId: 4005,
    name: '完美复制宝石',
    desc: '大概率复制一件装备',
    targetType: 'equipment',
    successChanceByItemLevel: RELIABLE_GEM_SUCCESS_CHANCES_BY_ITEM_LEVEL,
  },
  {
    id: 4018,
    templateGemId: 4010,
    name: '完美缩小宝石',
    desc: '大概率把4级进阶装备缩小到1格',
    targetType: 'advanced',
    successChanceByItemLevel: RELIABLE_GEM_SUCCESS_CHANCES_BY_ITEM_LEVEL,
  },
  {
    id: 4019,
    templateGemId: 4015,
    desc: '有概率把3级武器变成月饼神器',
    successChanceByItemLevel: RISKY_GEM_SUCCESS_CHANCES_BY_ITEM_LEVEL,
  },
  { id: 4020, templateGemId: 4016, desc: '镶嵌后，装备伤害+30%', targetType: 'strikers', buff: 50020 },
  { id: 4021, templateGemId: 4017, desc: '镶嵌后，装备冷却时间-10%', targetType: 'equipment', buff: 50040 },
];

const MOONCAKE_GEM_ID = 4019;

/** Returns the rows of all gems. `equipment` and `coinBags` are the rows of the items on which gems can be used. */
export function createGemRows(equipment: EquipMergeLvRow[], coinBags: EquipMergeLvRow[]): EquipMergeLvRow[] {
  const targets = {
    equipment: equipment.map(({ id }) => id),
    // Armour doesn't benefit from a damage bonus. The ring does, because the bonus increases its healing.
    strikers: equipment.filter(({ armor }) => !armor).map(({ id }) => id),
    earners: [...equipment, ...coinBags].map(({ id }) => id),
    advanced: equipment.filter(({ lv, desc }) => lv === 4 && desc).map(({ id }) => id),
    gems: gemDefinitions.map(({ id }) => id).filter((id) => id !== MOONCAKE_GEM_ID),
  };
  return gemDefinitions.map(
    ({
      id,
      templateGemId = id,
      name,
      desc,
      targetType,
      successChanceByItemLevel,
      possibleResultRows,
      buff,
    }) => {
      const gem = gems.find((each) => each.id === templateGemId)!;
      return {
        id,
        equipId: templateGemId,
        lv: 1,
        name: name ?? gem.name,
        rarity: gem.rarity,
        icon: `img/icon/r${templateGemId}`,
        res: `img/prop/${templateGemId}`,
        desc,
        buff: buff ? [buff] : undefined,
        relateEquip: targetType && targets[targetType],
        gemWeight: possibleResultRows,
        ohterValue: successChanceByItemLevel,
      };
    },
  );
}
