/// <reference types="vite/client" />
import { classByName } from '#engine';
import { MODES } from '#game/config/modes';
import { fetchCode } from '#game/framework/loader/fetchCode';

/** Loads what belongs to a folder below `module/`: a mode, or the testers' tools. Undefined without such a chunk. */
const loaderOf = (folder: string): (() => Promise<unknown>) | undefined =>
  import.meta.glob('./modes/*.ts')[`./modes/${folder}.ts`];

/** Modes whose views stand in a folder of another name, by that. */
const renamed = new Map(Object.values(MODES).map(({ folder, views = folder }) => [views, folder]));

/** The code that only those need who play a mode. */
export const modeCode = {
  /** Whether there is such a mode yet. */
  has(folder: string): boolean {
    return loaderOf(folder) !== undefined;
  },

  async load(folder: string): Promise<void> {
    await loaderOf(folder)?.();
  },

  /** What has to come before a view: `ui/ModeChains/…` needs `ModeChains`. Null when the view's code is there. */
  loadFor(view: string): Promise<void> | null {
    const names = view.split('/');
    const folder = names.map((name) => renamed.get(name) ?? name).find(modeCode.has);
    return folder && !classByName(names.at(-1)!) ? fetchCode(() => modeCode.load(folder)) : null;
  },
};
