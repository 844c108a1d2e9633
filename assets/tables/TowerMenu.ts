import type { TowerMenuRow } from '#game/config/TowerMenuCfg';

const rows: TowerMenuRow[] = [{ id: 1, menuid: 1, desc: '机枪' }];
export default rows;
