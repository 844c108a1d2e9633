import { gzipSync } from 'node:zlib';
import type { Browser, ConsoleMessage, Request, Response } from 'playwright-core';
import { build, preview } from 'vite';
import { FIGHT_START_LOG_MESSAGE, LOGIN_COMPLETE_LOG_MESSAGE } from '../logMessages';

const PORT = 5185;
/** Maximum milliseconds to wait for the login or the fight. This is long enough for a busy machine. */
const MEASUREMENT_TIMEOUT_MS = 120_000;
const IMAGE_FILE_PATTERN = /\.(webp|png)$/;
/**
 * Matches the first files that the launcher requests when the start scene is open. All files that were requested before
 * them belong to the start scene.
 */
const FIRST_FILE_AFTER_START_SCENE_PATTERN = /\/features-|\/config/;

interface StartMeasurement {
  /** Compressed size of everything that is downloaded before the start scene is shown. */
  kilobytesLoadedBeforeStartScene: number;
  /** Seconds from opening the page to the end of the login. */
  secondsUntilLogin: number;
  /** Seconds from opening the page to the first fight, which a new player enters automatically. */
  secondsUntilFight: number;
  kilobytesLoadedBeforeFight: number;
  errors: string[];
}

/** Builds the game, and measures how it starts with an empty cache. */
export async function measureGameStart(browser: Browser): Promise<StartMeasurement> {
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
    if (FIRST_FILE_AFTER_START_SCENE_PATTERN.test(request.url())) beforeScene ??= sizes.length;
    const isPacked = IMAGE_FILE_PATTERN.test(request.url());
    const size = request
      .response()
      .then((response) => (isPacked ? getTransferredSize(request) : getCompressedSize(response!)));
    // If the start fails, the page closes before all responses have arrived.
    size.catch(() => {});
    sizes.push(size);
  });
  const startTime = performance.now();
  const secondsUntil = async (text: string): Promise<number> => {
    const predicate = (message: ConsoleMessage) => message.text().includes(text);
    await page.waitForEvent('console', { predicate, timeout: MEASUREMENT_TIMEOUT_MS });
    return (performance.now() - startTime) / 1000;
  };
  const loginTime = secondsUntil(LOGIN_COMPLETE_LOG_MESSAGE);
  const fightTime = secondsUntil(FIGHT_START_LOG_MESSAGE);
  try {
    await page.goto(server.resolvedUrls!.local[0]);
    const [loginSeconds, fightSeconds] = await Promise.all([loginTime, fightTime]);
    return {
      secondsUntilLogin: loginSeconds,
      secondsUntilFight: fightSeconds,
      kilobytesLoadedBeforeStartScene: await getTotalKilobytes(sizes.slice(0, beforeScene)),
      kilobytesLoadedBeforeFight: await getTotalKilobytes([...sizes]),
      errors,
    };
  } catch (error) {
    throw new Error([(error as Error).message, ...errors].join('\n'));
  } finally {
    await page.close();
    await server.close();
  }
}

async function getTotalKilobytes(sizes: Promise<number>[]): Promise<number> {
  return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) / 1000;
}

const getTransferredSize = async (request: Request) => (await request.sizes()).responseBodySize;
const getCompressedSize = async (response: Response) => gzipSync(await response.body()).length;
