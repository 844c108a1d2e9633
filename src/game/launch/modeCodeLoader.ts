/// <reference types="vite/client" />
import { findClass } from '#engine';
import { GAME_MODES } from '#game/config/modes';
import { importWithRetry } from '#game/framework/loader/importWithRetry';

/**
 * Returns the function that loads the code of a folder in `module/` (a mode or the test tools), or undefined if there
 * is none.
 */
const findFolderLoader = (folder: string): (() => Promise<unknown>) | undefined =>
  import.meta.glob('./modes/*.ts')[`./modes/${folder}.ts`];

/** Maps view folders to mode folders, because some modes use different names for them. */
const modeFolderByViewFolder = new Map(
  Object.values(GAME_MODES).map(({ folder, views = folder }) => [views, folder]),
);

/** Loads the code of modes when it is needed. */
export const modeCodeLoader = {
  /** Whether the mode has been implemented. */
  has(folder: string): boolean {
    return findFolderLoader(folder) !== undefined;
  },

  async load(folder: string): Promise<void> {
    await findFolderLoader(folder)?.();
  },

  /**
   * Loads the code that a view needs, for example `ModeChains` for `ui/ModeChains/…`. Returns null if no code has to be
   * loaded.
   */
  loadForView(view: string): Promise<void> | null {
    const names = view.split('/');
    const folder = names.map((name) => modeFolderByViewFolder.get(name) ?? name).find(modeCodeLoader.has);
    return folder && !findClass(names.at(-1)!) ? importWithRetry(() => modeCodeLoader.load(folder)) : null;
  },
};
