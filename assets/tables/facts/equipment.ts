import { Grid } from './grid';

/** The hero's equipment: every table that speaks of a piece takes its figures from here. */
export interface Equipment {
  id: number;
  name: string;
  desc: string;
  rarity: number;
  /** Won by passing this chapter (0: owned from the start) … */
  chapter?: number;
  /** … or with this many fragments. */
  fragments?: number;
  grid: Grid;
  /** What its skill does at level 1. */
  cd: number;
  shots: number;
  pierce: number;
  damage: number;
  /** In the backpack battle it protects the home instead of fighting … */
  protects?: 'armor' | 'heal';
  /** … which is told there in place of `desc`. */
  packDesc?: string;
  hidden?: true;
  /** No chapter deals it as a card. */
  undealt?: true;
}

const START = { chapter: 0 };
const HIDDEN = { fragments: 50, hidden: true } as const;

// biome-ignore format: two lines a piece read as a table
export const equipment: Equipment[] = [
  { id: 1000, name: '匕首', desc: '飞快甩出两把匕首，专扎第一个靠近的敌人。', rarity: 1, ...START, grid: Grid.One,
    cd: 0.8, shots: 2, pierce: 1, damage: 12 },
  { id: 1001, name: '手套', desc: '一记重拳打穿两个目标，背包中靠卡牌加快相邻的冷兵器。', rarity: 1, ...START, grid: Grid.TwoAcross,
    cd: 0.9, shots: 1, pierce: 2, damage: 14, protects: 'armor', packDesc: '给主角加护甲。有手套卡牌时，加快相邻的冷兵器。' },
  { id: 1002, name: '飞镖', desc: '小巧锋利，出手从不落空。', rarity: 3, ...HIDDEN, grid: Grid.One,
    cd: 0.8, shots: 2, pierce: 1, damage: 12 },
  { id: 1003, name: '燃烧瓶', desc: '扔出一团火，落地烧个不停。', rarity: 2, ...START, grid: Grid.TwoAcross,
    cd: 2, shots: 1, pierce: 3, damage: 20 },
  { id: 1004, name: '弓箭', desc: '双箭齐发，稳定又可靠。', rarity: 2, ...START, grid: Grid.TwoUp,
    cd: 1, shots: 2, pierce: 1, damage: 16 },
  { id: 1005, name: '冰冻枪', desc: '射速极快，冰渣子喷个不停。', rarity: 2, ...START, grid: Grid.TwoAcross,
    cd: 0.3, shots: 1, pierce: 1, damage: 9 },
  { id: 1006, name: '战术背心', desc: '口袋里全是子弹，背包中靠卡牌强化相邻的枪械。', rarity: 2, ...START, grid: Grid.TwoUp,
    cd: 1.2, shots: 3, pierce: 1, damage: 18, protects: 'armor', packDesc: '给主角加护甲。有背心卡牌时，强化相邻的枪械。' },
  { id: 1007, name: '斧头', desc: '又大又沉，一斧劈开五个。', rarity: 2, ...START, grid: Grid.ThreeUp,
    cd: 2, shots: 1, pierce: 5, damage: 36 },
  { id: 1008, name: '回旋镖', desc: '一镖穿过一整串龙身。', rarity: 2, ...START, grid: Grid.CornerA,
    cd: 1.5, shots: 1, pierce: 8, damage: 7 },
  { id: 1009, name: '盾牌', desc: '防守就是最好的进攻：把盾牌丢出去！', rarity: 3, chapter: 6, grid: Grid.Square,
    cd: 1.5, shots: 2, pierce: 9, damage: 12, protects: 'armor', packDesc: '给主角加护甲。' },
  { id: 1010, name: '狙击枪', desc: '等一等，瞄一瞄，一枪贯穿十个。', rarity: 3, chapter: 8, grid: Grid.ThreeAcross,
    cd: 2.5, shots: 1, pierce: 10, damage: 80 },
  { id: 1011, name: '炸药', desc: '轰的一声，挡路的全没了。', rarity: 3, chapter: 10, grid: Grid.CornerB,
    cd: 3, shots: 1, pierce: 900, damage: 60 },
  { id: 1012, name: '激光枪', desc: '光速开火，专治皮厚。', rarity: 3, fragments: 20, grid: Grid.CornerC,
    cd: 0.5, shots: 1, pierce: 4, damage: 5 },
  { id: 1013, name: '巨剑', desc: '剑有多长，龙就有多短。', rarity: 3, chapter: 12, grid: Grid.FourUp,
    cd: 2, shots: 1, pierce: 900, damage: 55 },
  { id: 1014, name: '飞剑', desc: '三剑出鞘，自己会找敌人。', rarity: 3, fragments: 30, grid: Grid.CornerD,
    cd: 1, shots: 3, pierce: 3, damage: 20 },
  { id: 1015, name: '地雷', desc: '四颗地雷排排坐，谁踩谁知道。', rarity: 3, fragments: 30, grid: Grid.TwoUp,
    cd: 2, shots: 4, pierce: 2, damage: 28 },
  { id: 1016, name: '戒指', desc: '魔法弹划着弧线飞向敌人，背包中还能让相邻的武器更容易暴击。', rarity: 4, fragments: 50, grid: Grid.One,
    cd: 1, shots: 3, pierce: 3, damage: 30, protects: 'heal', packDesc: '治疗主角，还让相邻的武器更容易暴击。' },
  { id: 1017, name: '武士刀', desc: '一刀下去，风都断了。', rarity: 3, ...HIDDEN, undealt: true, grid: Grid.TwoUp,
    cd: 2, shots: 1, pierce: 900, damage: 55 },
  { id: 1018, name: '乾坤圈', desc: '转着圈出去，带着胜利回来。', rarity: 3, ...HIDDEN, undealt: true, grid: Grid.Square,
    cd: 1.5, shots: 1, pierce: 8, damage: 7 },
  { id: 1019, name: '长矛', desc: '一寸长，一寸强。', rarity: 3, ...HIDDEN, undealt: true, grid: Grid.FourUp,
    cd: 2, shots: 1, pierce: 5, damage: 36 },
];

export const shownEquipment = equipment.filter((piece) => !piece.hidden);

/** First id of the piece's skill family; also the buff that its first level unlocks. */
export const skillOf = (id: number): number => 10000 + 200 * (id - 1000);
/** What armour does for the backpack home, and what the shots of some weapons leave behind. */
export const supportOf = (id: number): number => skillOf(id) + 20;
export const blastOf = (id: number): number => skillOf(id) + 40;
/** The same weapon in the hands of a chapter's hero. */
export const handSkillOf = (id: number): number => skillOf(id) + 60;
/** The card that gives a hero the piece's skill. */
export const skillCardOf = (id: number): number => 2000 + id - 1000;
/** Its row in the backpack at a merge level; 5 and 6 are the advanced forms of level 4. */
export const mergeRowOf = (id: number, level: number): number => 20 * (id - 1000) + level;
export const bulletOf = (id: number, mergeLevel: number): number => {
  if (id === 1000) return mergeLevel;
  if (id === 1003) return 20 + mergeLevel;
  return 200 + 10 * (id - 1000) + mergeLevel;
};

/** Of its shots. What only protects in the backpack battle, or is never dealt there, fires none that were merged. */
export const shotPicture = ({ id, protects, hidden }: Equipment, mergeLevel: number): string => {
  if (mergeLevel > 1 && !protects && !hidden) return `img/bullet/merged/${bulletOf(id, mergeLevel)}`;
  return id === 1000 ? 'img/ModeBackpackHero/dagger' : `img/bullet/${bulletOf(id, 1)}`;
};

/** Each level does a quarter more than the one before: whoever is stuck in a chapter soon gets on by raising levels. */
export const damageAt = (piece: Equipment, level: number): number =>
  Math.round(piece.damage * 1.25 ** (level - 1));
