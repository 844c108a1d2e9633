import type { SkiilpoolRow } from '#game/config/SkiilpoolCfg';

const buffPool = [1, 2, 4, 7, 8];

const rows: SkiilpoolRow[] = [
  {
    id: 1,
    lv: 1,
    // Events in the level, each in the format [event type, seconds from the start].
    element: '[[7,45],[20,100],[8,180],[21,260],[998,360],[998,420]]',
    lvupPool: [6000],
    norPassPool: buffPool,
    advPassPool: buffPool,
    norBuffPool: buffPool,
    advBuffPool: buffPool,
  },
];
export default rows;
