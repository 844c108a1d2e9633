import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { chapterNumbers } from '../facts/chapters';
import { wave } from './wave';

/** Hit points of the first chapter's waves. */
const opening = [30, 45, 60, 85, 110, 130, 165, 200, 370, 450];
/** From wave to wave beyond these, which merging keeps up with; from chapter to chapter, as equipment can be raised. */
const WAVE_GROWTH = 1.25;
const CHAPTER_GROWTH = 1.07;
const BOSS_HP = 4000;

const walkers = [101, 102, 103, 104, 105, 106];
const ELITE = 110;
const BOSS = 120;

function roundsIn(chapter: number): number {
  if (chapter <= 2) return 10;
  return chapter <= 5 ? 15 : 20;
}

function hpOf(chapter: number, round: number): number {
  const beyond = Math.max(0, round - opening.length);
  const hp = opening[Math.min(round, opening.length) - 1] * WAVE_GROWTH ** beyond;
  return Math.round(hp * CHAPTER_GROWTH ** (chapter - 1));
}

/** Every fifth wave an elite leads the walkers; the last wave is the boss's. */
function roundOf(chapter: number, round: number): BagMonsterLvRow[] {
  const id = 1000 * chapter + 10 * round;
  const common = { lv: chapter, round, atk: 5 + round, speed: 110, bronSpeed: 0.1 };
  const hp = hpOf(chapter, round);
  const rows = [
    wave({
      ...common,
      id,
      name: '僵尸',
      monId: [chapter === 1 ? walkers[0] : walkers[(chapter + round) % walkers.length]],
      sumCount: 8 + 2 * round,
      bronTime: 1.2,
      hp,
      exp: 1,
    }),
  ];
  if (round === roundsIn(chapter)) {
    const boss = { name: '僵尸王', monId: [BOSS], bronTime: 20, atk: 40, speed: 60, exp: 10 };
    rows.push(wave({ ...common, ...boss, id: id + 1, hp: Math.round((BOSS_HP * hp) / opening[9]) }));
  } else if (round % 5 === 0) {
    rows.push(
      wave({ ...common, id: id + 1, name: '精英僵尸', monId: [ELITE], bronTime: 10, hp: 6 * hp, exp: 5 }),
    );
  }
  return rows;
}

export const backpackWaves = chapterNumbers.flatMap((chapter) =>
  Array.from({ length: roundsIn(chapter) }, (_, i) => roundOf(chapter, i + 1)).flat(),
);
