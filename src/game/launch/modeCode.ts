/** Each mode by its folder below `module/`, which its prefabs' folder is named after: a chunk of its own. */
const chunks: Record<string, () => Promise<unknown>> = {
  ModeChains: () => import('./modes/ModeChains'),
  // The testers' tools: they are there as soon as they have come.
  test: () => import('./modes/test'),
};
const loaded = new Set<string>();

/** The code that only those need who play a mode. */
export const modeCode = {
  /** Whether there is such a mode yet. */
  has(folder: string): boolean {
    return folder in chunks;
  },

  async load(folder: string): Promise<void> {
    await chunks[folder]?.();
    loaded.add(folder);
  },

  /** What has to come before a prefab: `ui/ModeChains/…` needs `ModeChains`. Null when everything is there. */
  loadFor(prefab: string): Promise<void> | null {
    const missing = prefab.split('/').find((folder) => folder in chunks && !loaded.has(folder));
    return missing ? modeCode.load(missing) : null;
  },
};
