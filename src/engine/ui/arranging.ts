import { frameHooks } from '../core/frameHooks';

interface Measured {
  measure(): void;
}

export interface Arranged {
  /** Puts things into place; true when that changed anything. */
  arrange(): boolean;
}

/** Nested layouts and widgets that depend on each other settle within this many rounds. */
const MOST_ROUNDS = 8;

const texts: (Measured | null)[] = [];
/** How many of `texts` wait; the list keeps its length, since hundreds change in each frame of a fight. */
let waiting = 0;
const layouts: Arranged[] = [];
const widgets: Arranged[] = [];

/**
 * Sizes and places that follow from others. The director asks for them before anything of a frame runs and before
 * it is drawn: changed texts first, then layouts from the innermost out and widgets from the outermost in.
 */
export const arranging = {
  /** The text is measured once, with whatever it shows by then. */
  measureSoon(text: Measured): void {
    texts[waiting++] = text;
  },
  measureTexts,
  addLayout: (layout: Arranged) => void layouts.push(layout),
  addWidget: (widget: Arranged) => void widgets.push(widget),
  removeLayout: (layout: Arranged) => remove(layouts, layout),
  removeWidget: (widget: Arranged) => remove(widgets, widget),
};

function remove(list: Arranged[], item: Arranged): void {
  const at = list.indexOf(item);
  if (at >= 0) list.splice(at, 1);
}

function measureTexts(): void {
  while (waiting > 0) {
    const text = texts[--waiting]!;
    // A text that is gone would keep its whole view in memory.
    texts[waiting] = null;
    text.measure();
  }
}

function arrangeAll(): void {
  for (let round = 0; round < MOST_ROUNDS; round++) {
    measureTexts();
    let moved = false;
    // Parents are enabled before their children.
    for (let i = layouts.length - 1; i >= 0; i--) moved = layouts[i].arrange() || moved;
    for (let i = 0; i < widgets.length; i++) moved = widgets[i].arrange() || moved;
    if (!moved) return;
  }
}

frameHooks.arrange.push(arrangeAll);
