import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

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

/** How a mode is started, and shown where a level has no name or picture of its own. */
class Mouth {
  readonly mouth = ListenID.Game_Load;
  /** Whether the lobby's oldest buttons may open it. */
  readonly isUnlock: boolean = false;

  constructor(
    readonly type: Mode,
    readonly name?: string,
    readonly icon?: string,
  ) {}

  get data(): MVC.OpenArgs {
    return MVC.openArgs();
  }
}

const entries = [
  new Mouth(Mode.THROWINGKNIFE, '飞刀模式', 'img/ModeTKnife/icon_sjxyx'),
  new Mouth(Mode.PICKUPBULLETS, '让子弹飞', 'img/ModePickupBullet/icon_zbzd'),
  new Mouth(Mode.BULLETSREBOUND, '弹来弹去', 'img/ModeBulletsRebound/icon_tltq'),
  new Mouth(Mode.CHAINS, '末日屠龙', 'img/ModeChains/icon_tcl'),
  new Mouth(Mode.TIDEDEFEND, '尸潮防线', 'img/ModeTideDefend/icon_mtwf'),
  new Mouth(Mode.MANGUARDS, '一弹射穿', 'img/ModeManGuards/icon_ydsc'),
  new Mouth(Mode.ALLOUTATTACK, '全军出击', 'img/ModeAllOutAttack/icon_qjcj'),
  new Mouth(Mode.DRAGONWAR, '龙神战争', 'img/ModeAllOutAttack/icon_qjcj'),
];

export const ModeMouth: Partial<Record<Mode, Mouth>> = Object.fromEntries(
  entries.map((entry) => [entry.type, entry]),
);

/** Modes without a name of their own get a plain entry. */
export const getMouth = (mode: Mode): Mouth => ModeMouth[mode] ?? new Mouth(mode);

/** The mode being played; NONE in the lobby. */
export const getCutMode = (): Mode => Notifier.call(CallID.Fight_GetCutMode) ?? Mode.NONE;
