import type { BoxLevelExpRow } from '#game/config/BoxLevelExpCfg';

const points = [500, 1300, 2200, 3100, 4000, 4900, 5800, 6700, 7600, 8500, 9400];

const rows: BoxLevelExpRow[] = points.map((BoxlvExp, i) => ({ id: i + 1, BoxlvExp }));
export default rows;
