/** What the host brings before the game starts; the game asks for all others when it first needs one of their files. */
export const MAIN = 'main';

/**
 * The host's packages in the order in which a new player needs them, each with its assets: single ones, or all in a
 * folder. Several assets may share a file: it goes where the first of them is needed. `npm run hosts` fails when a start
 * needs another package than the first two before its fight.
 */
export const PACKAGES: Record<string, readonly string[]> = {
  /** The title. All that these use comes with them. */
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
  /** Whatever isn't named above: the later chapters, the backpack battle and the small modes. */
  'pack-fights': [],
};
