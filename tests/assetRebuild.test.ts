import { spawn } from 'node:child_process';
import { EventEmitter } from 'node:events';
import { resolve } from 'node:path';
import type { ViteDevServer } from 'vite';
import { expect, test, vi } from 'vitest';
import { resourcesPlugin } from '../tools/resourcesPlugin';

/** The current content of `manifest.json`, and what the next build writes into it. */
const manifest = vi.hoisted(() => ({ current: 'old', next: 'old' }));
vi.mock('node:fs', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  existsSync: () => true,
  readFileSync: () => manifest.current,
}));
vi.mock('node:child_process', () => ({
  spawn: vi.fn(() => {
    const build = new EventEmitter();
    setTimeout(() => {
      manifest.current = manifest.next;
      build.emit('exit', 0);
    }, 1000);
    return build;
  }),
}));

test('the server starts when the assets are built, and only reloads the page if one of them has changed', async () => {
  vi.useFakeTimers();
  const watcher = Object.assign(new EventEmitter(), { add: vi.fn() });
  const ws = { send: vi.fn() };
  const server = { watcher, ws, middlewares: { use: vi.fn() } } as unknown as ViteDevServer;
  const onStarted = vi.fn();
  void (resourcesPlugin().configureServer as (server: ViteDevServer) => Promise<void>)(server).then(
    onStarted,
  );
  const changeCode = async (nextManifest: string) => {
    manifest.next = nextManifest;
    watcher.emit('all', 'change', resolve('src/game/module/setting/SettingView.ts'));
    await vi.advanceTimersByTimeAsync(5000);
    return [vi.mocked(spawn).mock.calls.length, ws.send.mock.calls.length];
  };
  await vi.advanceTimersByTimeAsync(500);
  expect(onStarted).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(5000);
  expect(onStarted).toHaveBeenCalled();
  vi.mocked(spawn).mockClear();
  expect(await changeCode('old')).toEqual([1, 0]);
  expect(await changeCode('new')).toEqual([2, 1]);
  vi.useRealTimers();
});
