/** What the host brings before the game starts; the game asks for all others when it first needs one of their files. */
export const MAIN = 'main';

/**
 * The host's packages in the order in which a new player needs them, each with its assets: single ones, or all in a
 * folder. What they use comes with them, unless an earlier package has it. Several assets may share a file, which goes
 * where the first of them is needed. `npm run hosts` fails when a start needs another package than the first two before
 * its fight. The names are letters alone: not every host takes more.
 */
export const PACKAGES: Record<string, readonly string[]> = {
  /** The title. */
  [MAIN]: ['scenes', 'img/start'],
  /** The first chapter's fight; its end is fetched while it runs. */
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
  /** Whatever isn't named above: the later chapters, the backpack battle and the small modes. */
  packFights: [],
};
