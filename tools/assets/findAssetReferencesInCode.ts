import { readFileSync } from 'node:fs';
import type { AssetReference } from '../tables/checkTables';
import { getAssetKind } from './AssetWriter';
import { findSourceFiles } from './sources';

const COMMENT_LINE_PATTERN = /^\s*(\/\/|\/?\*)/;
const ASSET_PATH_PATTERN = /['`]((?:audio|bones|entity|img|texture|ui)\/[^'`$]*)/g;

/** Views that don't exist yet, although some code already opens them. They belong to planned modes and features. */
const PLANNED_VIEW_PATHS = [
  'ui/common/CommonTipsView',
  'ui/common/CommonGetResourceConfirmView',
  'ui/ModeCatGame/M3_FighMoneyView',
  'ui/ModeHide/M4_SelectRoleView',
];

/**
 * Returns the asset paths in the game's code. If the code completes a path at runtime, only its fixed beginning is
 * returned.
 */
export function findAssetReferencesInCode(): AssetReference[] {
  return findSourceFiles('src/game', /\.ts$/).flatMap(({ fullPath }) =>
    readFileSync(fullPath, 'utf8')
      .split('\n')
      .flatMap((line, i) =>
        COMMENT_LINE_PATTERN.test(line)
          ? []
          : [...line.matchAll(ASSET_PATH_PATTERN)].map(([, name]) => ({
              kind: getAssetKind(name),
              name,
              referenceLocation: `${fullPath}:${i + 1}`,
            })),
      )
      .filter(({ name }) => !PLANNED_VIEW_PATHS.includes(name)),
  );
}
