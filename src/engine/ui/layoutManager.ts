import { frameHooks } from '../core/frameHooks';

interface MeasurableText {
  measure(): void;
}

export interface Arrangeable {
  /** Updates sizes and positions. Returns whether anything has changed. */
  arrange(): boolean;
}

/** Maximum number of updates per frame for nested layouts and widgets that depend on each other. */
const MAX_LAYOUT_PASSES = 8;

const pendingTexts: (MeasurableText | null)[] = [];
/**
 * Number of texts in `pendingTexts` that are waiting to be measured. The list itself keeps its length, because hundreds
 * of texts change in each frame of a fight.
 */
let pendingTextCount = 0;
const layouts: Arrangeable[] = [];
const widgets: Arrangeable[] = [];

/**
 * Updates the sizes and positions that depend on others. The director runs this at the start of each frame and again
 * before drawing: first for changed texts, then for layouts from the inside out, and for widgets from the outside in.
 */
export const layoutManager = {
  /** Measures the text at the next update, but only once, even if it changes several times before. */
  scheduleMeasure(text: MeasurableText): void {
    pendingTexts[pendingTextCount++] = text;
  },
  measureTexts,
  addLayout: (layout: Arrangeable) => void layouts.push(layout),
  addWidget: (widget: Arrangeable) => void widgets.push(widget),
  removeLayout: (layout: Arrangeable) => remove(layouts, layout),
  removeWidget: (widget: Arrangeable) => remove(widgets, widget),
};

function remove(list: Arrangeable[], item: Arrangeable): void {
  const at = list.indexOf(item);
  if (at >= 0) list.splice(at, 1);
}

function measureTexts(): void {
  while (pendingTextCount > 0) {
    const text = pendingTexts[--pendingTextCount]!;
    // Clear the reference, because a removed text would keep its whole view in memory.
    pendingTexts[pendingTextCount] = null;
    text.measure();
  }
}

function arrangeAll(): void {
  for (let pass = 0; pass < MAX_LAYOUT_PASSES; pass++) {
    measureTexts();
    let moved = false;
    // Parents are enabled before their children, so they come first in both lists.
    for (let i = layouts.length - 1; i >= 0; i--) moved = layouts[i].arrange() || moved;
    for (let i = 0; i < widgets.length; i++) moved = widgets[i].arrange() || moved;
    if (!moved) return;
  }
}

frameHooks.arrange.push(arrangeAll);
