import { readFileSync } from 'node:fs';
import type { AssetUse } from '../tables/checkTables';
import { kindOf } from './Output';
import { sourceFiles } from './sources';

const COMMENT = /^\s*(\/\/|\/?\*)/;
const PATH = /['`]((?:audio|bones|entity|img|texture|ui)\/[^'`$]*)/g;

/** The paths that stand in the game's code: whole, or up to what the code puts in or adds. */
export function codePaths(): AssetUse[] {
  return sourceFiles('src/game', /\.ts$/).flatMap(({ file }) =>
    readFileSync(file, 'utf8')
      .split('\n')
      .flatMap((line, i) =>
        COMMENT.test(line)
          ? []
          : [...line.matchAll(PATH)].map(([, name]) => ({
              kind: kindOf(name),
              name,
              where: `${file}:${i + 1}`,
            })),
      ),
  );
}
