import { beforeEach, expect, test, vi } from 'vitest';

const modules = import.meta.glob([
  '/src/game/{manager,save,vo}/*.ts',
  '/src/game/sdk/QuorinSdk/*.ts',
  '/src/game/sdk/QuorinSdk/adapter/*.ts',
]);

beforeEach(() => {
  vi.resetModules();
});

test.each(Object.keys(modules))('%s may be loaded first', async (path) => {
  await modules[path]();
  const { adapters } = await import('#game/sdk/QuorinSdk/adapter/adapters');
  expect(adapters().WebDev).toBeDefined();
});
