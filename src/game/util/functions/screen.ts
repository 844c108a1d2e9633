import { director, Node, type Point, platform, Size, Vec2 } from '#engine';

const DESIGN_WIDTH = 750;
export const DESIGN_HEIGHT = 1334;

/**
 * The design size, extended on one side to match the aspect ratio of the screen. The ratios are the factors by which
 * both sides were extended.
 */
export interface DesignSize {
  width: number;
  height: number;
  radioWidth: number;
  radioHeight: number;
}

/** The design size that the latest call of `getRealDesignSize` returned. */
export const getDesignSize = new Size();
/** Half of the window's size at the latest call of `getRealDesignSize`. */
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

/** Reduces a size to fit into a box, without changing its aspect ratio. The size is never increased. */
export function fixToBoundSize(width: number, height: number, maxWidth: number, maxHeight: number): Size {
  const scale = Math.min(1, maxWidth / width, maxHeight / height);
  return new Size(width * scale, height * scale);
}

/** Returns the screen size of a mini-app platform. On other platforms, this is the design size. */
function getPlatformScreenSize(design: DesignSize): { screenWidth: number; screenHeight: number } {
  const { wx } = globalThis as {
    wx?: { getSystemInfoSync(): { screenWidth: number; screenHeight: number } };
  };
  return wx?.getSystemInfoSync() ?? { screenWidth: design.width, screenHeight: design.height };
}

/**
 * Returns the height that the menu button of a mini-app platform covers at the top of the screen, in design pixels.
 * Returns 0 if there is no button.
 */
export function getHeightCoveredByMenuButton(): number {
  const menuButton = platform.getMenuButtonArea();
  return menuButton ? (1 - menuButton.y) * director.windowSize.height : 0;
}

/** Converts the position of a node or a point to screen pixels of the platform, measured from the upper left corner. */
export function nodeToWx(target: Node | Point): Vec2 {
  const design = getRealDesignSize();
  const { screenWidth, screenHeight } = getPlatformScreenSize(design);
  const { x, y } = target instanceof Node ? target.worldPosition : target;
  const fromTop = design.height - (y + (design.height - DESIGN_HEIGHT) / 2);
  // On wide screens, the game is centred horizontally.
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
