import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { BuffId, RoleId } from '#game/config/ids';
import { bulletOf, type Equipment, equipment, mergeRowOf, skillOf, supportOf } from './facts/equipment';
import { gemRows } from './facts/gemRows';
import { GRID_PIECES } from './facts/grid';

/** What a merge level makes of the figures of the lobby level. */
const factors = [1, 1.5, 2.5, 3.5];
const ADVANCED_FACTOR = 4.5;

const looks = (id: number): Pick<EquipMergeLvRow, 'icon' | 'res'> => ({
  icon: `img/icon/r${id}`,
  res: `img/prop/${id}`,
});

const figures = ({ protects }: Equipment, factor: number): Partial<EquipMergeLvRow> =>
  protects ? { hp: factor, [protects]: factor } : { atk: factor };

/** The ring strengthens the weapons around it. */
const RING_AURA = 150000;

const levelsOf = (piece: Equipment): EquipMergeLvRow[] =>
  factors.map((factor, i) => ({
    id: mergeRowOf(piece.id, i + 1),
    equipId: piece.id,
    lv: i + 1,
    name: piece.name,
    rarity: i + 1,
    ...looks(piece.id),
    ...figures(piece, factor),
    skill: piece.protects ? [supportOf(piece.id)] : undefined,
    buff: piece.id === RoleId.Ring ? [RING_AURA] : undefined,
    bulletId: bulletOf(piece.id, i + 1),
  }));

/** Two ways to go beyond level 4, of which the player chooses one: [name, promise, what keeps it]. */
type Advanced = [name: string, desc: string, buff: number];
const advanced: Record<number, [Advanced, Advanced]> = {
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

const advancedOf = (piece: Equipment): EquipMergeLvRow[] =>
  (advanced[piece.id] ?? []).map(([name, desc, buff], i) => ({
    id: mergeRowOf(piece.id, 5 + i),
    equipId: piece.id,
    lv: 4,
    name,
    desc,
    rarity: 4,
    ...looks(piece.id),
    ...figures(piece, ADVANCED_FACTOR),
    skill: [piece.protects ? supportOf(piece.id) : skillOf(piece.id)],
    buff: piece.id === RoleId.Ring ? [RING_AURA, buff] : [buff],
    bulletId: bulletOf(piece.id, 4),
  }));

const equipmentRows = equipment.flatMap((piece) => [...levelsOf(piece), ...advancedOf(piece)]);

const coinBags = [1, 2, 3, 4].map((lv) => ({
  id: 9999 + lv,
  equipId: 10000,
  lv,
  name: '钱袋',
  rarity: lv,
  ...looks(10000),
  sliverCoin: lv,
}));

const gridPieces = GRID_PIECES.map(([id]) => ({
  id,
  equipId: id,
  lv: 1,
  name: '背包格子',
  rarity: 1,
  ...looks(id),
}));

const treasures: EquipMergeLvRow[] = [
  {
    id: 5000,
    equipId: 5000,
    lv: 4,
    name: '鲨鱼',
    rarity: 4,
    ...looks(5000),
    spine: 'bones/prop/5000',
    atk: 1,
    buff: [BuffId.Swallows],
    bulletId: bulletOf(1007, 4),
  },
  {
    id: 5020,
    equipId: 5020,
    lv: 4,
    name: '月饼神器',
    rarity: 4,
    ...looks(5020),
    atk: 1,
    bulletId: bulletOf(1007, 4),
  },
];

const rows: EquipMergeLvRow[] = [
  ...equipmentRows,
  ...coinBags,
  ...gridPieces,
  ...treasures,
  ...gemRows([...equipmentRows, ...treasures], coinBags),
];
export default rows;
