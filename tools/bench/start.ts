import { gzipSync } from 'node:zlib';
import type { Browser, ConsoleMessage, Request, Response } from 'playwright-core';
import { build, preview } from 'vite';
import { FIGHT_BEGINS, LOGIN_ENDS } from '../milestones';

const PORT = 5185;
/** A busy machine is no reason to fail. */
const PATIENCE_MS = 120_000;
const IS_PACKED = /\.(webp|png)$/;
/** What the scene's launcher asks for. */
const BEHIND_SCENE = /\/features-|\/config/;

interface Start {
  /** Compressed, before the start scene shows. */
  sceneKilobytes: number;
  /** From the page's address to the end of the login. */
  loginSeconds: number;
  /** To the first fight, into which a new player is led. */
  fightSeconds: number;
  fightKilobytes: number;
  errors: string[];
}

/** How the built game starts from an empty cache. */
export async function timeStart(browser: Browser): Promise<Start> {
  const common = { logLevel: 'error' } as const;
  await build(common);
  const server = await preview({ ...common, preview: { port: PORT } });
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
  const sizes: Promise<number>[] = [];
  let beforeScene: number | undefined;
  page.on('request', (request) => {
    if (BEHIND_SCENE.test(request.url())) beforeScene ??= sizes.length;
    const isPacked = IS_PACKED.test(request.url());
    const size = request
      .response()
      .then((response) => (isPacked ? sentSize(request) : packedSize(response!)));
    // A start that fails closes the page before all have come.
    size.catch(() => {});
    sizes.push(size);
  });
  const begin = performance.now();
  const secondsUntil = async (text: string): Promise<number> => {
    const predicate = (message: ConsoleMessage) => message.text().includes(text);
    await page.waitForEvent('console', { predicate, timeout: PATIENCE_MS });
    return (performance.now() - begin) / 1000;
  };
  const login = secondsUntil(LOGIN_ENDS);
  const fight = secondsUntil(FIGHT_BEGINS);
  try {
    await page.goto(server.resolvedUrls!.local[0]);
    const [loginSeconds, fightSeconds] = await Promise.all([login, fight]);
    return {
      loginSeconds,
      fightSeconds,
      sceneKilobytes: await kilobytes(sizes.slice(0, beforeScene)),
      fightKilobytes: await kilobytes([...sizes]),
      errors,
    };
  } catch (error) {
    throw new Error([(error as Error).message, ...errors].join('\n'));
  } finally {
    await page.close();
    await server.close();
  }
}

async function kilobytes(sizes: Promise<number>[]): Promise<number> {
  return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) / 1000;
}

const sentSize = async (request: Request) => (await request.sizes()).responseBodySize;
const packedSize = async (response: Response) => gzipSync(await response.body()).length;
