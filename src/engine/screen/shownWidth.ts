const DESIGN_WIDTH = 750;
const DESIGN_HEIGHT = 1334;

/** Phones give the game their whole screen, wider ones a box as wide as its design. */
export const shownWidth = (width: number, height: number): number =>
  Math.min(width, Math.round((height * DESIGN_WIDTH) / DESIGN_HEIGHT));
