import type { Browser } from 'playwright-core';
import type { PhoneOptions } from './script/options';
import { serveMiniApp } from './script/serveMiniApp';
import type { Phone } from './testGameOnPhone';

/**
 * Opens a simulated phone with a mini-app platform that runs the game in this folder. These platforms run the game as a
 * script instead of a web page.
 */
export async function simulatePhoneWithMiniApp(
  browser: Browser,
  platform: string,
  folder: string,
  options: PhoneOptions = {},
): Promise<Phone> {
  const { address, close: closeServer } = await serveMiniApp(folder);
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  page.on('close', () => void closeServer());
  await page.goto(address);
  const call = <T>(name: string, ...values: unknown[]) =>
    page.evaluate<T>(`${name}(...${JSON.stringify(values)})`);
  const emit = (event: string, data?: unknown) => call<void>('emitEvent', event, data);
  return {
    page,
    start: () => call('startGame', platform, options),
    callProbe: (name, ...values) => call('callGame', name, ...values),
    takePlayedSounds: () => call('callGame', 'takePlayedSounds'),
    getRequestedPackages: () => call('callGame', 'getRequestedPackages'),
    async typeText(value) {
      await emit('input', { value });
      await emit('complete', { value });
    },
    setInBackground: (isAway) => emit(isAway ? 'hide' : 'show', {}),
    incidentSimulators: {
      memoryWarning: () => emit('memory', { level: 10 }),
      lostScreen: () => call('callGame', 'loseAndRestoreScreenContext'),
    },
  };
}
