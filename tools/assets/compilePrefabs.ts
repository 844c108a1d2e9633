import { classByName } from '#engine';
import { assetsIn } from '#engine/prefab/assetsIn';
import { compilePrefab } from '#engine/prefab/compilePrefab';
import type { PrefabElement } from '#engine/prefab/jsx-runtime';
import type { PrefabData } from '#engine/prefab/PrefabData';
import { MVC } from '#game/framework/MVC';
import { attempt, readModule, type SourceFile, sourceFiles } from './sources';

export interface PrefabSource {
  path: string;
  data: PrefabData;
  /** Paths of the assets that it names. */
  uses: string[];
}

const sources = (): SourceFile[] => [
  ...sourceFiles('assets/prefabs', /\.tsx$/).filter(({ path }) => !path.startsWith('kit/')),
  ...sourceFiles('assets/scenes', /\.tsx$/).map(({ file, path }) => ({ file, path: `scenes/${path}` })),
];

/** Evaluates all prefab sources, and with them the component classes that they name. */
export async function compilePrefabs(): Promise<{ prefabs: PrefabSource[]; problems: string[] }> {
  const prefabs: PrefabSource[] = [];
  const problems: string[] = [];
  for (const { file, path } of sources()) {
    const data = await attempt(problems, file, async () => {
      const compiled = compilePrefab(path, await readModule<PrefabElement>(file));
      checkView(compiled);
      return compiled;
    });
    if (data) prefabs.push({ path, data, uses: assetsIn(data) });
  }
  return { prefabs, problems: [...problems, ...circles(prefabs)] };
}

function checkView({ name, root }: PrefabData): void {
  const isView = root.components?.some((part) => classByName(part.class)?.prototype instanceof MVC.BaseView);
  if (isView && !MVC.isViewName(name))
    throw new Error(`no class bears or declares the root's name "${name}"`);
  if (isView && !MVC.hasLayer(name))
    throw new Error(`the view ${name} stands on no layer: its class needs @MVC.uilayer(MVC.eUILayer.…)`);
}

/** A prefab that uses itself, in however many steps, could never finish loading. */
function circles(prefabs: PrefabSource[]): string[] {
  const byPath = new Map(prefabs.map((prefab) => [prefab.path, prefab]));
  const done = new Set<string>();
  const found: string[] = [];
  const visit = (path: string, above: string[]): void => {
    if (above.includes(path)) found.push(`Prefab "${path}" uses itself: ${[...above, path].join(' → ')}`);
    if (done.has(path) || above.includes(path)) return;
    for (const used of byPath.get(path)?.uses ?? []) visit(used, [...above, path]);
    done.add(path);
  };
  for (const { path } of prefabs) visit(path, []);
  return found;
}
