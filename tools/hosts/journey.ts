import type { ConsoleMessage, Page } from 'playwright-core';
import sharp from 'sharp';
import { FIGHT_BEGINS, LOGIN_ENDS } from '../milestones';
import type * as Probe from './probe';
import type { Heard } from './script/sounds';

/** The title and fields have many colours. */
const ENTROPY = 4;
const CODE = 'DRAGON7';
/** The only one that may come before the first fight. */
const FIRST_PACKAGE = 'packFirst';
/** Percent of the screen that isn't dark when all pictures are there. */
const MOST = 80;
/** A busy machine is no reason to fail. */
const PATIENCE_MS = 60_000;

/** The game on a host, as the player has it in his hand. */
export interface Phone {
  page: Page;
  /** Starts the game. */
  start(): Promise<void>;
  ask<Name extends keyof typeof Probe>(
    name: Name,
    ...args: Parameters<(typeof Probe)[Name]>
  ): Promise<Awaited<ReturnType<(typeof Probe)[Name]>>>;
  /** What was heard since the last time. */
  heard(): Promise<Heard[]>;
  /** The subpackages that the game has asked for. */
  packages(): Promise<string[]>;
  /** Writes into the field that was tapped. */
  write(text: string): Promise<void>;
  setAway(isAway: boolean): Promise<void>;
  /** What happens to games on hosts without a page. */
  mishaps?: { memoryWarning(): Promise<void>; lostScreen(): Promise<void> };
}

/** Plays a new player's first minutes, and then what else a host has to be able to do; each step by its name. */
export async function travel(phone: Phone, step: (name: string) => void): Promise<void> {
  const { page } = phone;
  const said = (text: string) => {
    const predicate = (message: ConsoleMessage) => message.text().includes(text);
    return page.waitForEvent('console', { predicate, timeout: PATIENCE_MS });
  };
  const tap = async ([x, y]: Probe.Place) => {
    const { width, height } = page.viewportSize()!;
    await page.mouse.click(x * width, y * height, { delay: 50 });
  };
  const until = async (what: string, look: () => Promise<boolean>) => {
    const end = Date.now() + PATIENCE_MS;
    while (!(await look())) {
      if (Date.now() > end) throw new Error(`${what} doesn't come`);
      await page.waitForTimeout(100);
    }
  };
  const isHeard = async () => (await phone.heard()).some(({ peak }) => peak > 0.01);

  step('title');
  const login = said(LOGIN_ENDS);
  const fight = said(FIGHT_BEGINS);
  await phone.start();
  await until('A picture', async () => (await sharp(await page.screenshot()).stats()).entropy > ENTROPY);
  step('login');
  await login;
  step('first fight');
  await fight;

  const packages = await phone.packages();
  if (packages.some((name) => name !== FIRST_PACKAGE)) throw new Error(`It waits for ${packages}`);

  step('steering');
  const [before] = await phone.ask('hero');
  const { width, height } = page.viewportSize()!;
  // The field may still be behind its curtain.
  await until('The hero', async () => {
    await page.mouse.move(0.6 * width, 0.8 * height);
    await page.mouse.down();
    await page.mouse.move(0.3 * width, 0.8 * height, { steps: 5 });
    const [after] = await phone.ask('hero');
    await page.mouse.up();
    return Math.abs(after - before) > 0.1;
  });
  step('sound');
  await until('A sound', isHeard);

  step('lobby');
  await phone.ask('openLobby');
  step('rigid bodies');
  await phone.ask('openMachine');
  step('text');
  await tap(await phone.ask('openTextField'));
  await phone.write(CODE);
  await until('The text', async () => (await phone.ask('written')) === CODE);

  step('leaving');
  await phone.setAway(true);
  await page.waitForTimeout(300);
  await phone.heard();
  await phone.setAway(false);
  step('coming back');
  await tap(await phone.ask('closeButton'));
  await until('A sound', isHeard);

  for (const [name, happen] of Object.entries(phone.mishaps ?? {})) {
    step(name);
    await happen();
    await phone.ask('openLobby');
    await until('The lobby', async () => (await phone.ask('sharedPart')) > MOST);
  }
}
