import type { Adapter } from 'pixi.js';
import { mini } from './api';

/** Told apart by what they can do: hosts have no class for it. */
const firstWebGl = {
  [Symbol.hasInstance]: (context: object) => !('texStorage2D' in context),
};

/**
 * For drawings only: PixiJS would open a second GPU context on one, to ask what the first can do. It listens to its
 * canvases, and those of hosts have nothing to tell.
 */
function createCanvas(width = 1, height = 1): HTMLCanvasElement {
  const canvas = mini.createCanvas();
  const getContext = canvas.getContext.bind(canvas);
  return Object.assign(canvas, {
    width,
    height,
    getContext: (kind: '2d') => (kind === '2d' ? getContext(kind) : null),
    addEventListener() {},
    removeEventListener() {},
  });
}

const missing = (what: string) => (): never => {
  throw new Error(`A mini-game has no ${what}`);
};

/** What PixiJS asks of its surroundings. The build puts it in the place of PixiJS's own for browsers. */
export const adapter = {
  createCanvas,
  createImage: () => mini.createImage(),
  getCanvasRenderingContext2D: missing('class for drawings'),
  getWebGLRenderingContext: () => firstWebGl,
  getNavigator: () => ({ userAgent: '', gpu: null }),
  getBaseUrl: () => '',
  getFontFaceSet: () => null,
  fetch: missing('fetch'),
  parseXML: missing('XML'),
} as unknown as Adapter;
