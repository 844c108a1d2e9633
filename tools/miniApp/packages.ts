/**
 * The package that the platform loads before the game starts. The game requests each of the other packages when it
 * first needs one of their files.
 */
export const MAIN_PACKAGE_NAME = 'main';

/**
 * The packages into which the game's assets are split for mini-app platforms, in the order in which a new player needs
 * them. Each package lists its assets, or folders that it contains completely. All assets that these use are included
 * as well, unless they are in an earlier package. If several assets share a file, it belongs to the first package that
 * needs one of them.
 *
 * `npm run platforms` fails if the game needs more than the first two packages before a new player's first fight. Names
 * may only consist of letters, because some platforms don't support other characters.
 */
export const ASSET_FOLDERS_BY_PACKAGE: Record<string, readonly string[]> = {
  /** The title screen. Everything in this package has to be loaded before the player sees anything. */
  [MAIN_PACKAGE_NAME]: ['scenes', 'img/start'],
  /**
   * The fight in the first chapter. Everything that is needed when it ends is in the next package, which is loaded
   * during the fight.
   */
  packFirst: [
    'config',
    'audio',
    'ui/loading',
    'ui/common/alert',
    'ui/bottombar',
    'ui/ModeChains/M33_FightScene',
    'ui/ModeChains/M33_FightUIView',
    'ui/ModeChains/M33_FightBuffView',
    'ui/fight/DamagePanel',
    'entity/fight/ModeChains/role',
    'entity/fight/DragonBody',
    'entity/fight/Bullet',
    'entity/fight/effect',
    'bones/monster/m30201',
    'bones/monster/m31004',
    'bones/role/3000',
    'bones/skill',
    'img/buff',
    'img/bullet',
    'img/digits',
    'img/fx',
    'img/map/ground01',
  ],
  packLobby: [
    'ui',
    'img/icon',
    'img/hub',
    'img/lobby',
    'img/mini',
    'img/prop',
    'img/ModeBackpackHero',
    'texture',
  ],
  /** Everything that isn't listed above: the later chapters, the backpack battle and the mini-games. */
  packFights: [],
};
