import { frameHooks } from '../core/frameHooks';

interface MeasurableText {
  measureText(): void;
}

export interface Arrangeable {
  /** Updates positions and sizes. Returns whether anything has changed. */
  arrange(): boolean;
}

/**
 * Maximum number of passes in each update. Nested layouts and widgets may need several passes, because they depend on
 * each other.
 */
const MAX_LAYOUT_PASSES = 8;

const textsToMeasure: (MeasurableText | null)[] = [];
/**
 * Number of texts in `textsToMeasure` that have to be measured. The array itself never gets shorter, to avoid
 * allocating memory for hundreds of texts in each frame of a fight.
 */
let textsToMeasureCount = 0;
const activeLayouts: Arrangeable[] = [];
const activeWidgets: Arrangeable[] = [];

/**
 * Updates positions and sizes that depend on other nodes. The director runs this at the start of each frame and again
 * before drawing. Changed texts are measured first. Then layouts are updated from the inside out, and widgets from the
 * outside in.
 */
export const layoutManager = {
  /** Measures the text at the next update. Don't call this again for the same text before that. */
  measureTextLater(text: MeasurableText): void {
    textsToMeasure[textsToMeasureCount++] = text;
  },
  measureTexts,
  addLayout: (layout: Arrangeable) => void activeLayouts.push(layout),
  addWidget: (widget: Arrangeable) => void activeWidgets.push(widget),
  removeLayout: (layout: Arrangeable) => void activeLayouts.delete(layout),
  removeWidget: (widget: Arrangeable) => void activeWidgets.delete(widget),
};

function measureTexts(): void {
  while (textsToMeasureCount > 0) {
    const text = textsToMeasure[--textsToMeasureCount]!;
    // Clear the reference. Otherwise, a text that was removed from the scene would keep its whole view in memory.
    textsToMeasure[textsToMeasureCount] = null;
    text.measureText();
  }
}

function arrangeLayoutsAndWidgets(): void {
  for (let pass = 0; pass < MAX_LAYOUT_PASSES; pass++) {
    measureTexts();
    let hasChanged = false;
    // Parents are enabled before their children, so they come first in both lists.
    for (let i = activeLayouts.length - 1; i >= 0; i--) hasChanged = activeLayouts[i].arrange() || hasChanged;
    for (let i = 0; i < activeWidgets.length; i++) hasChanged = activeWidgets[i].arrange() || hasChanged;
    if (!hasChanged) return;
  }
}

frameHooks.arrange.push(arrangeLayoutsAndWidgets);
