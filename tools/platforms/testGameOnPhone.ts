import type { ConsoleMessage, Page } from 'playwright-core';
import sharp from 'sharp';
import { FIGHT_START_LOG_MESSAGE, LOGIN_COMPLETE_LOG_MESSAGE } from '../logMessages';
import type * as Probe from './probe';
import type { PlayedSound } from './script/sounds';

/**
 * Minimum entropy of a screenshot that shows the title screen or a fight. Both have many colours, unlike an empty
 * screen.
 */
const MIN_SCREENSHOT_ENTROPY = 4;
const TEXT_TO_TYPE = 'DRAGON7';
/** The only asset package that the game may load before the first fight. */
const FIRST_FIGHT_PACKAGE_NAME = 'packFirst';
/** Minimum percentage of the screen's pixels that aren't dark when all pictures are displayed. */
const MIN_NON_BLACK_PIXEL_PERCENT = 80;
/** Maximum milliseconds to wait for each step. This is long enough for a busy machine. */
const STEP_TIMEOUT_MS = 60_000;

/** A phone on which the game runs on a simulated platform. The test uses it as a player would. */
export interface Phone {
  page: Page;
  start(): Promise<void>;
  callProbe<Name extends keyof typeof Probe>(
    name: Name,
    ...args: Parameters<(typeof Probe)[Name]>
  ): Promise<Awaited<ReturnType<(typeof Probe)[Name]>>>;
  /** Returns the sounds that were played since the last call. */
  takePlayedSounds(): Promise<PlayedSound[]>;
  /** Returns the names of the asset packages that the game has requested. */
  getRequestedPackages(): Promise<string[]>;
  /** Types a text into the text field that was tapped last. */
  typeText(text: string): Promise<void>;
  setInBackground(isInBackground: boolean): Promise<void>;
  /** Incidents that can only happen on mini-app platforms, which run the game as a script instead of a web page. */
  incidentSimulators?: { memoryWarning(): Promise<void>; lostScreen(): Promise<void> };
}

/**
 * Plays a new player's first minutes, then tries everything else that a platform has to support. Calls `onStep` with
 * the name of each step.
 */
export async function testGameOnPhone(phone: Phone, onStep: (name: string) => void): Promise<void> {
  const { page } = phone;
  const waitForLog = (text: string) => {
    const predicate = (message: ConsoleMessage) => message.text().includes(text);
    return page.waitForEvent('console', { predicate, timeout: STEP_TIMEOUT_MS });
  };
  const tap = async ([x, y]: Probe.ScreenPosition) => {
    const { width, height } = page.viewportSize()!;
    await page.mouse.click(x * width, y * height, { delay: 50 });
  };
  const waitUntil = async (description: string, condition: () => Promise<boolean>) => {
    const end = Date.now() + STEP_TIMEOUT_MS;
    while (!(await condition())) {
      if (Date.now() > end) throw new Error(`Timed out waiting for ${description}`);
      await page.waitForTimeout(100);
    }
  };
  const hasPlayedSound = async () =>
    (await phone.takePlayedSounds()).some(({ peakVolume }) => peakVolume > 0.01);

  onStep('title');
  const login = waitForLog(LOGIN_COMPLETE_LOG_MESSAGE);
  const fight = waitForLog(FIGHT_START_LOG_MESSAGE);
  await phone.start();
  await waitUntil(
    'a picture',
    async () => (await sharp(await page.screenshot()).stats()).entropy > MIN_SCREENSHOT_ENTROPY,
  );
  onStep('login');
  await login;
  onStep('first fight');
  await fight;

  const packages = await phone.getRequestedPackages();
  if (packages.some((name) => name !== FIRST_FIGHT_PACKAGE_NAME))
    throw new Error(
      `The first fight should only need ${FIRST_FIGHT_PACKAGE_NAME}, but the game has requested ${packages.join(', ')}`,
    );

  onStep('steering');
  const [xBefore] = await phone.callProbe('waitForHeroPosition');
  const { width, height } = page.viewportSize()!;
  // The loading screen may still cover the field, so drag repeatedly until the hero moves.
  await waitUntil('the hero to move', async () => {
    await page.mouse.move(0.6 * width, 0.8 * height);
    await page.mouse.down();
    await page.mouse.move(0.3 * width, 0.8 * height, { steps: 5 });
    const [xAfter] = await phone.callProbe('waitForHeroPosition');
    await page.mouse.up();
    return Math.abs(xAfter - xBefore) > 0.1;
  });
  onStep('sound');
  await waitUntil('a sound', hasPlayedSound);

  onStep('lobby');
  await phone.callProbe('openLobby');
  onStep('rigid bodies');
  await phone.callProbe('openBulletRainLevel');
  onStep('text');
  await tap(await phone.callProbe('openViewWithTextField'));
  await phone.typeText(TEXT_TO_TYPE);
  await waitUntil('the text', async () => (await phone.callProbe('getTypedText')) === TEXT_TO_TYPE);

  onStep('leaving');
  await phone.setInBackground(true);
  await page.waitForTimeout(300);
  await phone.takePlayedSounds();
  await phone.setInBackground(false);
  onStep('coming back');
  await tap(await phone.callProbe('getCloseButtonPosition'));
  await waitUntil('a sound', hasPlayedSound);

  for (const [name, triggerIncident] of Object.entries(phone.incidentSimulators ?? {})) {
    onStep(name);
    await triggerIncident();
    await phone.callProbe('openLobby');
    await waitUntil(
      'the lobby',
      async () => (await phone.callProbe('getNonBlackPixelPercent')) > MIN_NON_BLACK_PIXEL_PERCENT,
    );
  }
}
