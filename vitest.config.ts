import { defineConfig } from 'vitest/config';

/** All tests live in one place of the earth, with a summer time. Worker threads take it from here. */
process.env.TZ = 'Europe/Berlin';

const BROWSER = 'tests/browser/**/*.test.ts';

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'stage',
          include: ['tests/**/*.test.{ts,tsx}'],
          exclude: [BROWSER],
          pool: 'vmThreads',
          // Threads share what a test puts there.
          unstubEnvs: true,
          // Nobody's machine is too slow: only what hangs takes so long.
          testTimeout: 300_000,
        },
      },
      {
        test: {
          name: 'browser',
          include: [BROWSER],
          globalSetup: 'tests/browser/serve.ts',
          testTimeout: 120_000,
          hookTimeout: 120_000,
        },
      },
    ],
  },
});
