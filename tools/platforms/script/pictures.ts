import type { PhoneOptions } from './options';

/** These functions are saved here, because their global names are removed before the game starts. */
const { createImageBitmap, OffscreenCanvas, fetch } = globalThis;
const { addEventListener } = EventTarget.prototype;

const IMAGE_BITMAP_KEY = Symbol('picture');

/** An image as mini-app platforms create it. It isn't an HTML element, and its pixels can't be read. */
class MiniAppImage {
  width = 0;
  height = 0;
  onload: (() => void) | null = null;
  onerror: ((error: object) => void) | null = null;
  [IMAGE_BITMAP_KEY]?: ImageBitmap;

  constructor(private readonly getFileUrl: (path: string) => string | null) {}

  set src(path: string) {
    this.load(path).then(
      () => this.onload?.(),
      (error) => this.onerror?.({ errMsg: String(error) }),
    );
  }

  private async load(path: string): Promise<void> {
    const address = this.getFileUrl(path);
    const response = address ? await fetch(address) : undefined;
    if (!response?.ok) throw new Error(`no file ${path}`);
    // Multiply the colours by alpha here, because the GPU doesn't do this for an `ImageBitmap`.
    const picture = await createImageBitmap(await response.blob(), { premultiplyAlpha: 'premultiply' });
    this.width = picture.width;
    this.height = picture.height;
    this[IMAGE_BITMAP_KEY] = picture;
  }
}

/** Returns the platform's functions that create canvases and images. The first canvas is the screen. */
export function createGraphicsFunctions(
  screen: OffscreenCanvas,
  getFileUrl: (path: string) => string | null,
  options: PhoneOptions,
): { createCanvas(): object; createImage(): object } {
  let isFirst = true;
  return {
    createCanvas() {
      const canvas = isFirst ? screen : new OffscreenCanvas(300, 150);
      const isScreen = isFirst;
      isFirst = false;
      return createMiniAppCanvas(canvas, isScreen, options);
    },
    createImage: () => new MiniAppImage(getFileUrl),
  };
}

/**
 * Makes the screen lose its GPU context, and restores the context after a while. As on real platforms, the game isn't
 * notified.
 */
export async function loseAndRestoreScreenContext(): Promise<void> {
  const extension = screenContext!.getExtension(CONTEXT_LOSS_EXTENSION_NAME)!;
  extension.loseContext();
  await new Promise((done) => setTimeout(done, CONTEXT_LOSS_DURATION_MS));
  extension.restoreContext();
}

const CONTEXT_LOSS_DURATION_MS = 1500;
const CONTEXT_LOSS_EXTENSION_NAME = 'WEBGL_lose_context';
let screenContext: Context | null = null;

type Context = Omit<WebGL2RenderingContext, 'texImage2D' | 'texSubImage2D'> &
  Record<'texImage2D' | 'texSubImage2D', (...args: unknown[]) => void>;

function createMiniAppCanvas(canvas: OffscreenCanvas, isScreen: boolean, options: PhoneOptions): object {
  const getContext = canvas.getContext.bind(canvas) as (
    kind: string,
    contextOptions?: object,
  ) => Context | null;
  let context: Context | null = null;
  // Without `preventDefault`, the browser would never restore the context.
  addEventListener.call(canvas, 'webglcontextlost', (event) => event.preventDefault());
  const overrides = {
    getContext(kind: string, requestedOptions: object = {}) {
      if (kind === 'webgl2' && options.supportsOnlyWebGl1) return null;
      if (kind === '2d') return getContext(kind, requestedOptions);
      context ??= limitWebGlContext(
        getContext(
          kind,
          options.lacksStencilBuffer ? { ...requestedOptions, stencil: false } : requestedOptions,
        ),
        options,
      );
      if (isScreen) screenContext = context;
      return context;
    },
    // Canvases of mini-app platforms don't support event listeners.
    addEventListener: undefined,
    removeEventListener: undefined,
    ...(isScreen && { toTempFilePathSync: () => takeFakeScreenshot(context!, canvas) }),
  };
  return Object.defineProperties(
    canvas,
    Object.fromEntries(Object.entries(overrides).map(([name, value]) => [name, { value, writable: true }])),
  );
}

/**
 * Takes a screenshot and returns its path. The path contains the percentage of pixels that aren't black, so that a test
 * can read it.
 */
function takeFakeScreenshot(context: Context, { width, height }: OffscreenCanvas): string {
  const pixels = new Uint8Array(4 * width * height);
  context.readPixels(0, 0, width, height, context.RGBA, context.UNSIGNED_BYTE, pixels);
  let litPixels = 0;
  for (let index = 0; index < pixels.length; index += 4)
    if (pixels[index] + pixels[index + 1] + pixels[index + 2] > 30) litPixels++;
  return `tmp/${Math.round((100 * litPixels) / (width * height))}.png`;
}

function limitWebGlContext(
  context: Context | null,
  { maxTextureUnits, supportsOnlyWebGl1 }: PhoneOptions,
): Context | null {
  if (!context) return null;
  const { getParameter } = context;
  if (supportsOnlyWebGl1) {
    const lossExtension = context.getExtension(CONTEXT_LOSS_EXTENSION_NAME);
    context.getExtension = ((name: string) =>
      name === CONTEXT_LOSS_EXTENSION_NAME ? lossExtension : null) as Context['getExtension'];
  }
  if (maxTextureUnits) {
    context.getParameter = (name) =>
      name === context.MAX_TEXTURE_IMAGE_UNITS ? maxTextureUnits : getParameter.call(context, name);
  }
  for (const name of ['texImage2D', 'texSubImage2D'] as const) {
    const upload = context[name];
    context[name] = (...args) => {
      const last = args.pop();
      upload.apply(context, [...args, last instanceof MiniAppImage ? last[IMAGE_BITMAP_KEY] : last]);
    };
  }
  return context;
}
