import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { startBrowserForTests } from './startBrowserForTests';

const browser = startBrowserForTests();
const POLL_OPTIONS = { timeout: 60_000, interval: 200 };

let page: Page;
let errors: string[];

async function openPage(
  path: string,
  size: readonly [number, number],
  gpuFeatures?: GpuFeatures,
): Promise<void> {
  const prepare = gpuFeatures && ((newPage: Page) => newPage.addInitScript(restrictGpuFeatures, gpuFeatures));
  ({ page, errors } = await browser.open(path, size, prepare));
}

/** WebGL features that the canvases of the page support. */
interface GpuFeatures {
  supportsOnlyWebGl1?: boolean;
  hasStencilBuffer?: boolean;
}

/** Removes WebGL features from all canvases. This function runs in the page. */
function restrictGpuFeatures({ supportsOnlyWebGl1, hasStencilBuffer }: GpuFeatures): void {
  const canvas = HTMLCanvasElement.prototype as {
    getContext(contextType: string, contextAttributes?: object): unknown;
  };
  const { getContext } = canvas;
  canvas.getContext = function (contextType, contextAttributes) {
    if (supportsOnlyWebGl1 && contextType === 'webgl2') return null;
    return getContext.call(
      this,
      contextType,
      hasStencilBuffer === false ? { ...contextAttributes, stencil: false } : contextAttributes,
    );
  };
}

/**
 * Waits until the canvas displays a picture with at least this entropy. The game's start scene has many colours and
 * therefore a high entropy. The scenes of these tests only have a few squares on a black background.
 */
async function waitUntilDrawn(entropy: number): Promise<void> {
  await vi.waitFor(async () => {
    const picture = await page.locator('canvas').screenshot();
    expect((await sharp(picture).stats()).entropy).toBeGreaterThan(entropy);
  }, POLL_OPTIONS);
}

async function openScene(
  name: string,
  size: readonly [number, number],
  gpuFeatures?: GpuFeatures,
): Promise<void> {
  await openPage(`tests/browser/page.html?scene=${name}`, size, gpuFeatures);
  await waitUntilDrawn(0.1);
}

afterEach(() => page?.close());

describe('the game in a browser', () => {
  it('shows its start scene on a desktop, on a tall phone and at its design size', async () => {
    await openPage('', [1440, 900]);
    for (const [width, height] of [
      [1440, 900],
      [390, 844],
      [750, 1334],
    ]) {
      await page.setViewportSize({ width, height });
      await waitUntilDrawn(4);
      const box = (await page.locator('canvas').boundingBox())!;
      expect(box.height).toBe(height);
      expect(box.width).toBeCloseTo(Math.min(width, (height * 750) / 1334), -1);
    }
    expect(errors).toEqual([]);
  });

  it('requests the list of its assets once, with a URL that differs between versions of the game', async () => {
    const requests: string[] = [];
    ({ page } = await browser.open('', [375, 667], async (newPage) => {
      newPage.on('request', (request) => requests.push(request.url()));
    }));
    await waitUntilDrawn(4);
    expect(requests.filter((url) => url.includes('manifest'))).toEqual([
      expect.stringMatching(/manifest\.[\da-f]{12}\.json$/),
    ]);
  });

  it('offers to try again when its code fails to load', async () => {
    await openPage('', [375, 667]);
    await page.route('**/game.js', (route) => route.abort());
    await page.reload();
    const retry = page.getByRole('button', { name: 'Tap to try again' });
    await retry.waitFor();
    await page.unroute('**/game.js');
    await retry.tap();
    await waitUntilDrawn(4);
  });

  it("offers to try again when its code was loaded but doesn't run", async () => {
    ({ page } = await browser.open('', [375, 667], async (newPage) => {
      await newPage.clock.install();
      await newPage.route('**/game.js', (route) =>
        route.fulfill({ contentType: 'text/javascript', body: '' }),
      );
    }));
    await page.clock.fastForward(31_000);
    await page.getByRole('button', { name: 'Tap to try again' }).waitFor();
  });

  it.each([
    ['', {}],
    [' with WebGL 1', { supportsOnlyWebGl1: true }],
    [' without a stencil buffer', { hasStencilBuffer: false }],
  ])(
    'draws flashes, greyscale, opacity, nested masks and images at the edge of the screen%s',
    async (_, gpuFeatures) => {
      await openScene('effects', [750, 1334], gpuFeatures);
      const { data, info } = await sharp(await page.screenshot())
        .removeAlpha()
        .raw()
        .toBuffer({ resolveWithObject: true });
      const getPixel = (x: number, y: number) => {
        const pixel = ((667 - y) * info.width + 375 + x) * info.channels;
        return [...data.subarray(pixel, pixel + 3)];
      };
      /** Returns the colour at this horizontal distance from the centre. */
      const getColorAt = (x: number) => getPixel(x, 0);
      const red = [255, 0, 0];
      const nothing = [0, 0, 0];
      expect([-300, -200, -100, 0].map(getColorAt)).toEqual([red, [255, 61, 61], [76, 76, 76], [153, 0, 0]]);
      expect([100, 140, 200, 240, 260, 300].map(getColorAt)).toEqual([
        nothing,
        red,
        red,
        nothing,
        red,
        nothing,
      ]);
      expect([getPixel(372, 200), getPixel(372, -200)]).toEqual([red, [0, 255, 0]]);
      expect(errors).toEqual([]);
    },
  );

  it('draws all special materials with WebGL 1', async () => {
    await openScene('materials', [375, 667], { supportsOnlyWebGl1: true });
    expect(errors).toEqual([]);
  });

  it('draws the same picture again after its GPU context was lost and restored', async () => {
    await openScene('button', [375, 667]);
    const picture = () => page.screenshot().then((png) => png.toString('base64'));
    const before = await picture();

    await page.evaluate(() => {
      const gl = document.querySelector('canvas')!.getContext('webgl2')!;
      const context = gl.getExtension('WEBGL_lose_context')!;
      Object.assign(window, { context });
      context.loseContext();
    });
    await vi.waitFor(async () => expect(await picture()).not.toBe(before), POLL_OPTIONS);
    await page.evaluate('window.context.restoreContext()');
    await vi.waitFor(async () => expect(await picture()).toBe(before), POLL_OPTIONS);
    expect(errors).toEqual([]);
  });

  it("asks the player to reload the page while its GPU context isn't restored", async () => {
    await openPage('', [375, 667]);
    await waitUntilDrawn(4);
    const context = await page.evaluateHandle(
      () => document.querySelector('canvas')!.getContext('webgl2')!.getExtension('WEBGL_lose_context')!,
    );
    const message = page.getByRole('button', { name: 'Please reload the page' });
    await context.evaluate((extension) => extension.loseContext());
    await message.waitFor();
    await context.evaluate((extension) => extension.restoreContext());
    await message.waitFor({ state: 'hidden' });
    await waitUntilDrawn(4);

    await context.evaluate((extension) => extension.loseContext());
    await message.tap();
    await message.waitFor({ state: 'hidden' });
    await waitUntilDrawn(4);
  });

  it('ignores a resize of the page during text input until the input has ended', async () => {
    await openScene('button', [375, 667]);
    const height = async () => (await page.locator('canvas').boundingBox())!.height;
    await page.evaluate('window.openTextField()');
    await page.setViewportSize({ width: 375, height: 400 });
    await page.evaluate(() => new Promise(requestAnimationFrame));
    expect(await height()).toBe(667);
    await page.evaluate(() => document.querySelector('input')!.blur());
    await vi.waitFor(async () => expect(await height()).toBe(400), POLL_OPTIONS);
  });

  it('keeps the text field at its place in the game when the player rotates the phone', async () => {
    await openScene('button', [375, 667]);
    // The game's page also centres the canvas.
    await page.addStyleTag({
      content:
        'body { display: flex; align-items: center; justify-content: center; height: 100vh; margin: 0 }',
    });
    const getDistanceFromCanvas = async () => {
      const [field, canvas] = await Promise.all(
        ['input', 'canvas'].map(async (name) => (await page.locator(name).boundingBox())!),
      );
      return [field!.x - canvas!.x, field!.y - canvas!.y].map(Math.round);
    };
    await page.evaluate('window.openTextField()');
    const distance = await getDistanceFromCanvas();
    await page.setViewportSize({ width: 667, height: 375 });
    expect(await getDistanceFromCanvas()).toEqual(distance);
  });

  it('clicks a button when the player touches it, but not beside it', async () => {
    await openScene('button', [375, 667]);
    const clicks = () => page.evaluate<number>('window.clicks()');
    await page.touchscreen.tap(187, 333);
    await vi.waitFor(async () => expect(await clicks()).toBe(1), POLL_OPTIONS);
    await page.touchscreen.tap(187, 600);
    expect(await clicks()).toBe(1);
    expect(errors).toEqual([]);
  });

  it("still reacts to touches after the browser didn't report the end of a touch", async () => {
    await openScene('button', [375, 667]);
    await page.evaluate(() =>
      addEventListener('pointerup', (event) => event.stopPropagation(), { capture: true, once: true }),
    );
    await page.touchscreen.tap(187, 600);
    await page.touchscreen.tap(187, 333);
    await vi.waitFor(async () => expect(await page.evaluate('window.clicks()')).toBe(1), POLL_OPTIONS);
  });

  it("prevents the browser's back gesture at the edges of the screen, but still lets a tap there end text input", async () => {
    await openScene('button', [375, 667]);
    await page.evaluate(() => {
      const kept: boolean[] = [];
      Object.assign(window, { kept });
      addEventListener('touchstart', (event) => kept.push(event.defaultPrevented));
    });
    for (const x of [5, 187, 370]) await page.touchscreen.tap(x, 600);
    await vi.waitFor(
      async () => expect(await page.evaluate('kept')).toEqual([true, false, true]),
      POLL_OPTIONS,
    );
    await page.evaluate(() => document.body.appendChild(document.createElement('input')).focus());
    await page.touchscreen.tap(5, 600);
    const focused = () => page.evaluate(() => document.activeElement!.tagName);
    await vi.waitFor(async () => expect(await focused()).toBe('BODY'), POLL_OPTIONS);
  });
});
