import { Size } from './size';
import { Vec2 } from './vec2';

/** The visible area in design pixels, and what it follows from. */
export const screenSize = {
  design: new Size(750, 1334),
  /** Visible area: the design and what the canvas shows beyond it. */
  window: new Size(750, 1334),
  canvas: new Size(750, 1334),
  /** Centre of the visible area. */
  center: new Vec2(375, 667),

  /** The whole design stays visible; the area grows beyond it. */
  fit(canvasWidth: number, canvasHeight: number): void {
    const { design, window, canvas, center } = screenSize;
    const scale = Math.min(canvasWidth / design.width, canvasHeight / design.height);
    canvas.setVal(canvasWidth, canvasHeight);
    window.setVal(canvasWidth / scale, canvasHeight / scale);
    center.setVal(window.width / 2, window.height / 2);
  },
};
