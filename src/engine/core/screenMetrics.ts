import { Size } from './size';
import { Vec2 } from './vec2';

/** Sizes of the game's design, of the visible area and of the canvas. */
export const screenMetrics = {
  design: new Size(750, 1334),
  /**
   * Size of the visible area in design pixels. This area contains the whole design, and more if the canvas has other
   * proportions.
   */
  window: new Size(750, 1334),
  canvas: new Size(750, 1334),
  /** Centre of the visible area. */
  center: new Vec2(375, 667),

  /**
   * Scales the whole design to fit on the canvas. If the proportions differ, the visible area extends beyond the
   * design.
   */
  fit(canvasWidth: number, canvasHeight: number): void {
    const { design, window, canvas, center } = screenMetrics;
    const scale = Math.min(canvasWidth / design.width, canvasHeight / design.height);
    canvas.setVal(canvasWidth, canvasHeight);
    window.setVal(canvasWidth / scale, canvasHeight / scale);
    center.setVal(window.width / 2, window.height / 2);
  },
};
