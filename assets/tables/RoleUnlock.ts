import { RoleKind, type RoleUnlockRow, UnlockBy } from '#game/config/RoleUnlockCfg';
import { equipment } from './facts/equipment';
import { fighters } from './facts/fighters';
import { gems } from './facts/gems';
import { GRID_PIECES, Grid } from './facts/grid';
import { heroes } from './facts/heroes';

/** Open to everybody from the start. */
const open = { unlock: UnlockBy.Chapter, Count: 0 };
const picture = (id: number): string => `img/icon/r${id}`;

const rows: RoleUnlockRow[] = [
  ...equipment.map(({ id, name, desc, packDesc, rarity, chapter, fragments, hidden, grid }) => ({
    id,
    roleName: name,
    desc,
    packDesc,
    type: RoleKind.Equipment,
    rarity,
    unlock: fragments ? UnlockBy.Fragments : UnlockBy.Chapter,
    Count: fragments ?? chapter ?? 0,
    icon: picture(id),
    isShow: hidden ? 0 : 1,
    grid,
  })),
  // Won inside a backpack battle only.
  ...[
    { id: 5000, roleName: '鲨鱼', desc: '什么都吃，越吃越强。', grid: Grid.Tee },
    { id: 5020, roleName: '月饼神器', desc: '月饼变的，谁像谁。', grid: Grid.One },
  ].map((treasure) => ({
    ...treasure,
    type: RoleKind.Equipment,
    rarity: 4,
    unlock: UnlockBy.Fragments,
    Count: 999,
    icon: picture(treasure.id),
    isShow: 0,
  })),
  ...GRID_PIECES.map(([id, grid]) => ({
    id,
    roleName: '背包格子',
    type: RoleKind.GridPiece,
    rarity: 1,
    ...open,
    icon: picture(id),
    isShow: 1,
    grid,
  })),
  {
    id: 10000,
    roleName: '钱袋',
    desc: '每波结束后产出银币。',
    type: RoleKind.CoinBag,
    rarity: 1,
    ...open,
    icon: picture(10000),
    isShow: 1,
    grid: Grid.One,
  },
  { id: 2000, roleName: '机枪', type: RoleKind.Turret, rarity: 1, ...open, icon: picture(2000), isShow: 0 },
  ...gems.map(({ id, name, rarity }) => ({
    id,
    roleName: name,
    type: RoleKind.Gem,
    rarity,
    ...open,
    icon: picture(id),
    isShow: 1,
    grid: Grid.One,
  })),
  ...heroes.map(({ id, name, desc, rarity, fragments }) => ({
    id,
    roleName: name,
    desc,
    type: RoleKind.Hero,
    rarity,
    unlock: UnlockBy.Fragments,
    Count: fragments,
    icon: picture(id),
    isShow: 1,
    uiSpine: `bones/role/${id}`,
    spine: `bones/role/${id}`,
  })),
  ...fighters.map(({ id, name, look, stats: _stats, ...more }) => ({
    id,
    roleName: name,
    type: RoleKind.Fighter,
    rarity: 1,
    ...open,
    icon: picture(id),
    isShow: 0,
    spine: look ?? `bones/role/${id}`,
    ...more,
  })),
];
export default rows;
