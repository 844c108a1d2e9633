/** Requests between modules. Each request has at most one handler. */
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

/**
 * The handler type of each request. Requests that aren't listed are never handled, so callers also have to expect
 * undefined. Each feature adds the requests that it handles to this interface in its own `events.ts`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features extend it.
export interface CallHandlers {}
