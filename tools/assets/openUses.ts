/*
 * Collects the names that are referred to but don't exist, from the build output and from the
 * tables, and sums them up by kind. Classes are looked up in the source text under `src`,
 * everything else in the output.
 */
import { readFileSync } from 'node:fs';
import type { AssetUse } from '../tables/checkTables';
import type { Output } from './Output';
import { sourceFiles } from './sources';

/**
 * The first folder of a path decides its kind, so `img/a/b` is a picture. Folders that aren't
 * listed here count as prefabs.
 */
const FOLDERS: Record<string, AssetUse['kind']> = { img: 'picture', bones: 'skeleton', audio: 'sound' };

/** Everything that prefabs, rigs and tables name and that isn't there yet. */
export function openUses(output: Output, tableUses: AssetUse[]): AssetUse[] {
  const classes = registeredClasses();
  return [
    ...output.dropMissingUses().map(({ name, where }) => ({
      kind: FOLDERS[name.split('/')[0]!] ?? 'prefab',
      name,
      where,
    })),
    ...tableUses.filter(({ kind, name }) => (kind === 'class' ? !classes.has(name) : !output.has(name))),
  ];
}

/** Read from the source text: most of the game isn't loaded here. */
function registeredClasses(): Set<string> {
  // Only names written as single-quoted literals directly after the bracket are found.
  const code = sourceFiles('src', /\.ts$/).map(({ file }) => readFileSync(file, 'utf8'));
  return new Set(
    code.flatMap((text) =>
      [...text.matchAll(/(?:@component|registerClass)\('(\w+)'/g)].map(([, name]) => name!),
    ),
  );
}

/** "3 pictures, 1 skeleton" */
export function countByKind(uses: AssetUse[]): string {
  const names = new Map<string, Set<string>>();
  // The sets count a name once, however many places refer to it.
  for (const { kind, name } of uses) names.set(kind, (names.get(kind) ?? new Set()).add(name));
  const plural = (kind: string, count: number) =>
    count === 1 ? kind : `${kind}${kind === 'class' ? 'es' : 's'}`;
  return [...names].map(([kind, { size }]) => `${size} ${plural(kind, size)}`).join(', ');
}
