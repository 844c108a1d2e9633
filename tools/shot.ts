import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { launchChromium } from './chromium';
import { parseOptions } from './parseOptions';
import { servePages } from './servePages';

const USAGE = `npm run shot -- <prefab path or skill/id> [picture.png] [options]
  --size 750x1334         width and height of the screen
  --lang en|vn|jp|kr|tc   language instead of Chinese
  --wait 0.5              seconds until the picture is taken
  --player middle|rich    a player with progress instead of a new one
  --param '{…}'           parameters of the view as JSON, or '{"buffs": [ids]}' for a skill
  --strip 8x0.1           number of pictures side by side, and the seconds between them
  --menu                  shows the button that a mini-app platform draws over the game`;
const PORT = 5170;
/** Space between the screenshots of a strip, in pixels. */
const SCREENSHOT_GAP_PIXELS = 4;
const SCREENSHOT_PAGE_PATH = 'tools/shot/index.html';

const { values, positionals } = parseOptions({
  allowPositionals: true,
  options: {
    size: { type: 'string', default: '750x1334' },
    lang: { type: 'string' },
    wait: { type: 'string', default: '0.5' },
    param: { type: 'string' },
    strip: { type: 'string' },
    player: { type: 'string' },
    menu: { type: 'boolean', default: false },
  },
});
const [prefab, out = 'shot.png', unexpectedArgument] = positionals;
const [width, height] = values.size.split('x').map(Number);
if (!prefab || !width || !height || unexpectedArgument) {
  console.error(USAGE);
  process.exit(1);
}

/** Takes several screenshots at exact times and puts them side by side, to show a movement. */
async function takeScreenshotStrip(page: Page, strip: string): Promise<Buffer> {
  const [count, gap] = strip.split('x').map(Number);
  const pictures: Buffer[] = [];
  await page.evaluate(`advance(${values.wait})`);
  for (let i = 0; i < count!; i++) {
    pictures.push(await page.screenshot());
    await page.evaluate(`advance(${gap})`);
  }
  const row = pictures.map((input, i) => ({ input, left: i * (width! + SCREENSHOT_GAP_PIXELS), top: 0 }));
  const create = {
    width: pictures.length * (width! + SCREENSHOT_GAP_PIXELS) - SCREENSHOT_GAP_PIXELS,
    height: height!,
    channels: 3 as const,
  };
  return sharp({ create: { ...create, background: '#000' } })
    .composite(row)
    .png()
    .toBuffer();
}

/** Takes a screenshot of a prefab with the real renderer. */
async function takeScreenshot(): Promise<void> {
  const server = await servePages(PORT, { shot: SCREENSHOT_PAGE_PATH });
  const browser = await launchChromium();
  try {
    const page = await browser.newPage({ viewport: { width: width!, height: height! } });
    page.on('pageerror', (error) => console.error(error.message));
    page.on('console', (message) => {
      if (['error', 'warning'].includes(message.type())) console.error(message.text());
    });
    const { lang, param, strip, player, menu } = values;
    const query = new URLSearchParams({
      prefab: prefab!,
      ...(lang && { lang }),
      ...(param && { param }),
      ...(strip && { strip }),
      ...(player && { player }),
      ...(menu && { menuButton: '1' }),
    });
    await page.goto(`${server.address}${SCREENSHOT_PAGE_PATH}?${query}`);
    await page.waitForFunction('"failure" in window');
    const failure = await page.evaluate<string | null>('window.failure');
    if (failure) throw new Error(failure);
    if (values.strip) await sharp(await takeScreenshotStrip(page, values.strip)).toFile(out);
    else {
      await page.waitForTimeout(Number(values.wait) * 1000);
      await page.waitForFunction('isLoaderIdle()');
      await page.screenshot({ path: out });
    }
    console.log(out);
  } finally {
    await browser.close();
    await server.close();
  }
}

takeScreenshot().catch((error: Error) => {
  console.error(error.message);
  process.exitCode = 1;
});
