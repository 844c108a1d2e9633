import { spawn } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';

/** `npm test`: each check's output in one piece, and a closing line that tells how it went. */
const REPORT = 'node_modules/.cache/tests.json';

interface Check {
  name: string;
  command: string;
}

const checks: Check[] = [
  { name: 'Types', command: 'tsc -p . && tsc -p src' },
  { name: 'Style', command: 'biome check --error-on-warnings' },
  { name: 'Assets', command: 'tsx tools/assets/build.ts' },
];
/** They need the assets. */
const tests: Check[] = [
  {
    name: 'Tests',
    command: `vitest run --reporter=minimal --silent=passed-only --reporter=json --outputFile=${REPORT}`,
  },
  { name: 'Play', command: 'tsx tools/play/run.ts --once' },
];

/** npm put the packages' commands on the path. */
function run({ name, command }: Check): Promise<boolean> {
  const child = spawn(command, { shell: true, stdio: ['ignore', 'pipe', 'pipe'] });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    // Else a Chinese character may be cut in two.
    stream.setEncoding('utf8').on('data', (text) => {
      output += text;
    });
  }
  return new Promise((resolve) => {
    child.on('close', (code) => {
      console.log(`── ${name}: ${code === 0 ? 'fine' : 'FAILED'}\n${output.trim()}\n`);
      resolve(code === 0);
    });
  });
}

rmSync(REPORT, { force: true });
const results = await Promise.all(checks.map(run));
process.env.ASSETS_BUILT = '1';
// Whoever plays leaves the other cores to the tests.
process.env.CREW ??= '2';
results.push(...(await Promise.all(tests.map(run))));

const failedChecks = results.filter((fine) => !fine).length;
const { numPassedTests = 0, numFailedTests = 0 } = readReport();
if (failedChecks > 0) process.exitCode = 1;
console.log(failedChecks > 0 ? 'Something is wrong: see above.' : 'All is well.');
console.log(`${numPassedTests} passed, ${numFailedTests} failed`);

function readReport(): { numPassedTests?: number; numFailedTests?: number } {
  try {
    return JSON.parse(readFileSync(REPORT, 'utf8'));
  } catch {
    return {};
  }
}
