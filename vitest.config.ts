import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';
// The main thread has to load sharp before the tests' threads do. Otherwise, Node.js 26 sometimes crashes.
import 'sharp';

/** All tests run in the same time zone, which has daylight saving time. Worker threads inherit it. */
process.env.TZ = 'Europe/Berlin';

const BROWSER_TESTS = 'tests/browser/**/*.test.ts';

export default defineConfig({
  test: {
    // With a single worker, which is the default on small machines, all test files would run in the same context and
    // disturb each other.
    maxWorkers: availableParallelism() < 4 ? 2 : undefined,
    // Restarts threads that use more. By default, all threads together can use the computer's whole memory.
    vmMemoryLimit: '500MB',
    projects: [
      {
        test: {
          name: 'headless',
          include: ['tests/**/*.test.{ts,tsx}'],
          exclude: [BROWSER_TESTS],
          pool: 'vmThreads',
          // Restores changed environment variables after each test, because tests in the same thread share them.
          unstubEnvs: true,
          // Before each test, restores the functions that the previous one has replaced with `vi.spyOn`.
          restoreMocks: true,
          // This is long enough for the slowest machine, so only a test that hangs exceeds it.
          testTimeout: 300_000,
        },
      },
      {
        test: {
          name: 'browser',
          include: [BROWSER_TESTS],
          globalSetup: 'tests/browser/serve.ts',
          testTimeout: 120_000,
          hookTimeout: 120_000,
        },
      },
    ],
  },
});
