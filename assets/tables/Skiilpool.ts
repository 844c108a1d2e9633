import type { SkiilpoolRow } from '#game/config/SkiilpoolCfg';

const buffs = [1, 2, 4, 7, 8];

const rows: SkiilpoolRow[] = [
  {
    id: 1,
    lv: 1,
    // [event, second]
    element: '[[7,45],[20,100],[8,180],[21,260],[998,360],[998,420]]',
    lvupPool: [6000],
    norPassPool: buffs,
    advPassPool: buffs,
    norBuffPool: buffs,
    advBuffPool: buffs,
  },
];
export default rows;
