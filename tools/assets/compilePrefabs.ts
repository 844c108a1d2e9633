/*
 * Turns each prefab and scene source into plain data plus the list of assets it refers to. Files
 * are evaluated one after another, each compiled view is checked against what its class declares,
 * and the finished list is then searched for cycles. Problems are returned next to the prefabs
 * instead of thrown, because `buildAssets` caches the whole result and has to report them again in
 * a build that skips this step.
 */
import { findClass } from '#engine';
import { compilePrefab } from '#engine/prefab/compilePrefab';
import { findAssetPaths } from '#engine/prefab/findAssetPaths';
import type { PrefabElement } from '#engine/prefab/jsx-runtime';
import type { PrefabData } from '#engine/prefab/PrefabData';
import { MVC } from '#game/framework/MVC';
import { findSourceFiles, importDefault, readOrReportProblem, type SourceFile } from './sources';

export interface PrefabSource {
  path: string;
  data: PrefabData;
  /** Paths of the assets that the prefab refers to. */
  usedAssetPaths: string[];
}

/**
 * Scene paths get the prefix `scenes/`, by which `buildAssets` later finds the pictures of the
 * title screen.
 */
const findPrefabAndSceneFiles = (): SourceFile[] => [
  ...findSourceFiles('assets/prefabs', /\.tsx$/).filter(({ path }) => !path.startsWith('kit/')),
  ...findSourceFiles('assets/scenes', /\.tsx$/).map(({ fullPath, path }) => ({
    fullPath,
    path: `scenes/${path}`,
  })),
];

/** Evaluates all prefab sources, which also loads the component classes that they use. */
export async function compilePrefabs(): Promise<{ prefabs: PrefabSource[]; problems: string[] }> {
  const prefabs: PrefabSource[] = [];
  const problems: string[] = [];
  for (const { fullPath, path } of findPrefabAndSceneFiles()) {
    const data = await readOrReportProblem(problems, fullPath, async () => {
      const compiled = compilePrefab(path, await importDefault<PrefabElement>(fullPath));
      // This has to follow the import, which loads the component classes that the check looks up.
      assertViewIsDeclared(compiled);
      return compiled;
    });
    if (data) prefabs.push({ path, data, usedAssetPaths: findAssetPaths(data) });
  }
  return { prefabs, problems: [...problems, ...findPrefabCycleErrors(prefabs)] };
}

function assertViewIsDeclared({ name, root }: PrefabData): void {
  // Only components on the root node count. A class that `findClass` doesn't find makes the prefab
  // an ordinary one, not a view.
  const isView = root.components?.some((part) => findClass(part.class)?.prototype instanceof MVC.BaseView);
  if (isView && !MVC.isViewName(name))
    throw new Error(`the root node is named "${name}", but no view class has or declares this name`);
  if (isView && !MVC.isLayerDeclaredForView(name))
    throw new Error(`the view ${name} has no layer: its class needs @MVC.uilayer(MVC.eUILayer.…)`);
}

/**
 * Returns an error for each prefab that contains itself, directly or through other prefabs. Such a prefab would never
 * finish loading.
 */
function findPrefabCycleErrors(prefabs: PrefabSource[]): string[] {
  const byPath = new Map(prefabs.map((prefab) => [prefab.path, prefab]));
  const checked = new Set<string>();
  const errors: string[] = [];
  const visit = (path: string, ancestors: string[]): void => {
    if (ancestors.includes(path))
      errors.push(`Prefab "${path}" uses itself: ${[...ancestors, path].join(' → ')}`);
    // The cycle test above comes first, so a → b → a is reported once, while visiting a.
    // Afterwards both are in `checked`, and starting from b finds nothing new.
    if (checked.has(path) || ancestors.includes(path)) return;
    for (const used of byPath.get(path)?.usedAssetPaths ?? []) visit(used, [...ancestors, path]);
    checked.add(path);
  };
  for (const { path } of prefabs) visit(path, []);
  return errors;
}
