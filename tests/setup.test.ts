/*
 * Runs a copy of the setup script in a throwaway folder with nearly empty package files and a
 * marker that holds a process id, then checks whether leftover packages survive.
 */
import { spawnSync } from 'node:child_process';
import { copyFileSync, existsSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';

// No running process is expected to have the id 2 ** 30, so that installer counts as gone, while
// the test's own process is certainly alive.
test.each([
  { title: 'incomplete packages are deleted after an interrupted installation', processId: 2 ** 30 },
  { title: 'packages are kept while another terminal installs them', processId: process.pid, isKept: true },
])('$title', ({ processId, isKept = false }) => {
  const folder = mkdtempSync(join(tmpdir(), 'setup-'));
  // Registered before the folder is filled, so it is removed even when a later step fails.
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }));
  for (const name of ['tools', 'node_modules']) mkdirSync(join(folder, name));
  copyFileSync('tools/setup.mjs', join(folder, 'tools/setup.mjs'));
  writeFileSync(join(folder, 'package.json'), '{}');
  writeFileSync(join(folder, 'package-lock.json'), '{ "lockfileVersion": 3, "packages": {} }');
  writeFileSync(join(folder, 'node_modules/.installer'), `${processId}`);
  // npm doesn't delete files whose names start with a dot.
  const incompletePackage = join(folder, 'node_modules/.incomplete');
  writeFileSync(incompletePackage, '');

  expect(spawnSync(process.execPath, [join(folder, 'tools/setup.mjs')]).status).toBe(0);
  expect(existsSync(incompletePackage)).toBe(isKept);
  expect(existsSync(join(folder, 'node_modules/.installer'))).toBe(false);
});
