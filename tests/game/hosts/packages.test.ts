import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import type { Manifest } from '#engine/assets/manifest';
import { packageOfFiles } from '../../../tools/minigame/packResources';

it('brings the title with the main package, and files that several need where the first one needs them', () => {
  const manifest: Manifest = JSON.parse(readFileSync('dist/resources/manifest.json', 'utf8'));
  const packages = packageOfFiles(manifest);
  const packageOf = (path: string) => packages.get(manifest.assets[path]![0]!.file);
  expect(['scenes/Start', 'bones/start/title', 'img/kit/bar_back'].map(packageOf)).toEqual(
    Array(3).fill('main'),
  );
  expect(packageOf('img/kit/panel')).toBe('packFirst');
  // Nobody names it, but the hero of the first fight has his weapon on the same page.
  expect(packageOf('img/hero/flash')).toBe(packageOf('img/hero/sword'));
});
