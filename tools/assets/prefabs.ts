/*
 * Compiles prefab and scene sources into data, either all of them or a selection together with
 * everything it needs. The selection grows during compilation, because the prefabs that a prefab
 * uses are only known once it has been compiled. At the end, the compiled prefabs are searched for
 * cycles, which are added to the problems of the output.
 */
import '#engine';
import { assetsIn } from '../../src/engine/prefab/assetsIn';
import { compilePrefab } from '../../src/engine/prefab/compilePrefab';
import type { PrefabElement } from '../../src/engine/prefab/jsx-runtime';
import type { PrefabData } from '../../src/engine/prefab/PrefabData';
import type { Output } from './Output';
import { readModule, type SourceFile, sourceFiles } from './sources';

export interface PrefabSource {
  path: string;
  data: PrefabData;
  uses: string[];
}

const sources = (): SourceFile[] => [
  ...sourceFiles('assets/prefabs', /\.tsx$/).filter(({ path }) => !path.startsWith('kit/')),
  ...sourceFiles('assets/scenes', /\.tsx$/).map(({ file, path }) => ({ file, path: `scenes/${path}` })),
];

/** Compiles the prefabs, or only some and those that they use. */
export async function buildPrefabs(output: Output, only?: string[]): Promise<PrefabSource[]> {
  const all = new Map(sources().map((source) => [source.path, source]));
  // Scenes are included whatever `only` says. An entry matches a prefab or a whole folder:
  // `ui/shop` selects `ui/shop/Item`, but not `ui/shopping`, because of the added slash.
  const isWanted = (path: string) =>
    !only || path.startsWith('scenes/') || only.some((part) => path === part || path.startsWith(`${part}/`));
  const wanted = new Set([...all.keys()].filter(isWanted));

  const prefabs: PrefabSource[] = [];
  // A set's iteration also reaches values added while it runs, so this loop ends only when no new
  // prefabs turn up. Adding a path that is already in the set changes nothing, so even prefabs
  // that use each other are compiled once.
  for (const path of wanted) {
    const source = all.get(path);
    if (!source) continue;
    const data = await output.attempt(source.file, async () =>
      compilePrefab(path, await readModule<PrefabElement>(source.file)),
    );
    if (!data) continue;
    const uses = assetsIn(data);
    prefabs.push({ path, data, uses });
    // `uses` can also name assets that aren't prefabs, and those have no source here.
    for (const used of uses) if (all.has(used)) wanted.add(used);
  }
  output.problems.push(...circles(prefabs));
  return prefabs;
}

/** A prefab that uses itself, in however many steps, could never finish loading. */
function circles(prefabs: PrefabSource[]): string[] {
  const byPath = new Map(prefabs.map((prefab) => [prefab.path, prefab]));
  const done = new Set<string>();
  const found: string[] = [];
  const visit = (path: string, above: string[]): void => {
    if (above.includes(path)) found.push(`Prefab "${path}": uses itself (${[...above, path].join(' → ')})`);
    // `done` spares prefabs that several others share from being walked again, and `above` ends
    // the recursion inside a cycle.
    if (done.has(path) || above.includes(path)) return;
    for (const used of byPath.get(path)?.uses ?? []) visit(used, [...above, path]);
    done.add(path);
  };
  for (const { path } of prefabs) visit(path, []);
  return found;
}
