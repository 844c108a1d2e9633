import { spawn } from 'node:child_process';
import { EventEmitter } from 'node:events';
import { resolve } from 'node:path';
import type { ViteDevServer } from 'vite';
import { expect, test, vi } from 'vitest';
import { resourcesPlugin } from '../tools/resourcesPlugin';

/** A build that succeeds immediately and changes nothing. */
vi.mock('node:child_process', () => ({
  spawn: vi.fn(() => {
    const build = new EventEmitter();
    setImmediate(() => build.emit('exit', 0));
    return build;
  }),
}));

test('a change in the code rebuilds the assets, but only reloads the page if an asset has changed', async () => {
  const watcher = Object.assign(new EventEmitter(), { add: vi.fn() });
  const ws = { send: vi.fn() };
  const server = { watcher, ws, middlewares: { use: vi.fn() } } as unknown as ViteDevServer;
  (resourcesPlugin().configureServer as (server: ViteDevServer) => void)(server);
  vi.mocked(spawn).mockClear();
  watcher.emit('all', 'change', resolve('README.md'));
  watcher.emit('all', 'change', resolve('src/game/module/setting/SettingView.ts'));
  await vi.waitFor(() => expect(spawn).toHaveBeenCalledOnce());
  await new Promise((done) => setTimeout(done, 50));
  expect(ws.send).not.toHaveBeenCalled();
});
