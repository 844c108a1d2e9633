import type { HostOptions } from './options';

/** Taken before the browser's names go. */
const { createImageBitmap, OffscreenCanvas, fetch } = globalThis;
const { addEventListener } = EventTarget.prototype;

const FILE = Symbol('picture');

/** As hosts make it: no element, and nobody can look inside. */
class HostImage {
  width = 0;
  height = 0;
  onload: (() => void) | null = null;
  onerror: ((error: object) => void) | null = null;
  [FILE]?: ImageBitmap;

  constructor(private readonly addressOf: (path: string) => string | null) {}

  set src(path: string) {
    this.load(path).then(
      () => this.onload?.(),
      (error) => this.onerror?.({ errMsg: String(error) }),
    );
  }

  private async load(path: string): Promise<void> {
    const address = this.addressOf(path);
    const answer = address ? await fetch(address) : undefined;
    if (!answer?.ok) throw new Error(`no file ${path}`);
    // As the GPU would do it: it doesn't for a picture of this kind.
    const picture = await createImageBitmap(await answer.blob(), { premultiplyAlpha: 'premultiply' });
    this.width = picture.width;
    this.height = picture.height;
    this[FILE] = picture;
  }
}

/** Canvases and images of a host. The first canvas is the screen. */
export function pictureCalls(
  screen: OffscreenCanvas,
  addressOf: (path: string) => string | null,
  options: HostOptions,
): { createCanvas(): object; createImage(): object } {
  let isFirst = true;
  return {
    createCanvas() {
      const canvas = isFirst ? screen : new OffscreenCanvas(300, 150);
      const hasPictures = isFirst;
      isFirst = false;
      return hostCanvas(canvas, hasPictures, options);
    },
    createImage: () => new HostImage(addressOf),
  };
}

/** Hosts tell nothing of it, neither when it goes nor when it comes back. */
export async function loseScreen(): Promise<void> {
  const extension = screenContext!.getExtension(LOSING)!;
  extension.loseContext();
  await new Promise((done) => setTimeout(done, LOST_MS));
  extension.restoreContext();
}

const LOST_MS = 1500;
const LOSING = 'WEBGL_lose_context';
let screenContext: Context | null = null;

type Context = Omit<WebGL2RenderingContext, 'texImage2D' | 'texSubImage2D'> &
  Record<'texImage2D' | 'texSubImage2D', (...args: unknown[]) => void>;

function hostCanvas(canvas: OffscreenCanvas, isScreen: boolean, options: HostOptions): object {
  const getContext = canvas.getContext.bind(canvas) as (kind: string, wishes?: object) => Context | null;
  let context: Context | null = null;
  // Else it would never come back.
  addEventListener.call(canvas, 'webglcontextlost', (event) => event.preventDefault());
  const changed = {
    getContext(kind: string, wishes: object = {}) {
      if (kind === 'webgl2' && options.oldGpu) return null;
      if (kind === '2d') return getContext(kind, wishes);
      context ??= limit(
        getContext(kind, options.noStencil ? { ...wishes, stencil: false } : wishes),
        options,
      );
      if (isScreen) screenContext = context;
      return context;
    },
    // Hosts' canvases are no event targets.
    addEventListener: undefined,
    removeEventListener: undefined,
    ...(isScreen && { toTempFilePathSync: () => pictureOf(context!, canvas) }),
  };
  return Object.defineProperties(
    canvas,
    Object.fromEntries(Object.entries(changed).map(([name, value]) => [name, { value, writable: true }])),
  );
}

/** The path tells what a picture of the screen would show: how many of its pixels are not black. */
function pictureOf(context: Context, { width, height }: OffscreenCanvas): string {
  const pixels = new Uint8Array(4 * width * height);
  context.readPixels(0, 0, width, height, context.RGBA, context.UNSIGNED_BYTE, pixels);
  let lit = 0;
  for (let at = 0; at < pixels.length; at += 4) if (pixels[at] + pixels[at + 1] + pixels[at + 2] > 30) lit++;
  return `tmp/${Math.round((100 * lit) / (width * height))}.png`;
}

function limit(context: Context | null, { textures, oldGpu }: HostOptions): Context | null {
  if (!context) return null;
  const { getParameter } = context;
  if (oldGpu) {
    const lose = context.getExtension(LOSING);
    context.getExtension = ((name: string) => (name === LOSING ? lose : null)) as Context['getExtension'];
  }
  if (textures) {
    context.getParameter = (name) =>
      name === context.MAX_TEXTURE_IMAGE_UNITS ? textures : getParameter.call(context, name);
  }
  for (const name of ['texImage2D', 'texSubImage2D'] as const) {
    const upload = context[name];
    context[name] = (...args) => {
      const last = args.pop();
      upload.apply(context, [...args, last instanceof HostImage ? last[FILE] : last]);
    };
  }
  return context;
}
