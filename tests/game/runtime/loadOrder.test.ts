import { beforeEach, expect, test, vi } from 'vitest';

/**
 * Modules for storage, platforms and saved data. They import each other, so each of them has to work if it is loaded
 * first.
 */
const moduleLoaders = import.meta.glob([
  '/src/game/{manager,save,vo}/*.ts',
  '/src/game/sdk/QuorinSdk/*.ts',
  '/src/game/sdk/QuorinSdk/adapter/*.ts',
]);

beforeEach(() => {
  vi.resetModules();
});

test.each(Object.keys(moduleLoaders))('%s can be the first module that is loaded', async (path) => {
  await moduleLoaders[path]();
  const { getAdapterClasses } = await import('#game/sdk/QuorinSdk/adapter/adapters');
  expect(getAdapterClasses().WebDev).toBeDefined();
});
