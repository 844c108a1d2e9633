import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { useBrowser } from './open';

const browser = useBrowser();
const patient = { timeout: 60_000, interval: 200 };

let page: Page;
let errors: string[];

async function open(path: string, size: readonly [number, number], gpu?: GpuKind): Promise<void> {
  const prepare = gpu && ((fresh: Page) => fresh.addInitScript(limitGpu, gpu));
  ({ page, errors } = await browser.open(path, size, prepare));
}

/** What canvases can draw with. */
interface GpuKind {
  isOld?: boolean;
  hasStencil?: boolean;
}

/** In the page. */
function limitGpu({ isOld, hasStencil }: GpuKind): void {
  const canvas = HTMLCanvasElement.prototype as { getContext(kind: string, wishes?: object): unknown };
  const { getContext } = canvas;
  canvas.getContext = function (kind, wishes) {
    if (isOld && kind === 'webgl2') return null;
    return getContext.call(this, kind, hasStencil === false ? { ...wishes, stencil: false } : wishes);
  };
}

/** The game's start scene has many colours; the tests' own scenes are a few patches on black. */
async function untilDrawn(entropy: number): Promise<void> {
  await vi.waitFor(async () => {
    const picture = await page.locator('canvas').screenshot();
    expect((await sharp(picture).stats()).entropy).toBeGreaterThan(entropy);
  }, patient);
}

async function openScene(name: string, size: readonly [number, number], gpu?: GpuKind): Promise<void> {
  await open(`tests/browser/page.html?scene=${name}`, size, gpu);
  await untilDrawn(0.1);
}

afterEach(() => page?.close());

describe('the game in a browser', () => {
  it('shows its start scene on a desktop, a tall phone and in its design size', async () => {
    await open('', [1440, 900]);
    for (const [width, height] of [
      [1440, 900],
      [390, 844],
      [750, 1334],
    ]) {
      await page.setViewportSize({ width, height });
      await untilDrawn(4);
      const box = (await page.locator('canvas').boundingBox())!;
      expect(box.height).toBe(height);
      expect(box.width).toBeCloseTo(Math.min(width, (height * 750) / 1334), -1);
    }
    expect(errors).toEqual([]);
  });

  it('asks once for its assets, by an address that no older page has left in the browser', async () => {
    const asked: string[] = [];
    ({ page } = await browser.open('', [375, 667], async (fresh) => {
      fresh.on('request', (request) => asked.push(request.url()));
    }));
    await untilDrawn(4);
    expect(asked.filter((url) => url.includes('manifest'))).toEqual([
      expect.stringMatching(/manifest\.json\?\d+$/),
    ]);
  });

  it('offers to try again when its code does not come', async () => {
    await open('', [375, 667]);
    await page.route('**/game.js', (route) => route.abort());
    await page.reload();
    const retry = page.getByRole('button', { name: 'Tap to try again' });
    await retry.waitFor();
    await page.unroute('**/game.js');
    await retry.tap();
    await untilDrawn(4);
  });

  it('offers it, too, when the code came but never began to run', async () => {
    ({ page } = await browser.open('', [375, 667], async (fresh) => {
      await fresh.clock.install();
      await fresh.route('**/game.js', (route) => route.fulfill({ contentType: 'text/javascript', body: '' }));
    }));
    await page.clock.fastForward(31_000);
    await page.getByRole('button', { name: 'Tap to try again' }).waitFor();
  });

  it.each([
    ['', {}],
    [' on the older generation of GPUs', { isOld: true }],
    [' without a stencil buffer', { hasStencil: false }],
  ])('draws flash, grey, opacity and nested masks%s', async (_, gpu) => {
    await openScene('patches', [750, 1334], gpu);
    const { data, info } = await sharp(await page.screenshot())
      .removeAlpha()
      .raw()
      .toBuffer({ resolveWithObject: true });
    /** Colour at this distance from the middle. */
    const at = (x: number) => {
      const pixel = (667 * info.width + 375 + x) * info.channels;
      return [...data.subarray(pixel, pixel + 3)];
    };
    const red = [255, 0, 0];
    const nothing = [0, 0, 0];
    expect([-300, -200, -100, 0].map(at)).toEqual([red, [255, 61, 61], [76, 76, 76], [153, 0, 0]]);
    expect([100, 140, 200, 240, 260, 300].map(at)).toEqual([nothing, red, red, nothing, red, nothing]);
    expect(errors).toEqual([]);
  });

  it('has all shades on the older generation of GPUs, too', async () => {
    await openScene('shades', [375, 667], { isOld: true });
    expect(errors).toEqual([]);
  });

  it('draws the same picture again after the loss of its GPU context', async () => {
    await openScene('button', [375, 667]);
    const picture = () => page.screenshot().then((png) => png.toString('base64'));
    const before = await picture();

    await page.evaluate(() => {
      const gl = document.querySelector('canvas')!.getContext('webgl2')!;
      const context = gl.getExtension('WEBGL_lose_context')!;
      Object.assign(window, { context });
      context.loseContext();
    });
    await vi.waitFor(async () => expect(await picture()).not.toBe(before), patient);
    await page.evaluate('window.context.restoreContext()');
    await vi.waitFor(async () => expect(await picture()).toBe(before), patient);
    expect(errors).toEqual([]);
  });

  it('fits a page that changed its size while the player wrote, once he is done', async () => {
    await openScene('button', [375, 667]);
    const height = async () => (await page.locator('canvas').boundingBox())!.height;
    await page.evaluate(() => document.body.appendChild(document.createElement('input')).focus());
    await page.setViewportSize({ width: 375, height: 400 });
    await page.evaluate(() => new Promise(requestAnimationFrame));
    expect(await height()).toBe(667);
    await page.evaluate(() => document.querySelector('input')!.blur());
    await vi.waitFor(async () => expect(await height()).toBe(400), patient);
  });

  it('hears a finger on a button', async () => {
    await openScene('button', [375, 667]);
    const clicks = () => page.evaluate<number>('window.clicks()');
    await page.touchscreen.tap(187, 333);
    await vi.waitFor(async () => expect(await clicks()).toBe(1), patient);
    await page.touchscreen.tap(187, 600);
    expect(await clicks()).toBe(1);
    expect(errors).toEqual([]);
  });

  it('keeps fingers at its sides from the browser, for which they mean the way back, but lets them end a text', async () => {
    await openScene('button', [375, 667]);
    await page.evaluate(() => {
      const kept: boolean[] = [];
      Object.assign(window, { kept });
      addEventListener('touchstart', (event) => kept.push(event.defaultPrevented));
    });
    for (const x of [5, 187, 370]) await page.touchscreen.tap(x, 600);
    await vi.waitFor(async () => expect(await page.evaluate('kept')).toEqual([true, false, true]), patient);
    await page.evaluate(() => document.body.appendChild(document.createElement('input')).focus());
    await page.touchscreen.tap(5, 600);
    const focused = () => page.evaluate(() => document.activeElement!.tagName);
    await vi.waitFor(async () => expect(await focused()).toBe('BODY'), patient);
  });
});
