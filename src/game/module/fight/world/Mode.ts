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
  /** The mode of the latest request: entries are shared. */
  type = Mode.NONE;

  constructor(
    readonly name?: string,
    readonly icon?: string,
  ) {}

  get data(): MVC.OpenArgs {
    return MVC.openArgs();
  }
}

export const ModeMouth: Partial<Record<Mode, Mouth>> & { [Mode.NONE]: Mouth } = {
  [Mode.NONE]: new Mouth(),
  [Mode.BACKPACKHERO]: new Mouth(),
  [Mode.THROWINGKNIFE]: new Mouth('飞刀模式', 'img/ModeTKnife/icon_sjxyx'),
  [Mode.PICKUPBULLETS]: new Mouth('让子弹飞', 'img/ModePickupBullet/icon_zbzd'),
  [Mode.BULLETSREBOUND]: new Mouth('弹来弹去', 'img/ModeBulletsRebound/icon_tltq'),
  [Mode.CHAINS]: new Mouth('末日屠龙', 'img/ModeChains/icon_tcl'),
  [Mode.TIDEDEFEND]: new Mouth('尸潮防线', 'img/ModeTideDefend/icon_mtwf'),
  [Mode.MANGUARDS]: new Mouth('一弹射穿', 'img/ModeManGuards/icon_ydsc'),
  [Mode.ALLOUTATTACK]: new Mouth('全军出击', 'img/ModeAllOutAttack/icon_qjcj'),
  [Mode.DRAGONWAR]: new Mouth('龙神战争', 'img/ModeAllOutAttack/icon_qjcj'),
};

export function getMouth(mode: Mode): Mouth {
  const mouth = ModeMouth[mode] ?? ModeMouth[Mode.NONE];
  mouth.type = mode;
  return mouth;
}

/** The mode being played; NONE in the lobby. */
export const getCutMode = (): Mode => Notifier.call(CallID.Fight_GetCutMode) ?? Mode.NONE;
