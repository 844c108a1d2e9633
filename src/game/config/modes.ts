/** What is played: the chapters, the backpack battle, the small modes. The numbers stand in tables and links. */
export enum Mode {
  NONE = 0,
  ROUGUELIKE = 1,
  TOWER = 2,
  CATGAME = 3,
  HIDEGAME = 4,
  MOYUTOWER = 5,
  BACKPACKHERO = 20,
  THROWINGKNIFE = 30,
  PICKUPBULLETS = 31,
  BULLETSREBOUND = 32,
  CHAINS = 33,
  TIDEDEFEND = 34,
  MANGUARDS = 35,
  ALLOUTATTACK = 36,
  DRAGONWAR = 37,
  GUARDINGMID = 38,
  JUMPBALL = 39,
  MATERIAL = 50,
}

/** All that the rest of the game knows of a mode. */
export interface ModeRow {
  /** Its code, below `module/`: a chunk that comes before the first fight. */
  folder: string;
  /** Its views, below `ui/`, where they have a folder of another name. */
  views?: string;
  /** The view that is its fight, where it isn't named like those of the other modes. */
  scene?: string;
  /** The prefab of its hero: nobody pays for a fight before he is there. */
  hero?: string;
  /** Of others without whom there is no fight. */
  cast?: string[];
  /** Shown where a level has no name or picture of its own. */
  name?: string;
  icon?: string;
  /** How the hub lists its levels: behind a tab, or only when it is asked for the mode. */
  hub?: 'tab' | 'list';
  /** Tables of its own, in place of those that all modes share. */
  tables?: Partial<
    Record<'Buff' | 'Skill' | 'MonsterLv', 'MiniGameBuff' | 'MiniGameSkill' | 'MiniMonsterLv'>
  >;
  /** A running fight is left through the settings; those of other modes end with their result. */
  hasExit?: boolean;
}

export const MODES: Partial<Record<Mode, ModeRow>> = {
  [Mode.CATGAME]: { folder: 'ModeCatGame' },
  [Mode.BACKPACKHERO]: {
    folder: 'ModeBackpackHero',
    hero: 'entity/fight/ModeBackpackHero/BackpackHeroHome',
    cast: [
      'ui/ModeBackpackHero/M20_Fight_PackView',
      'entity/fight/ModeBackpackHero/M20Prop',
      'entity/fight/Monster',
      'entity/fight/MonsterElite',
      'entity/fight/MonsterBoss',
    ],
    hasExit: true,
  },
  [Mode.THROWINGKNIFE]: {
    folder: 'ModeThrowingKnife',
    views: 'ModeTKnife',
    hero: 'entity/fight/ModeTKnife/role',
    cast: ['entity/fight/ModeTKnife/monster'],
    name: '飞刀模式',
    icon: 'img/ModeTKnife/icon_sjxyx',
    hub: 'tab',
    hasExit: true,
  },
  [Mode.PICKUPBULLETS]: {
    folder: 'ModePickUpBullets',
    hero: 'entity/fight/ModePickUpBullets/role',
    cast: [
      'entity/fight/ModePickUpBullets/MPUBGoodsBullet',
      'entity/fight/ModePickUpBullets/MPUBGoodsBullet2',
    ],
    name: '让子弹飞',
    icon: 'img/ModePickupBullet/icon_zbzd',
    hub: 'tab',
  },
  [Mode.BULLETSREBOUND]: {
    folder: 'ModeBulletsRebound',
    hero: 'entity/fight/ModeBulletsRebound/role',
    cast: ['entity/fight/ModeBulletsRebound/monster'],
    name: '弹来弹去',
    icon: 'img/ModeBulletsRebound/icon_tltq',
    hub: 'tab',
  },
  [Mode.CHAINS]: {
    folder: 'ModeChains',
    hero: 'entity/fight/ModeChains/role',
    cast: ['entity/fight/DragonBody'],
    name: '末日屠龙',
    icon: 'img/ModeChains/icon_tcl',
    hub: 'tab',
    hasExit: true,
  },
  [Mode.TIDEDEFEND]: {
    hero: 'entity/fight/ModeTideDefend/roleMod',
    cast: ['entity/fight/ModeTideDefend/MonstarRailing'],
    folder: 'ModeTideDefend',
    name: '尸潮防线',
    icon: 'img/ModeTideDefend/icon_mtwf',
    hub: 'tab',
  },
  [Mode.MANGUARDS]: {
    folder: 'ModeManGuards',
    hero: 'entity/fight/ModeManGuards/role',
    cast: ['entity/fight/ModeManGuards/monster'],
    name: '一弹射穿',
    icon: 'img/ModeManGuards/icon_ydsc',
    hub: 'tab',
  },
  [Mode.ALLOUTATTACK]: {
    folder: 'ModeAllOutAttack',
    hero: 'entity/fight/ModeAllOutAttack/role',
    cast: ['entity/fight/ModeAllOutAttack/Monster'],
    name: '全军出击',
    icon: 'img/ModeAllOutAttack/icon_qjcj',
    hub: 'tab',
  },
  [Mode.DRAGONWAR]: {
    folder: 'ModeDragonWar',
    name: '龙神战争',
    icon: 'img/ModeAllOutAttack/icon_qjcj',
    hub: 'list',
  },
  [Mode.GUARDINGMID]: {
    folder: 'ModeGuardingMid',
    hero: 'entity/fight/ModeGuardingMid/role',
    cast: ['entity/fight/ModeGuardingMid/rolePet', 'entity/fight/ModeGuardingMid/ModeGuardingFlap'],
    tables: { Buff: 'MiniGameBuff', Skill: 'MiniGameSkill', MonsterLv: 'MiniMonsterLv' },
    hasExit: true,
  },
  [Mode.JUMPBALL]: {
    folder: 'ModeJumpBall',
    scene: 'JumpBallScenne',
    cast: ['ui/ModeJumpBall/Ball'],
    hasExit: true,
  },
  [Mode.MATERIAL]: { folder: 'ModeMaterial', hasExit: true },
};

/** Paths of the mode's views: its fight, and what is shown over it. */
export function viewsOf(mode: Mode): { scene: string; hud: string; result: string } {
  const { folder = '', views = folder, scene = `M${mode}_FightScene` } = MODES[mode] ?? {};
  return {
    scene: `ui/${views}/${scene}`,
    hud: `ui/${views}/M${mode}_FightUIView`,
    result: `ui/${views}/M${mode}_Pop_GameEnd`,
  };
}

/** The modes that the hub lists so, in their order. */
export const modesInHub = (how: ModeRow['hub']): Mode[] =>
  Object.entries(MODES)
    .filter(([, row]) => row.hub === how)
    .map(([mode]) => Number(mode));
