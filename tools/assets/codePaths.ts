import { readFileSync } from 'node:fs';
import type { AssetUse } from '../tables/checkTables';
import { kindOf } from './Output';
import { sourceFiles } from './sources';

const COMMENT = /^\s*(\/\/|\/?\*)/;
const PATH = /['`]((?:audio|bones|entity|img|texture|ui)\/[^'`$]*)/g;

/** Views of modes and features that are still to come, and whose callers stand already. */
const TO_COME = [
  'ui/common/CommonTipsView',
  'ui/common/CommonGetResourceConfirmView',
  'ui/ModeCatGame/M3_FighMoneyView',
  'ui/ModeHide/M4_SelectRoleView',
];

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
      )
      .filter(({ name }) => !TO_COME.includes(name)),
  );
}
