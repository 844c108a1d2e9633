import { spawn } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';

/**
 * Entry point of `npm test`. It runs all checks, prints the output of each check as one block, and ends with a summary.
 */
const TEST_REPORT_PATH = 'node_modules/.cache/tests.json';

interface Check {
  name: string;
  command: string;
}

const checksThatNeedNoAssets: Check[] = [
  { name: 'Types', command: 'tsc -p . && tsc -p src' },
  { name: 'Style', command: 'biome check --error-on-warnings' },
  { name: 'Assets', command: 'tsx tools/assets/build.ts' },
];
/** Checks that run after the others, because they need the built assets. */
const checksThatNeedAssets: Check[] = [
  {
    name: 'Tests',
    command: `vitest run --reporter=minimal --silent=passed-only --reporter=json --outputFile=${TEST_REPORT_PATH}`,
  },
  { name: 'Play', command: 'tsx tools/play/run.ts --once' },
];

/**
 * Runs a check and prints its output. The commands of installed packages are found, because npm adds them to `PATH`.
 */
function runCheck({ name, command }: Check): Promise<boolean> {
  const child = spawn(command, { shell: true, stdio: ['ignore', 'pipe', 'pipe'] });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    // Decode the output as one text, because a Chinese character can be split between two chunks.
    stream.setEncoding('utf8').on('data', (text) => {
      output += text;
    });
  }
  return new Promise((resolve) => {
    child.on('close', (code) => {
      console.log(`── ${name}: ${code === 0 ? 'passed' : 'FAILED'}\n${output.trim()}\n`);
      resolve(code === 0);
    });
  });
}

rmSync(TEST_REPORT_PATH, { force: true });
const checkOutcomes = await Promise.all(checksThatNeedNoAssets.map(runCheck));
process.env.ASSETS_BUILT = '1';
// Use only two processes for the simulated fights, so that the other cores are free for the tests.
process.env.PLAY_PROCESSES ??= '2';
checkOutcomes.push(...(await Promise.all(checksThatNeedAssets.map(runCheck))));

const failedCheckCount = checkOutcomes.filter((isPassed) => !isPassed).length;
const { numPassedTests = 0, numFailedTests = 0 } = readReport();
if (failedCheckCount > 0) process.exitCode = 1;
console.log(failedCheckCount > 0 ? 'Some checks failed: see above.' : 'All checks passed.');
console.log(`${numPassedTests} passed, ${numFailedTests} failed`);

function readReport(): { numPassedTests?: number; numFailedTests?: number } {
  try {
    return JSON.parse(readFileSync(TEST_REPORT_PATH, 'utf8'));
  } catch {
    return {};
  }
}
