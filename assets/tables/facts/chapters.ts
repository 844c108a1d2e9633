export const CHAPTERS = 36;
export const chapterNumbers = Array.from({ length: CHAPTERS }, (_, i) => i + 1);

/** Waves of the divine dragon, in the middle of the chapters' numbers. */
export const DIVINE_DRAGON = 60024;
/** Waves of the first challenge; the others follow. */
export const FIRST_CHALLENGE = 60037;

/** `lv` of a chapter's dragons. */
export const dragonLevelOf = (chapter: number): number => {
  const level = 59999 + chapter;
  return level < DIVINE_DRAGON ? level : level + 1;
};

/** How many dragons a chapter sends, each along its own route. */
export function dragonsIn(chapter: number): number {
  if (chapter < 10) return 1;
  if (chapter < 20) return 2;
  if (chapter < 30) return 3;
  return chapter < 34 ? 4 : 5;
}
