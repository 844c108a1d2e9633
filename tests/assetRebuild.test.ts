import { spawn } from 'node:child_process';
import { EventEmitter } from 'node:events';
import { resolve } from 'node:path';
import type { ViteDevServer } from 'vite';
import { expect, test, vi } from 'vitest';
import { resourcesPlugin } from '../tools/resourcesPlugin';

/** The current content of `manifest.json`, and what each of the next builds writes into it. */
const manifest = vi.hoisted(() => ({ current: 'old', next: [] as string[] }));
vi.mock('node:fs', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  existsSync: () => true,
  readFileSync: () => manifest.current,
}));
vi.mock('node:child_process', () => ({
  spawn: vi.fn(() => {
    const build = new EventEmitter();
    const result = manifest.next.shift() ?? manifest.current;
    setImmediate(() => {
      manifest.current = result;
      build.emit('exit', 0);
    });
    return build;
  }),
}));

test('a change in the code rebuilds the assets, but only reloads the page if an asset has changed', async () => {
  const watcher = Object.assign(new EventEmitter(), { add: vi.fn() });
  const ws = { send: vi.fn() };
  const server = { watcher, ws, middlewares: { use: vi.fn() } } as unknown as ViteDevServer;
  (resourcesPlugin().configureServer as (server: ViteDevServer) => void)(server);
  vi.mocked(spawn).mockClear();
  manifest.next = ['old', 'new'];
  for (const buildCount of [1, 2]) {
    watcher.emit('all', 'change', resolve('src/game/module/setting/SettingView.ts'));
    await vi.waitFor(() => expect(spawn).toHaveBeenCalledTimes(buildCount));
  }
  await vi.waitFor(() => expect(ws.send).toHaveBeenCalled());
  expect(ws.send).toHaveBeenCalledOnce();
});
