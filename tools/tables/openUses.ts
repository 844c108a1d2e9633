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

/** What is named but not there yet, each once, with the first place that names it. */
export function openUses(uses: AssetUse[], hasAsset: (path: string) => boolean): AssetUse[] {
  const classes = gameClasses();
  const open = new Map<string, AssetUse>();
  for (const use of uses) {
    const exists = use.kind === 'class' ? classes.has(use.name) : hasAsset(use.name);
    if (!exists && !open.has(use.name)) open.set(use.name, use);
  }
  return [...open.values()];
}

/** "12 pictures, 3 classes" */
export function countByKind(uses: AssetUse[]): string {
  const counts = new Map<string, number>();
  for (const { kind } of uses) counts.set(kind, (counts.get(kind) ?? 0) + 1);
  return [...counts]
    .map(([kind, count]) => `${count} ${kind}${count === 1 ? '' : kind === 'class' ? 'es' : 's'}`)
    .join(', ');
}
