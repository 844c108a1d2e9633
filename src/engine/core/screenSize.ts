import { Size } from './size';
import { Vec2 } from './vec2';

/** The sizes of the design, the visible area and the canvas. */
export const screenSize = {
  design: new Size(750, 1334),
  /** The visible area in design pixels. It contains the whole design and whatever else fits on the canvas. */
  window: new Size(750, 1334),
  canvas: new Size(750, 1334),
  /** Centre of the visible area. */
  center: new Vec2(375, 667),

  /** Fits the whole design on the canvas. If the proportions differ, the visible area extends beyond the design. */
  fit(canvasWidth: number, canvasHeight: number): void {
    const { design, window, canvas, center } = screenSize;
    const scale = Math.min(canvasWidth / design.width, canvasHeight / design.height);
    canvas.setVal(canvasWidth, canvasHeight);
    window.setVal(canvasWidth / scale, canvasHeight / scale);
    center.setVal(window.width / 2, window.height / 2);
  },
};
