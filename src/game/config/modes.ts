/** The game's modes: the chapters, the backpack battle and ten mini-games. Tables and links contain these numbers. */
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

/** Everything that code outside a mode needs to know about it. */
export interface ModeInfo {
  /**
   * Folder of the mode's code, relative to `module/`. The code is a separate chunk that is loaded before the first
   * fight.
   */
  folder: string;
  /** Folder of the mode's views, relative to `ui/`. If absent, it has the same name as `folder`. */
  views?: string;
  /**
   * Name of the view that contains the fight. By default, it is derived from the mode's number, for example
   * `M33_FightScene`.
   */
  scene?: string;
  /** Prefab of the hero. The player only pays for a fight after this prefab has loaded. */
  heroPrefabPath?: string;
  /** Other prefabs that must be loaded before a fight can start. */
  requiredPrefabPaths?: string[];
  /** Default name for levels that have none. */
  name?: string;
  icon?: string;
  /**
   * Where `MoreGamesView`, the mini-game menu, lists the mode's levels. `tab`: in their own tab. `list`: only if the
   * menu is opened for this mode.
   */
  menuPlacement?: 'tab' | 'list';
  /** Tables that the mode uses instead of the shared ones. */
  tableOverrides?: Partial<
    Record<'Buff' | 'Skill' | 'MonsterLv', 'MiniGameBuff' | 'MiniGameSkill' | 'MiniMonsterLv'>
  >;
  /** Whether the player can leave a fight through the settings. In other modes, a fight only ends with its result. */
  canLeaveFight?: boolean;
}

export const GAME_MODES: Partial<Record<Mode, ModeInfo>> = {
  [Mode.CATGAME]: { folder: 'ModeCatGame' },
  [Mode.BACKPACKHERO]: {
    folder: 'ModeBackpackHero',
    heroPrefabPath: 'entity/fight/ModeBackpackHero/BackpackHeroHome',
    requiredPrefabPaths: [
      'ui/ModeBackpackHero/M20_Fight_PackView',
      'entity/fight/ModeBackpackHero/M20Prop',
      'entity/fight/Monster',
      'entity/fight/MonsterElite',
      'entity/fight/MonsterBoss',
    ],
    canLeaveFight: true,
  },
  [Mode.THROWINGKNIFE]: {
    folder: 'ModeThrowingKnife',
    views: 'ModeTKnife',
    heroPrefabPath: 'entity/fight/ModeTKnife/role',
    requiredPrefabPaths: ['entity/fight/ModeTKnife/monster'],
    name: '飞刀模式',
    icon: 'img/ModeTKnife/icon_sjxyx',
    menuPlacement: 'tab',
    canLeaveFight: true,
  },
  [Mode.PICKUPBULLETS]: {
    folder: 'ModePickUpBullets',
    heroPrefabPath: 'entity/fight/ModePickUpBullets/role',
    requiredPrefabPaths: [
      'entity/fight/ModePickUpBullets/MPUBGoodsBullet',
      'entity/fight/ModePickUpBullets/MPUBGoodsBullet2',
    ],
    name: '让子弹飞',
    icon: 'img/ModePickupBullet/icon_zbzd',
    menuPlacement: 'tab',
  },
  [Mode.BULLETSREBOUND]: {
    folder: 'ModeBulletsRebound',
    heroPrefabPath: 'entity/fight/ModeBulletsRebound/role',
    requiredPrefabPaths: ['entity/fight/ModeBulletsRebound/monster'],
    name: '弹来弹去',
    icon: 'img/ModeBulletsRebound/icon_tltq',
    menuPlacement: 'tab',
  },
  [Mode.CHAINS]: {
    folder: 'ModeChains',
    heroPrefabPath: 'entity/fight/ModeChains/role',
    requiredPrefabPaths: ['entity/fight/DragonBody'],
    name: '末日屠龙',
    icon: 'img/ModeChains/icon_tcl',
    menuPlacement: 'tab',
    canLeaveFight: true,
  },
  [Mode.TIDEDEFEND]: {
    heroPrefabPath: 'entity/fight/ModeTideDefend/roleMod',
    requiredPrefabPaths: ['entity/fight/ModeTideDefend/MonstarRailing'],
    folder: 'ModeTideDefend',
    name: '尸潮防线',
    icon: 'img/ModeTideDefend/icon_mtwf',
    menuPlacement: 'tab',
  },
  [Mode.MANGUARDS]: {
    folder: 'ModeManGuards',
    heroPrefabPath: 'entity/fight/ModeManGuards/role',
    requiredPrefabPaths: ['entity/fight/ModeManGuards/monster'],
    name: '一弹射穿',
    icon: 'img/ModeManGuards/icon_ydsc',
    menuPlacement: 'tab',
  },
  [Mode.ALLOUTATTACK]: {
    folder: 'ModeAllOutAttack',
    heroPrefabPath: 'entity/fight/ModeAllOutAttack/role',
    requiredPrefabPaths: ['entity/fight/ModeAllOutAttack/Monster'],
    name: '全军出击',
    icon: 'img/ModeAllOutAttack/icon_qjcj',
    menuPlacement: 'tab',
  },
  [Mode.DRAGONWAR]: {
    folder: 'ModeDragonWar',
    name: '龙神战争',
    icon: 'img/ModeAllOutAttack/icon_qjcj',
    menuPlacement: 'list',
  },
  [Mode.GUARDINGMID]: {
    folder: 'ModeGuardingMid',
    heroPrefabPath: 'entity/fight/ModeGuardingMid/role',
    requiredPrefabPaths: [
      'entity/fight/ModeGuardingMid/rolePet',
      'entity/fight/ModeGuardingMid/ModeGuardingFlap',
    ],
    tableOverrides: { Buff: 'MiniGameBuff', Skill: 'MiniGameSkill', MonsterLv: 'MiniMonsterLv' },
    canLeaveFight: true,
  },
  [Mode.JUMPBALL]: {
    folder: 'ModeJumpBall',
    scene: 'JumpBallScenne',
    requiredPrefabPaths: ['ui/ModeJumpBall/Ball'],
    canLeaveFight: true,
  },
  [Mode.MATERIAL]: { folder: 'ModeMaterial', canLeaveFight: true },
};

/** Returns the prefab paths of the mode's views: the fight, the HUD and the result. */
export function getModeViewPaths(mode: Mode): { scene: string; hud: string; result: string } {
  const { folder = '', views = folder, scene = `M${mode}_FightScene` } = GAME_MODES[mode] ?? {};
  return {
    scene: `ui/${views}/${scene}`,
    hud: `ui/${views}/M${mode}_FightUIView`,
    result: `ui/${views}/M${mode}_Pop_GameEnd`,
  };
}

/** Returns the modes that `MoreGamesView` lists in the given place, in ascending order. */
export const getModesByMenuPlacement = (placement: ModeInfo['menuPlacement']): Mode[] =>
  Object.entries(GAME_MODES)
    .filter(([, row]) => row.menuPlacement === placement)
    .map(([mode]) => Number(mode));
