import { gzipSync } from 'node:zlib';
import type { Browser, Request, Response } from 'playwright-core';
import { build, preview } from 'vite';

const PORT = 5185;
const IS_PACKED = /\.(webp|png)$/;
/** What the scene's launcher asks for. */
const BEHIND_SCENE = /\/features-|\/config/;
const LOGIN_ENDS = '[进入游戏 gameStart]';
const FIGHT_BEGINS = '[进入关卡]';

interface Start {
  /** Compressed, before the start scene shows. */
  sceneKilobytes: number;
  /** From the page's address to the end of the login. */
  loginSeconds: number;
  /** To the first fight, into which a new player is led. */
  fightSeconds: number;
  fightKilobytes: number;
}

/** How the built game starts from an empty cache. */
export async function timeStart(browser: Browser): Promise<Start> {
  await build({ logLevel: 'error' });
  const server = await preview({ preview: { port: PORT }, logLevel: 'error' });
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  const sizes: Promise<number>[] = [];
  let beforeScene: number | undefined;
  page.on('request', (request) => {
    if (BEHIND_SCENE.test(request.url())) beforeScene ??= sizes.length;
    const isPacked = IS_PACKED.test(request.url());
    sizes.push(request.response().then((response) => (isPacked ? sentSize(request) : packedSize(response!))));
  });
  const begin = performance.now();
  const secondsUntil = async (text: string): Promise<number> => {
    await page.waitForEvent('console', (message) => message.text().includes(text));
    return (performance.now() - begin) / 1000;
  };
  const login = secondsUntil(LOGIN_ENDS);
  const fight = secondsUntil(FIGHT_BEGINS);
  await page.goto(server.resolvedUrls!.local[0]);
  const [loginSeconds, fightSeconds] = await Promise.all([login, fight]);
  const start = {
    loginSeconds,
    fightSeconds,
    sceneKilobytes: await kilobytes(sizes.slice(0, beforeScene)),
    fightKilobytes: await kilobytes([...sizes]),
  };
  await page.close();
  await server.close();
  return start;
}

async function kilobytes(sizes: Promise<number>[]): Promise<number> {
  return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) / 1000;
}

const sentSize = async (request: Request) => (await request.sizes()).responseBodySize;
const packedSize = async (response: Response) => gzipSync(await response.body()).length;
