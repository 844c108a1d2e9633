import { build, type Rolldown } from 'vite';
import { afterEach, expect, it, vi } from 'vitest';
import { unsetSettings } from '../../tools/unsetSettings';

afterEach(() => vi.unstubAllEnvs());

it('puts no variable of the building machine into the script but the listed ones', async () => {
  vi.stubEnv('VITE_OPEN_API', 'https://open.test');
  vi.stubEnv('VITE_OPEN_API_ADMIN', 'hidden');
  const built = await build({
    configFile: false,
    logLevel: 'error',
    build: {
      write: false,
      lib: { entry: 'src/game/sdk/QuorinSdk/config/settings.ts', formats: ['es'] },
    },
  });
  const [{ output }] = [built].flat() as Rolldown.RolldownOutput[];
  expect(output[0].code).toContain('https://open.test');
  expect(output[0].code).not.toContain('hidden');
});

it("names the settings that a host's adapter uses and nobody set", async () => {
  vi.stubEnv('VITE_HOST_APP_ID', 'tt7');
  const unset = await unsetSettings('BYTE_DANCE');
  expect(unset).toEqual(expect.arrayContaining(['VITE_VIDEO_UNITS', 'VITE_MESSAGE_TEMPLATE']));
  expect(unset).not.toContain('VITE_HOST_APP_ID');
  expect(await unsetSettings('VIVO_MICRO')).not.toContain('VITE_MESSAGE_TEMPLATE');
});
