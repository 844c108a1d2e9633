import { readFileSync } from 'node:fs';
import { findSourceFiles } from '../assets/sources';
import type { AssetReference } from './checkTables';

/** Returns the names of all classes in the game's code. Some tables refer to classes by name. */
function findGameClassNames(): Set<string> {
  const classes = new Set<string>();
  for (const { fullPath } of findSourceFiles('src/game', /\.ts$/)) {
    for (const [, name] of readFileSync(fullPath, 'utf8').matchAll(/\bclass (\w+)/g)) classes.add(name!);
  }
  return classes;
}

/**
 * Returns the references whose target doesn't exist. Each target is listed once, with the first place that refers to
 * it.
 */
export function findBrokenReferences(
  uses: AssetReference[],
  hasAsset: (path: string) => boolean,
): AssetReference[] {
  const classes = findGameClassNames();
  const missing = new Map<string, AssetReference>();
  for (const use of uses) {
    const exists = use.kind === 'class' ? classes.has(use.name) : hasAsset(use.name);
    if (!exists && !missing.has(use.name)) missing.set(use.name, use);
  }
  return [...missing.values()];
}
