import { parseArgs } from 'node:util';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { launchChromium } from './chromium';
import { servePages } from './servePages';

const USAGE =
  'npm run shot -- <prefab path, or skill/ and its id> [out.png] [--size 750x1334] [--lang en|vn|jp|kr|tc] ' +
  '[--wait seconds until the picture] ' +
  `[--player middle|rich] [--menu: with the button of a mini-game's host] [--param '{"what": "the view is opened with"}', or '{"buffs": [ids]}' for a skill] ` +
  '[--strip 8x0.1: so many pictures side by side, and the seconds between them]';
const PORT = 5170;
/** Between the pictures of a strip. */
const GAP = 4;
const PAGE = 'tools/shot/index.html';

const { values, positionals } = parseArgs({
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
const [prefab, out = 'shot.png'] = positionals;
const [width, height] = values.size.split('x').map(Number);
if (!prefab || !width || !height) {
  console.error(USAGE);
  process.exit(1);
}

/** Pictures of what moves, at exact times. */
async function takeStrip(page: Page, strip: string): Promise<Buffer> {
  const [count, gap] = strip.split('x').map(Number);
  const pictures: Buffer[] = [];
  await page.evaluate(`advance(${values.wait})`);
  for (let i = 0; i < count!; i++) {
    pictures.push(await page.screenshot());
    await page.evaluate(`advance(${gap})`);
  }
  const row = pictures.map((input, i) => ({ input, left: i * (width! + GAP), top: 0 }));
  const create = { width: pictures.length * (width! + GAP) - GAP, height: height!, channels: 3 as const };
  return sharp({ create: { ...create, background: '#000' } })
    .composite(row)
    .png()
    .toBuffer();
}

/** A picture of a prefab, drawn by the real renderer. */
async function shoot(): Promise<void> {
  const server = await servePages(PORT, { shot: PAGE });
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
    await page.goto(`${server.address}${PAGE}?${query}`);
    await page.waitForFunction('"failure" in window');
    const failure = await page.evaluate<string | null>('window.failure');
    if (failure) throw new Error(failure);
    if (values.strip) await sharp(await takeStrip(page, values.strip)).toFile(out);
    else {
      await page.waitForTimeout(Number(values.wait) * 1000);
      await page.screenshot({ path: out });
    }
    console.log(out);
  } finally {
    await browser.close();
    await server.close();
  }
}

shoot().catch((error: Error) => {
  console.error(error.message);
  process.exitCode = 1;
});
