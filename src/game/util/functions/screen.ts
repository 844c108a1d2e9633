import { director, host, Node, type Point, Size, Vec2 } from '#engine';

const WIDTH = 750;
const HEIGHT = 1334;

/** The design as it fits the screen: one side is stretched, the ratios say how far. */
export interface DesignSize {
  width: number;
  height: number;
  radioWidth: number;
  radioHeight: number;
}

/** The latest fitted design size. */
export const getDesignSize = new Size();
/** Half the window. */
export const offsetSize = new Vec2();

export function getRealDesignSize(): DesignSize {
  const { canvasSize, windowSize } = director;
  const fit = Math.min(canvasSize.width / WIDTH, canvasSize.height / HEIGHT);
  const radioWidth = canvasSize.width / (WIDTH * fit);
  const radioHeight = canvasSize.height / (HEIGHT * fit);
  const width = Math.round(WIDTH * radioWidth);
  const height = Math.round(HEIGHT * radioHeight);
  getDesignSize.setVal(width, height);
  offsetSize.setVal(windowSize.width / 2, windowSize.height / 2);
  return { width, height, radioWidth, radioHeight };
}

/** The largest size of the same shape that fits into the box without growing. */
export function fixToBoundSize(width: number, height: number, maxWidth: number, maxHeight: number): Size {
  const scale = Math.min(1, maxWidth / width, maxHeight / height);
  return new Size(width * scale, height * scale);
}

/** The mini-game host's screen; other hosts count design pixels. */
function hostScreen(design: DesignSize): { screenWidth: number; screenHeight: number } {
  const { wx } = globalThis as {
    wx?: { getSystemInfoSync(): { screenWidth: number; screenHeight: number } };
  };
  return wx?.getSystemInfoSync() ?? { screenWidth: design.width, screenHeight: design.height };
}

/** How far the button of a mini-game's host reaches down from the upper edge, in design pixels; 0 = there is none. */
export function menuButtonDepth(): number {
  const box = host.menuButton();
  return box ? (1 - box.y) * director.windowSize.height : 0;
}

/** Where a node or point lies in the host's own screen pixels, from the upper left corner. */
export function nodeToWx(place: Node | Point): Vec2 {
  const design = getRealDesignSize();
  const { screenWidth, screenHeight } = hostScreen(design);
  const { x, y } = place instanceof Node ? place.worldPosition : place;
  const fromTop = design.height - (y + (design.height - HEIGHT) / 2);
  // The game stands in the middle of a wide screen.
  const shown = Math.min(screenWidth, (screenHeight * design.width) / design.height);
  const left = (screenWidth - shown) / 2;
  return new Vec2(left + (x * shown) / design.width, (fromTop * screenHeight) / design.height);
}

/** A node's place counted from the middle of the screen. */
export function getScenePosition(node: Node): Vec2 {
  const { width, height, radioWidth, radioHeight } = getRealDesignSize();
  const { x, y } = node.worldPosition;
  return new Vec2(x * radioWidth - width / 2, y * radioHeight - height / 2);
}
