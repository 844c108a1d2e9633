import { gzipSync } from 'node:zlib';
import type { Browser, Request, Response } from 'playwright-core';
import { build, preview } from 'vite';

const PORT = 5185;
const IS_PACKED = /\.(webp|png)$/;
/** What the scene's launcher asks for. */
const BEHIND_SCENE = /\/features-|\/config/;

/** The built game from an empty cache: what comes before its start scene, and how long until the login has ended. */
export async function timeStart(browser: Browser): Promise<{ kilobytes: number; seconds: number }> {
  await build({ logLevel: 'error' });
  const server = await preview({ preview: { port: PORT }, logLevel: 'error' });
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  const sizes: Promise<number>[] = [];
  let showsScene = false;
  page.on('request', (request) => {
    showsScene ||= BEHIND_SCENE.test(request.url());
    if (showsScene) return;
    const isPacked = IS_PACKED.test(request.url());
    sizes.push(request.response().then((response) => (isPacked ? sentSize(request) : packedSize(response!))));
  });
  const ended = page.waitForEvent('console', (message) => message.text().includes('[进入游戏 gameStart]'));
  const begin = performance.now();
  await page.goto(server.resolvedUrls!.local[0]);
  await ended;
  const seconds = (performance.now() - begin) / 1000;
  const bytes = (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0);
  await page.close();
  await server.close();
  return { kilobytes: bytes / 1000, seconds };
}

const sentSize = async (request: Request) => (await request.sizes()).responseBodySize;
const packedSize = async (response: Response) => gzipSync(await response.body()).length;
