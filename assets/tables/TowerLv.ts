import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import type { TowerLvRow } from '#game/config/TowerLvCfg';

const rows: TowerLvRow[] = [
  {
    id: 1,
    towerId: 2000,
    lv: 1,
    name: '机枪',
    upgradeCost: 100,
    baseAtr: [
      [Attribute.atkequip, 10, 2],
      [Attribute.cdequip, 0.3],
    ],
  },
];
export default rows;
