import type { Adapter } from 'pixi.js';
import { miniAppApi } from './api';

/** Recognises a WebGL 1 context by its missing functions, because mini-app platforms have no class for it. */
const webGl1ContextMatcher = {
  [Symbol.hasInstance]: (context: object) => !('texStorage2D' in context),
};

/**
 * Creates a canvas that can only be used for 2D drawings. Otherwise, PixiJS would open a second GPU context on it to
 * query the device's capabilities. The listener methods do nothing, because PixiJS expects them but the platform's
 * canvases have no events.
 */
function createCanvas(width = 1, height = 1): HTMLCanvasElement {
  const canvas = miniAppApi.createCanvas();
  const getContext = canvas.getContext.bind(canvas);
  return Object.assign(canvas, {
    width,
    height,
    getContext: (kind: '2d') => (kind === '2d' ? getContext(kind) : null),
    addEventListener() {},
    removeEventListener() {},
  });
}

const createUnsupportedFunction = (name: string) => (): never => {
  throw new Error(`Mini-app platforms do not support ${name}`);
};

/**
 * The functions that PixiJS needs from its environment. The build replaces PixiJS's own browser adapter with this one.
 */
export const adapter = {
  createCanvas,
  createImage: () => miniAppApi.createImage(),
  getCanvasRenderingContext2D: createUnsupportedFunction('classes for 2D drawing'),
  getWebGLRenderingContext: () => webGl1ContextMatcher,
  getNavigator: () => ({ userAgent: '', gpu: null }),
  getBaseUrl: () => '',
  getFontFaceSet: () => null,
  fetch: createUnsupportedFunction('fetch'),
  parseXML: createUnsupportedFunction('XML'),
} as unknown as Adapter;
