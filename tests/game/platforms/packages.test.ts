import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import type { Manifest } from '#engine/assets/manifest';
import { assignFilesToPackages } from '../../../tools/miniApp/packResources';

it('the title is in the main package, and shared files are in the first package that needs them', () => {
  const manifest: Manifest = JSON.parse(readFileSync('dist/resources/manifest.json', 'utf8'));
  const packages = assignFilesToPackages(manifest);
  const packageOf = (path: string) => packages.get(manifest.assets[path]![0]!.file);
  expect(['scenes/Start', 'bones/start/title', 'img/kit/bar_back'].map(packageOf)).toEqual(
    Array(3).fill('main'),
  );
  expect(packageOf('img/kit/panel')).toBe('packFirst');
  // The first fight doesn't use this picture, but it is on the same atlas page as the hero's weapon.
  expect(packageOf('img/hero/flash')).toBe(packageOf('img/hero/sword'));
});
