import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { timeStart } from '../bench/start';
import { launchChromium } from '../chromium';
import { pageScript } from './pageScript';
import { tables } from './tables';

/** The assets were built before, once for all. */
process.env.ASSETS_BUILT = '1';

/** `npm run hosts`: builds the game for each host and starts it with a stand-in for the host around the page. */
const script = await pageScript();
const outDir = mkdtempSync(join(tmpdir(), 'hosts-'));
const browser = await launchChromium();
let started = 0;
let errors = 0;
try {
  for (const { platform } of tables) {
    process.env.VITE_PLATFORM = platform;
    const surroundings = { outDir, script: `${script}\nstandIn(${JSON.stringify(platform)});` };
    const name = platform.padEnd(16);
    try {
      const start = await timeStart(browser, surroundings);
      started++;
      errors += start.errors.length;
      const size = `${start.fightKilobytes.toFixed(0)} KB`;
      const time = `${start.fightSeconds.toFixed(1)} s to the first fight`;
      console.log([`${name}${size}, ${time}, ${start.errors.length} errors`, ...start.errors].join('\n'));
    } catch (failure) {
      errors++;
      console.log(`${name}doesn't start: ${(failure as Error).message}`);
    }
  }
} finally {
  await browser.close();
  rmSync(outDir, { recursive: true, force: true });
}
console.log(`${started} of ${tables.length} start, ${errors} errors`);
process.exitCode = started === tables.length && errors === 0 ? 0 : 1;
