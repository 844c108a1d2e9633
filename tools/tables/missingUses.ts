import { readFileSync } from 'node:fs';
import { sourceFiles } from '../assets/sources';
import type { AssetUse } from './checkTables';

/** Names of all classes of the game: tables name behaviours by them. */
function gameClasses(): Set<string> {
  const classes = new Set<string>();
  for (const { file } of sourceFiles('src/game', /\.ts$/)) {
    for (const [, name] of readFileSync(file, 'utf8').matchAll(/\bclass (\w+)/g)) classes.add(name!);
  }
  return classes;
}

/** What is named and isn't there, each once, with the first place that names it. */
export function missingUses(uses: AssetUse[], hasAsset: (path: string) => boolean): AssetUse[] {
  const classes = gameClasses();
  const missing = new Map<string, AssetUse>();
  for (const use of uses) {
    const exists = use.kind === 'class' ? classes.has(use.name) : hasAsset(use.name);
    if (!exists && !missing.has(use.name)) missing.set(use.name, use);
  }
  return [...missing.values()];
}
