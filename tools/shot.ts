import { parseArgs } from 'node:util';
import { launchChromium } from './chromium';
import { servePages } from './servePages';

const USAGE =
  'npm run shot -- <prefab path> [out.png] [--size 750x1334] [--lang en|tc] [--wait seconds until the picture] ' +
  `[--param '{"what": "the view is opened with"}']`;
const PORT = 5170;
const PAGE = 'tools/shot/index.html';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    size: { type: 'string', default: '750x1334' },
    lang: { type: 'string' },
    wait: { type: 'string', default: '0.5' },
    param: { type: 'string' },
  },
});
const [prefab, out = 'shot.png'] = positionals;
const [width, height] = values.size.split('x').map(Number);
if (!prefab || !width || !height) {
  console.error(USAGE);
  process.exit(1);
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
    const { lang, param } = values;
    const query = new URLSearchParams({ prefab: prefab!, ...(lang && { lang }), ...(param && { param }) });
    await page.goto(`${server.address}${PAGE}?${query}`);
    await page.waitForFunction('"failure" in window');
    const failure = await page.evaluate<string | null>('window.failure');
    if (failure) throw new Error(failure);
    await page.waitForTimeout(Number(values.wait) * 1000);
    await page.screenshot({ path: out });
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
