import type { LevelExpRow } from '#game/config/LevelExpCfg';

const MAX_HERO_LEVEL_IN_FIGHT = 58;
const totalExpByLevel = [0, 2, 5, 9, 16, 26, 38, 52, 67, 84];

/**
 * From level 12 on, each level costs two more experience points than the previous level. The only exception is level
 * 26, where the cost increases by three.
 */
for (let step = 1; totalExpByLevel.length < MAX_HERO_LEVEL_IN_FIGHT; step++) {
  const cost = (step < 16 ? 16 : 17) + 2 * step;
  totalExpByLevel.push(totalExpByLevel[totalExpByLevel.length - 1] + cost);
}

const rows: LevelExpRow[] = totalExpByLevel.map((levelUpExp, i) => ({ id: i + 1, levelUpExp }));
export default rows;
