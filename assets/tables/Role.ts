import type { RoleRow } from '#game/config/RoleCfg';
import { fighters } from './facts/fighters';

const rows: RoleRow[] = fighters.flatMap(({ id, name, stats }) =>
  stats ? [{ id, roleId: id, lv: 1, rarity: 'C', name, Scale: 1, ...stats }] : [],
);
export default rows;
