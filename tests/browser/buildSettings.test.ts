/*
 * Runs two checks on build-time environment variables: a real Vite build of the settings module,
 * kept in memory, shows which values end up in its code, and findMissingBuildSettings reports
 * which variables a platform still lacks. Both depend on stubbed variables, which are removed
 * after each test.
 */
import { build, type Rolldown } from 'vite';
import { afterEach, expect, it, vi } from 'vitest';
import { findMissingBuildSettings } from '../../tools/findMissingBuildSettings';

afterEach(() => vi.unstubAllEnvs());

it('puts only the listed environment variables into the build', async () => {
  vi.stubEnv('VITE_OPEN_API', 'https://open.test');
  // The name begins with that of the listed variable, so matching by prefix alone would let this
  // value into the output.
  vi.stubEnv('VITE_OPEN_API_ADMIN', 'hidden');
  const built = await build({
    configFile: false,
    logLevel: 'error',
    build: {
      write: false,
      lib: { entry: 'src/game/sdk/QuorinSdk/config/settings.ts', formats: ['es'] },
    },
  });
  // Vite returns either one result or an array of them; wrapping and flattening covers both.
  const [{ output }] = [built].flat() as Rolldown.RolldownOutput[];
  expect(output[0].code).toContain('https://open.test');
  expect(output[0].code).not.toContain('hidden');
});

it('lists the missing environment variables that a build for its platform needs', async () => {
  vi.stubEnv('VITE_HOST_APP_ID', 'tt7');
  const unset = await findMissingBuildSettings('BYTE_DANCE');
  const names = ['VIDEO_UNITS', 'MESSAGE_TEMPLATE', 'GAME_API', 'CLOUD_SAVE_SECRET', 'ANALYTICS_ID'];
  expect(unset).toEqual(expect.arrayContaining(names.map((name) => `VITE_${name}`)));
  expect(unset).not.toContain('VITE_HOST_APP_ID');
  expect(unset).not.toContain('VITE_PACKAGE_NAME');
  const units = ['VITE_HOST_APP_ID', 'VITE_VIDEO_UNITS'];
  // Without its stub, VITE_HOST_APP_ID has to appear in the next list.
  vi.unstubAllEnvs();
  expect(await findMissingBuildSettings('VIVO_MICRO')).toEqual([
    'VITE_GAME_API',
    ...units,
    'VITE_PACKAGE_NAME',
  ]);
});
