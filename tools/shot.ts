import { parseArgs } from 'node:util';
import { createServer } from 'vite';
import { launchChromium } from './chromium';

const USAGE =
  'npm run shot -- <prefab path> [out.png] [--size 750x1334] [--lang en|tc] [--wait seconds until the picture]';
const PORT = 5170;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    size: { type: 'string', default: '750x1334' },
    lang: { type: 'string' },
    wait: { type: 'string', default: '0.5' },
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
  const server = await createServer({ server: { port: PORT, hmr: false, watch: null }, logLevel: 'error' });
  await server.listen();
  const browser = await launchChromium();
  try {
    const page = await browser.newPage({ viewport: { width: width!, height: height! } });
    page.on('pageerror', (error) => console.error(error.message));
    page.on('console', (message) => {
      if (['error', 'warning'].includes(message.type())) console.error(message.text());
    });
    const query = new URLSearchParams({ prefab: prefab!, ...(values.lang && { lang: values.lang }) });
    await page.goto(`${server.resolvedUrls!.local[0]}tools/shot/index.html?${query}`);
    await page.waitForFunction('"shown" in window');
    const failure = await page.evaluate<string | null>('window.shown');
    if (failure) throw new Error(failure);
    await page.waitForTimeout(Number(values.wait) * 1000);
    await page.screenshot({ path: out });
    console.log(out);
  } finally {
    await browser.close();
    await server.close();
  }
}

await shoot();
