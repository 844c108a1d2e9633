import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { BuffId, RoleId } from '#game/config/ids';
import {
  type Equipment,
  equipment,
  getBulletId,
  getEquipmentSkillId,
  getMergeLevelRowId,
  getSupportSkillId,
} from './facts/equipment';
import { createGemRows } from './facts/gemRows';
import { BACKPACK_EXPANSION_ITEMS } from './facts/grid';

/** Stat multipliers for equipment, by merge level. */
const statFactorsByMergeLevel = [1, 1.5, 2.5, 3.5];
const STAT_FACTOR_OF_ADVANCED_EQUIPMENT = 4.5;

const getItemImagePaths = (id: number): Pick<EquipMergeLvRow, 'icon' | 'res'> => ({
  icon: `img/icon/r${id}`,
  res: `img/prop/${id}`,
});

const getMergeLevelStats = ({ supportType }: Equipment, factor: number): Partial<EquipMergeLvRow> =>
  supportType ? { hp: factor, [supportType]: factor } : { atk: factor };

/** Buff that the ring gives to the weapons next to it in the backpack. */
const RING_AURA_BUFF_ID = 150000;

const createMergeLevelRows = (piece: Equipment): EquipMergeLvRow[] =>
  statFactorsByMergeLevel.map((factor, i) => ({
    id: getMergeLevelRowId(piece.id, i + 1),
    equipId: piece.id,
    lv: i + 1,
    name: piece.name,
    rarity: i + 1,
    ...getItemImagePaths(piece.id),
    ...getMergeLevelStats(piece, factor),
    skill: piece.supportType ? [getSupportSkillId(piece.id)] : undefined,
    buff: piece.id === RoleId.Ring ? [RING_AURA_BUFF_ID] : undefined,
    bulletId: getBulletId(piece.id, i + 1),
  }));

/**
 * One of the two advanced forms between which the player chooses at merge level 4. `buff` is the id of the buff that
 * has the described effect.
 */
type AdvancedForm = [name: string, desc: string, buff: number];
const advancedFormsByEquipmentId: Record<number, [AdvancedForm, AdvancedForm]> = {
  1000: [
    ['毒牙匕首', '暴击率<color=#2f9e1e>+10%</color>', 50060],
    ['疾风匕首', '冷却时间<color=#2f9e1e>-10%</color>', 50040],
  ],
  1005: [
    ['极寒枪', '伤害<color=#2f9e1e>+30%</color>', 50020],
    ['暴雪枪', '冷却时间<color=#2f9e1e>-10%</color>', 50040],
  ],
  1007: [
    ['旋风斧', '伤害<color=#2f9e1e>+30%</color>', 50020],
    ['狂战斧', '暴击率<color=#2f9e1e>+10%</color>', 50060],
  ],
  [RoleId.Ring]: [
    ['宝石戒指', '每波结束后<color=#2f9e1e>30%</color>概率带来一颗宝石', 150001],
    ['幻化戒指', '每波结束后<color=#2f9e1e>50%</color>概率变成一件4级武器，只占1格', 150002],
  ],
};

const createAdvancedEquipmentRows = (piece: Equipment): EquipMergeLvRow[] =>
  (advancedFormsByEquipmentId[piece.id] ?? []).map(([name, desc, buff], i) => ({
    id: getMergeLevelRowId(piece.id, 5 + i),
    equipId: piece.id,
    lv: 4,
    name,
    desc,
    rarity: 4,
    ...getItemImagePaths(piece.id),
    ...getMergeLevelStats(piece, STAT_FACTOR_OF_ADVANCED_EQUIPMENT),
    skill: [piece.supportType ? getSupportSkillId(piece.id) : getEquipmentSkillId(piece.id)],
    buff: piece.id === RoleId.Ring ? [RING_AURA_BUFF_ID, buff] : [buff],
    bulletId: getBulletId(piece.id, 4),
  }));

const equipmentRows = equipment.flatMap((piece) => [
  ...createMergeLevelRows(piece),
  ...createAdvancedEquipmentRows(piece),
]);

const coinBagLevelRows = [1, 2, 3, 4].map((lv) => ({
  id: 9999 + lv,
  equipId: 10000,
  lv,
  name: '钱袋',
  rarity: lv,
  ...getItemImagePaths(10000),
  sliverCoin: lv,
}));

const backpackExpansionRows = BACKPACK_EXPANSION_ITEMS.map(([id]) => ({
  id,
  equipId: id,
  lv: 1,
  name: '背包格子',
  desc: '将新的格子拼接上去，扩展背包空间',
  rarity: 1,
  ...getItemImagePaths(id),
}));

const treasureRows: EquipMergeLvRow[] = [
  {
    id: 5000,
    equipId: 5000,
    lv: 4,
    name: '鲨鱼',
    rarity: 4,
    ...getItemImagePaths(5000),
    spine: 'bones/prop/5000',
    atk: 1,
    buff: [BuffId.SharkAbility],
    bulletId: getBulletId(1007, 4),
  },
  {
    id: 5020,
    equipId: 5020,
    lv: 4,
    name: '月饼神器',
    rarity: 4,
    ...getItemImagePaths(5020),
    atk: 1,
    bulletId: getBulletId(1007, 4),
  },
];

const rows: EquipMergeLvRow[] = [
  ...equipmentRows,
  ...coinBagLevelRows,
  ...backpackExpansionRows,
  ...treasureRows,
  ...createGemRows([...equipmentRows, ...treasureRows], coinBagLevelRows),
];
export default rows;
