import { GridShape } from './grid';

/** A piece of equipment. All tables derive their equipment data from the list `equipment`. */
export interface Equipment {
  id: number;
  name: string;
  desc: string;
  rarity: number;
  /** Chapter that unlocks the equipment. 0 = available from the start. */
  chapter?: number;
  /** Number of fragments that unlock the equipment, if no chapter unlocks it. */
  fragments?: number;
  grid: GridShape;
  /** Cooldown of the skill, in seconds. */
  cd: number;
  bulletCount: number;
  pierceCount: number;
  damage: number;
  /**
   * How the equipment protects the hero in the backpack battle. Equipment that attacks instead doesn't have this
   * property.
   */
  supportType?: 'armor' | 'heal';
  /** Description in the backpack battle, if it differs from `desc`. */
  descInBackpackBattle?: string;
  isHidden?: true;
  /** Whether the equipment is never offered as a card in chapters. */
  isNeverOfferedInChapters?: true;
}

const STARTING_EQUIPMENT_DEFAULTS = { chapter: 0 };
const HIDDEN_EQUIPMENT_DEFAULTS = { fragments: 50, isHidden: true } as const;

// biome-ignore format: two lines per piece read like a table
export const equipment: Equipment[] = [
  { id: 1000, name: '匕首', desc: '飞快甩出两把匕首，专扎第一个靠近的敌人。', rarity: 1, ...STARTING_EQUIPMENT_DEFAULTS, grid: GridShape.One,
    cd: 0.8, bulletCount: 2, pierceCount: 1, damage: 12 },
  { id: 1001, name: '手套', desc: '一记重拳打穿两个目标，背包中靠卡牌加快相邻的冷兵器。', rarity: 1, ...STARTING_EQUIPMENT_DEFAULTS, grid: GridShape.TwoHorizontal,
    cd: 0.9, bulletCount: 1, pierceCount: 2, damage: 14, supportType: 'armor', descInBackpackBattle: '给主角加护甲。有手套卡牌时，加快相邻的冷兵器。' },
  { id: 1002, name: '飞镖', desc: '小巧锋利，出手从不落空。', rarity: 3, ...HIDDEN_EQUIPMENT_DEFAULTS, grid: GridShape.One,
    cd: 0.8, bulletCount: 2, pierceCount: 1, damage: 12 },
  { id: 1003, name: '燃烧瓶', desc: '扔出一团火，落地烧个不停。', rarity: 2, ...STARTING_EQUIPMENT_DEFAULTS, grid: GridShape.TwoHorizontal,
    cd: 2, bulletCount: 1, pierceCount: 3, damage: 20 },
  { id: 1004, name: '弓箭', desc: '双箭齐发，稳定又可靠。', rarity: 2, ...STARTING_EQUIPMENT_DEFAULTS, grid: GridShape.TwoVertical,
    cd: 1, bulletCount: 2, pierceCount: 1, damage: 16 },
  { id: 1005, name: '冰冻枪', desc: '射速极快，冰渣子喷个不停。', rarity: 2, ...STARTING_EQUIPMENT_DEFAULTS, grid: GridShape.TwoHorizontal,
    cd: 0.3, bulletCount: 1, pierceCount: 1, damage: 9 },
  { id: 1006, name: '战术背心', desc: '口袋里全是子弹，背包中靠卡牌强化相邻的枪械。', rarity: 2, ...STARTING_EQUIPMENT_DEFAULTS, grid: GridShape.TwoVertical,
    cd: 1.2, bulletCount: 3, pierceCount: 1, damage: 18, supportType: 'armor', descInBackpackBattle: '给主角加护甲。有背心卡牌时，强化相邻的枪械。' },
  { id: 1007, name: '斧头', desc: '又大又沉，一斧劈开五个。', rarity: 2, ...STARTING_EQUIPMENT_DEFAULTS, grid: GridShape.ThreeVertical,
    cd: 2, bulletCount: 1, pierceCount: 5, damage: 36 },
  { id: 1008, name: '回旋镖', desc: '一镖穿过一整串龙身。', rarity: 2, ...STARTING_EQUIPMENT_DEFAULTS, grid: GridShape.CornerA,
    cd: 1.5, bulletCount: 1, pierceCount: 8, damage: 7 },
  { id: 1009, name: '盾牌', desc: '防守就是最好的进攻：把盾牌丢出去！', rarity: 3, chapter: 6, grid: GridShape.Square,
    cd: 1.5, bulletCount: 2, pierceCount: 9, damage: 12, supportType: 'armor', descInBackpackBattle: '给主角加护甲。' },
  { id: 1010, name: '狙击枪', desc: '等一等，瞄一瞄，一枪贯穿十个。', rarity: 3, chapter: 8, grid: GridShape.ThreeHorizontal,
    cd: 2.5, bulletCount: 1, pierceCount: 10, damage: 80 },
  { id: 1011, name: '炸药', desc: '轰的一声，挡路的全没了。', rarity: 3, chapter: 10, grid: GridShape.CornerB,
    cd: 3, bulletCount: 1, pierceCount: 900, damage: 60 },
  { id: 1012, name: '激光枪', desc: '光速开火，专治皮厚。', rarity: 3, fragments: 20, grid: GridShape.CornerC,
    cd: 0.5, bulletCount: 1, pierceCount: 4, damage: 5 },
  { id: 1013, name: '巨剑', desc: '剑有多长，龙就有多短。', rarity: 3, chapter: 12, grid: GridShape.FourVertical,
    cd: 2, bulletCount: 1, pierceCount: 900, damage: 55 },
  { id: 1014, name: '飞剑', desc: '三剑出鞘，自己会找敌人。', rarity: 3, fragments: 30, grid: GridShape.CornerD,
    cd: 1, bulletCount: 3, pierceCount: 3, damage: 20 },
  { id: 1015, name: '地雷', desc: '四颗地雷排排坐，谁踩谁知道。', rarity: 3, fragments: 30, grid: GridShape.TwoVertical,
    cd: 2, bulletCount: 4, pierceCount: 2, damage: 28 },
  { id: 1016, name: '戒指', desc: '魔法弹划着弧线飞向敌人，背包中还能让相邻的武器更容易暴击。', rarity: 4, fragments: 50, grid: GridShape.One,
    cd: 1, bulletCount: 3, pierceCount: 3, damage: 30, supportType: 'heal', descInBackpackBattle: '治疗主角，还让相邻的武器更容易暴击。' },
  { id: 1017, name: '武士刀', desc: '一刀下去，风都断了。', rarity: 3, ...HIDDEN_EQUIPMENT_DEFAULTS, isNeverOfferedInChapters: true, grid: GridShape.TwoVertical,
    cd: 2, bulletCount: 1, pierceCount: 900, damage: 55 },
  { id: 1018, name: '乾坤圈', desc: '转着圈出去，带着胜利回来。', rarity: 3, ...HIDDEN_EQUIPMENT_DEFAULTS, isNeverOfferedInChapters: true, grid: GridShape.Square,
    cd: 1.5, bulletCount: 1, pierceCount: 8, damage: 7 },
  { id: 1019, name: '长矛', desc: '一寸长，一寸强。', rarity: 3, ...HIDDEN_EQUIPMENT_DEFAULTS, isNeverOfferedInChapters: true, grid: GridShape.FourVertical,
    cd: 2, bulletCount: 1, pierceCount: 5, damage: 36 },
];

export const visibleEquipment = equipment.filter((piece) => !piece.isHidden);

/** Returns the id of the equipment's main skill. It is also the id of the card that the first level unlocks. */
export const getEquipmentSkillId = (id: number): number => 10000 + 200 * (id - 1000);
/** Returns the id of the skill with which armour protects the hero in the backpack battle. */
export const getSupportSkillId = (id: number): number => getEquipmentSkillId(id) + 20;
/** Returns the id of the skill for the explosion or fire that some bullets leave behind. */
export const getBlastSkillId = (id: number): number => getEquipmentSkillId(id) + 40;
/** Returns the id of the skill that the equipment has in chapters. */
export const getChapterSkillId = (id: number): number => getEquipmentSkillId(id) + 60;
/** Returns the id of the card that teaches a hero the equipment's skill. */
export const getSkillCardId = (id: number): number => 2000 + id - 1000;
/**
 * Returns the id of the `EquipMergeLv` row for a piece of equipment at a merge level. Levels 5 and 6 stand for the two
 * advanced forms.
 */
export const getMergeLevelRowId = (id: number, level: number): number => 20 * (id - 1000) + level;
export const getBulletId = (id: number, mergeLevel: number): number => {
  if (id === 1000) return mergeLevel;
  if (id === 1003) return 20 + mergeLevel;
  return 200 + 10 * (id - 1000) + mergeLevel;
};

/**
 * Returns the path of a bullet's picture. Usually, each merge level has a different picture. If the equipment only
 * protects in the backpack battle, or never appears there, all levels share one picture.
 */
export const getBulletImagePath = ({ id, supportType, isHidden }: Equipment, mergeLevel: number): string => {
  if (mergeLevel > 1 && !supportType && !isHidden) return `img/bullet/merged/${getBulletId(id, mergeLevel)}`;
  return id === 1000 ? 'img/ModeBackpackHero/dagger' : `img/bullet/${getBulletId(id, 1)}`;
};

/**
 * Returns the damage at a level. Each level adds a quarter, so that players who are stuck in a chapter can win it after
 * a few level-ups.
 */
export const getEquipmentDamage = (piece: Equipment, level: number): number =>
  Math.round(piece.damage * 1.25 ** (level - 1));
