import { director, host, Node, type Point, Size, Vec2 } from '#engine';

const DESIGN_WIDTH = 750;
const DESIGN_HEIGHT = 1334;

/**
 * The design size after it was fitted to the screen. One side is extended, and the ratios are the factors for both
 * sides.
 */
export interface DesignSize {
  width: number;
  height: number;
  radioWidth: number;
  radioHeight: number;
}

/** The design size from the latest call of `getRealDesignSize`. */
export const getDesignSize = new Size();
/** Half of the window's size. */
export const offsetSize = new Vec2();

export function getRealDesignSize(): DesignSize {
  const { canvasSize, windowSize } = director;
  const fitScale = Math.min(canvasSize.width / DESIGN_WIDTH, canvasSize.height / DESIGN_HEIGHT);
  const radioWidth = canvasSize.width / (DESIGN_WIDTH * fitScale);
  const radioHeight = canvasSize.height / (DESIGN_HEIGHT * fitScale);
  const width = Math.round(DESIGN_WIDTH * radioWidth);
  const height = Math.round(DESIGN_HEIGHT * radioHeight);
  getDesignSize.setVal(width, height);
  offsetSize.setVal(windowSize.width / 2, windowSize.height / 2);
  return { width, height, radioWidth, radioHeight };
}

/** Returns the largest size with the same aspect ratio that fits into the box. The size is never increased. */
export function fixToBoundSize(width: number, height: number, maxWidth: number, maxHeight: number): Size {
  const scale = Math.min(1, maxWidth / width, maxHeight / height);
  return new Size(width * scale, height * scale);
}

/** Returns the screen size of a mini-game host. On other hosts, it is the same as the design size. */
function getHostScreen(design: DesignSize): { screenWidth: number; screenHeight: number } {
  const { wx } = globalThis as {
    wx?: { getSystemInfoSync(): { screenWidth: number; screenHeight: number } };
  };
  return wx?.getSystemInfoSync() ?? { screenWidth: design.width, screenHeight: design.height };
}

/**
 * Returns how far the menu button of a mini-game host extends from the upper edge, in design pixels, or 0 if there is
 * no button.
 */
export function getMenuButtonBottom(): number {
  const menuButton = host.getMenuButtonArea();
  return menuButton ? (1 - menuButton.y) * director.windowSize.height : 0;
}

/** Converts the position of a node or a point to the host's screen pixels, measured from the upper left corner. */
export function nodeToWx(target: Node | Point): Vec2 {
  const design = getRealDesignSize();
  const { screenWidth, screenHeight } = getHostScreen(design);
  const { x, y } = target instanceof Node ? target.worldPosition : target;
  const fromTop = design.height - (y + (design.height - DESIGN_HEIGHT) / 2);
  // On a wide screen, the game is centred.
  const gameWidth = Math.min(screenWidth, (screenHeight * design.width) / design.height);
  const left = (screenWidth - gameWidth) / 2;
  return new Vec2(left + (x * gameWidth) / design.width, (fromTop * screenHeight) / design.height);
}

/** Returns the node's position relative to the centre of the screen. */
export function getScenePosition(node: Node): Vec2 {
  const { width, height, radioWidth, radioHeight } = getRealDesignSize();
  const { x, y } = node.worldPosition;
  return new Vec2(x * radioWidth - width / 2, y * radioHeight - height / 2);
}
