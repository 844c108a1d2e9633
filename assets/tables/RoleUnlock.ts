import { RoleType, type RoleUnlockRow, UnlockMethod } from '#game/config/RoleUnlockCfg';
import { equipment } from './facts/equipment';
import { fighters } from './facts/fighters';
import { gems } from './facts/gems';
import { BACKPACK_EXPANSION_ITEMS, GridShape } from './facts/grid';
import { heroes } from './facts/heroes';

/** Table columns for heroes and equipment that are available from the start. */
const startingItemColumns = { unlock: UnlockMethod.Chapter, Count: 0 };
const getItemIconPath = (id: number): string => `img/icon/r${id}`;

const rows: RoleUnlockRow[] = [
  ...equipment.map(
    ({ id, name, desc, descInBackpackBattle, rarity, chapter, fragments, isHidden, grid }) => ({
      id,
      roleName: name,
      desc,
      packDesc: descInBackpackBattle,
      type: RoleType.Equipment,
      rarity,
      unlock: fragments ? UnlockMethod.Fragments : UnlockMethod.Chapter,
      Count: fragments ?? chapter ?? 0,
      icon: getItemIconPath(id),
      isShow: isHidden ? 0 : 1,
      grid,
    }),
  ),
  // Treasures, which only exist in backpack battles.
  ...[
    { id: 5000, roleName: '鲨鱼', desc: '什么都吃，越吃越强。', grid: GridShape.TShape },
    { id: 5020, roleName: '月饼神器', desc: '月饼变的，谁像谁。', grid: GridShape.One },
  ].map((treasure) => ({
    ...treasure,
    type: RoleType.Equipment,
    rarity: 4,
    unlock: UnlockMethod.Fragments,
    Count: 999,
    icon: getItemIconPath(treasure.id),
    isShow: 0,
  })),
  ...BACKPACK_EXPANSION_ITEMS.map(([id, grid]) => ({
    id,
    roleName: '背包格子',
    type: RoleType.GridPiece,
    rarity: 1,
    ...startingItemColumns,
    icon: getItemIconPath(id),
    isShow: 1,
    grid,
  })),
  {
    id: 10000,
    roleName: '钱袋',
    desc: '每波结束后产出银币。',
    type: RoleType.CoinBag,
    rarity: 1,
    ...startingItemColumns,
    icon: getItemIconPath(10000),
    isShow: 1,
    grid: GridShape.One,
  },
  {
    id: 2000,
    roleName: '机枪',
    type: RoleType.Turret,
    rarity: 1,
    ...startingItemColumns,
    icon: getItemIconPath(2000),
    isShow: 0,
  },
  ...gems.map(({ id, name, rarity }) => ({
    id,
    roleName: name,
    type: RoleType.Gem,
    rarity,
    ...startingItemColumns,
    icon: getItemIconPath(id),
    isShow: 1,
    grid: GridShape.One,
  })),
  ...heroes.map(({ id, name, desc, rarity, fragments }) => ({
    id,
    roleName: name,
    desc,
    type: RoleType.Hero,
    rarity,
    unlock: UnlockMethod.Fragments,
    Count: fragments,
    icon: getItemIconPath(id),
    isShow: 1,
    uiSpine: `bones/role/${id}`,
    spine: `bones/role/${id}`,
  })),
  ...fighters.map(({ id, name, skeletonPath, stats: _stats, ...more }) => ({
    id,
    roleName: name,
    type: RoleType.Fighter,
    rarity: 1,
    ...startingItemColumns,
    icon: getItemIconPath(id),
    isShow: 0,
    spine: skeletonPath ?? `bones/role/${id}`,
    ...more,
  })),
];
export default rows;
