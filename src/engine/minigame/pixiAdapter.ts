import type { Adapter } from 'pixi.js';
import { mini } from './api';

/** Told apart by what they can do: hosts have no class for it. */
const firstWebGl = {
  [Symbol.hasInstance]: (context: object) => !('texStorage2D' in context),
};

function createCanvas(width = 1, height = 1): HTMLCanvasElement {
  return Object.assign(withEvents(mini.createCanvas()), { width, height });
}

/** PixiJS listens to its canvases; those of hosts have nothing to tell. */
function withEvents<Canvas extends HTMLCanvasElement>(canvas: Canvas): Canvas {
  canvas.addEventListener ??= () => {};
  canvas.removeEventListener ??= () => {};
  return canvas;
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
