import type { Manifest } from '#engine/assets/manifest';

/** Bytes. What hosts allow at most, but for one or two that the README names. */
export const MAIN_LIMIT = 4_000_000;
export const WHOLE_LIMIT = 20_000_000;

/** What the host brings before the game starts; the game asks for all others when it first needs one of their files. */
export const MAIN = 'main';

/**
 * The host's packages in the order in which a new player needs them, each with its assets: single ones, or all in a
 * folder. Several assets may share a file: it goes where the first of them is needed. `npm run hosts` fails when a start
 * needs another package than the first two before its fight.
 */
const PACKAGES: Record<string, readonly string[]> = {
  /** The title, and by itself all that its scene uses. */
  [MAIN]: ['scenes', 'img/start'],
  'pack-first': [
    'config',
    'audio',
    'ui/loading',
    'ui/common',
    'ui/bottombar',
    'ui/fight',
    'ui/ModeChains',
    'entity/fight/ModeChains',
    'entity/fight/Bullet',
    'entity/fight/DragonBody',
    'entity/fight/effect',
    'bones/ui',
    'bones/role',
    'bones/monster',
    'bones/skill',
    'img/ModeChains/icon_boss',
    'img/buff',
    'img/bullet',
    'img/digits',
    'img/fight/halo',
    'img/fx',
    'img/hero/sword',
    'img/hero/shuai',
    'img/kit',
    'img/lv/fence',
    'img/lv/platform',
    'img/map/ground01',
    'img/monster/crate',
    'img/monster/bits',
    'img/monster/teal',
    'img/monster/red',
  ],
  'pack-lobby': [
    'img/icon',
    'img/common',
    'img/lobby',
    'img/ui',
    'img/prop',
    'img/mini',
    'img/ModeBackpackHero',
    'img/ModeChains/ui',
    'img/ModeChains/bg',
    'img/Activity_SignInView',
    'img/hero',
    'texture',
    'ui',
  ],
  /** All else: the later chapters, the backpack battle and the small modes. */
  'pack-fights': [],
};

export const PACKAGE_NAMES = Object.keys(PACKAGES);

/** Which package each file of the manifest comes with. */
export function packageOfFiles({ assets }: Manifest): Map<string, string> {
  const isWithin = (path: string, folder: string) => path === folder || path.startsWith(`${folder}/`);
  for (const folder of PACKAGE_NAMES.flatMap((name) => PACKAGES[name]!)) {
    if (!Object.keys(assets).some((path) => isWithin(path, folder))) {
      throw new Error(`tools/minigame/packages.ts: there is no asset "${folder}"`);
    }
  }
  const title = new Set<string>();
  const addWithUses = (path: string): void => {
    if (title.has(path)) return;
    title.add(path);
    for (const entry of assets[path] ?? []) {
      if ('uses' in entry) entry.uses?.forEach(addWithUses);
    }
  };
  Object.keys(assets)
    .filter((path) => PACKAGES[MAIN]!.some((folder) => isWithin(path, folder)))
    .forEach(addWithUses);

  const rankOf = (path: string) => {
    if (title.has(path)) return 0;
    const rank = PACKAGE_NAMES.findIndex((name) => PACKAGES[name]!.some((folder) => isWithin(path, folder)));
    return rank < 0 ? PACKAGE_NAMES.length - 1 : rank;
  };
  const ranks = new Map<string, number>();
  for (const [path, entries] of Object.entries(assets)) {
    for (const { file } of entries)
      ranks.set(file, Math.min(ranks.get(file) ?? PACKAGE_NAMES.length, rankOf(path)));
  }
  return new Map([...ranks].map(([file, rank]) => [file, PACKAGE_NAMES[rank]!]));
}
