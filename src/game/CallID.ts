import type { Component, Vec2 } from '#engine';
import type { MVC } from '#game/framework/MVC';
import type { Game } from '#game/module/fight/Game';
import type { KnapsackVo } from '#game/vo/KnapsackVo';
import type { Level } from '#game/vo/Level';

/** What one module asks of the one that knows; at most one answers. */
export enum CallID {
  _Start = 999,
  Setting_IsEnableMusic = 1000,
  Setting_IsEnableAudio,
  Setting_IsEnableShake,
  Setting_GetRealDesignSize,
  Login_GetServerInfo,
  Game_GetLeverVo,
  Fight_GetMaxStageNum,
  Fight_GetMainRole,
  Fight_GetBoss,
  Fight_GetCutMode,
  Platform_CanNavigateTo,
  Fight_GetKnapsackMgr,
  View_GetFightUIView,
  View_GetPassiveSkillView,
  Nls_GetManager,
  Fight_GetWeatherID,
  GetFightMenu,
  AD_ShowVideo,
  M3_GetBuffList,
  ModeBack_CheckPoit,
  M20_GetMenuView,
  M20_GetShopView,
  M20_SelectEquip,
  Fight_GetCutGameData,
  Ks_IsFromDestop,
  M20_SelectRole,
  Platform_CanAddDestop,
  Platform_GetScene,
  Shop_GetInfo,
  Shop_GetItem,
  Item_User,
  Shop_GetProductList,
  Ad_VideoType,
  Badge_Get,
  Fight_GetCutSelectSpeed,
  Ad_ModeVideoNum,
  Fight_GetFightID,
  Fight_PackView_getPropCount,
  Platform_Query,
  Platform_CdKey,
  Platform_RecommendKey,
}

/** Analytics fields of the running fight; worlds add their own. */
export interface FightReport {
  Mode: Game.Mode;
  /** Rewarded videos watched in this mode. */
  AdNums?: number;
  FightID?: number;
  Lv?: number;
  Batch?: number;
  [field: string]: unknown;
}

/** A price to pay from the main item bag; `call` runs only when it was paid. */
export interface ItemPayment {
  /** The currency's id. */
  type: number;
  val: number;
  call: (code: number) => void;
}

/** The answerer of each request. An asker also has to live with no answer; ids that aren't listed never get one. */
export interface CallAnswerers {
  [CallID.Setting_IsEnableMusic]: () => boolean;
  [CallID.Setting_IsEnableShake]: () => boolean;
  [CallID.Game_GetLeverVo]: () => Level.Mgr | undefined;
  [CallID.Fight_GetMainRole]: () => Component | undefined;
  [CallID.Fight_GetBoss]: () => Component | undefined;
  [CallID.Fight_GetCutMode]: () => Game.Mode;
  [CallID.Platform_CanNavigateTo]: () => boolean;
  [CallID.Fight_GetKnapsackMgr]: (bag: string) => KnapsackVo.Mgr | undefined;
  [CallID.View_GetFightUIView]: () => MVC.BaseView;
  [CallID.Fight_GetWeatherID]: () => unknown;
  [CallID.ModeBack_CheckPoit]: (points: Vec2[], item: Component, flag?: boolean) => unknown;
  [CallID.M20_GetMenuView]: () => MVC.BaseView;
  [CallID.M20_GetShopView]: () => MVC.BaseView;
  [CallID.M20_SelectEquip]: () => MVC.BaseView;
  [CallID.Fight_GetCutGameData]: () => FightReport;
  [CallID.Ks_IsFromDestop]: () => boolean;
  [CallID.M20_SelectRole]: () => MVC.BaseView;
  [CallID.Platform_CanAddDestop]: () => boolean;
  [CallID.Platform_GetScene]: () => string;
  [CallID.Shop_GetInfo]: () => void;
  [CallID.Shop_GetItem]: () => void;
  [CallID.Item_User]: (payment: ItemPayment) => void;
  [CallID.Shop_GetProductList]: () => unknown[] | undefined;
  /** 1 for a played video, else the currency id of the coupon that stood in for it. */
  [CallID.Ad_VideoType]: () => number;
  [CallID.Badge_Get]: (key: string | number, id?: number | string) => unknown;
  [CallID.Fight_GetCutSelectSpeed]: () => number;
  [CallID.Ad_ModeVideoNum]: () => number;
  [CallID.Fight_GetFightID]: () => number;
  [CallID.Fight_PackView_getPropCount]: (equip: number) => number;
  /** How the host was asked to start the game; `mode` names a level to open directly. */
  [CallID.Platform_Query]: () => { mode?: string | number; [key: string]: unknown } | undefined;
  [CallID.Platform_CdKey]: () => string | undefined;
  [CallID.Platform_RecommendKey]: () => string | null;
}

export enum RedPointID {
  THREEDAY_LOGIN = 70000,
}
