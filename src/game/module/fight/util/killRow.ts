/** Kills that follow each other so quickly are a row. */
const SECONDS = 1.6;

let length = 0;
let last = 0;

/** Counts a kill, and says how many came before it in its row. Each fight's time begins at 0. */
export function countKill(time: number): number {
  const gap = time - last;
  length = gap >= 0 && gap < SECONDS ? length + 1 : 0;
  last = time;
  return length;
}
