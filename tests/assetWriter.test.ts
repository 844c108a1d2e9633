import { existsSync, mkdtempSync, readdirSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { AssetWriter } from '../tools/assets/AssetWriter';

test('a new build of the assets keeps the files of the last built page, and recently used ones for a while', () => {
  const folder = mkdtempSync(join(tmpdir(), 'assets-'));
  const dir = join(folder, 'resources');
  /** Builds a single asset some minutes after the previous build. Returns the names of the asset and the manifest. */
  const build = (text: string, minutes = 60): string[] => {
    for (const name of existsSync(dir) ? readdirSync(dir) : []) {
      const time = new Date(statSync(join(dir, name)).mtimeMs - minutes * 60_000);
      utimesSync(join(dir, name), time, time);
    }
    const writer = new AssetWriter(dir);
    const file = writer.writeHashedFile('text', 'txt', text);
    writer.add('text', { type: 'TextAsset', file });
    writer.writeManifest();
    return [file, readdirSync(dir).find((name) => /^manifest\.\w+\.json$/.test(name))!];
  };
  const published = build('published');
  writeFileSync(join(folder, 'index.html'), `<link href="resources/${published[1]}">`);
  const [recentlyUsed] = build('second');
  build('third');
  build('fourth', 5);
  expect(readdirSync(dir)).toEqual(expect.arrayContaining([...published, recentlyUsed]));
  build('fifth');
  expect(readdirSync(dir)).toEqual(expect.arrayContaining(published));
  expect(readdirSync(dir)).not.toContain(recentlyUsed);
  rmSync(folder, { recursive: true });
});
