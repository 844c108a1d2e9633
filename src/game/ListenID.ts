import type { Node, Point, Vec2 } from '#engine';
import type { MVC } from '#game/framework/MVC';
import type { Game } from '#game/module/fight/Game';
import type { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';

/** What modules announce to each other. The values are fixed: some also name events of a fighter's own node. */
export enum ListenID {
  _Start = 999,

  Game_UpdateGold = 1000,
  Game_UpdatePower,
  Game_SecondDay,
  Game_StartLoadMap,
  Game_EndLoadMap,
  Game_Load,
  Game_Replay,
  Game_NextLV,
  Game_PauseTime,
  Cheat_ShowCheatInfo,

  Cheat_SetStageNum = 1010,
  Cheat_PassGuide,
  Net_InitSocketCallback,
  Platform_NavigateTo,
  Platform_SetClipboardData,
  Platform_checkFeedSubscribeStatus,
  Platform_byteDaceReportScene,
  Login_Start,
  Login_Finish,
  Login_SelectServer,

  Login_ConnectServer = 1020,
  Login_UpdateServerList,
  Login_SwitchServer,
  Login_OnConnectServer,
  Login_OpenSelectServerView,
  AgeCanView_Open,
  AgeCanView_Close,
  Net_OnReady,
  Net_OnDisconnect,
  Net_Disconnect,

  Net_Reconnect = 1030,
  Net_Error,
  Ad_ShowBanner,
  Ad_HideBanner,
  Ad_ShowVideo,
  Ad_ShowFullVideo,
  Ad_BannerCall,
  Ad_ShowInsertAd,
  Ad_ShowNativeAd,
  Ad_CheckShowNativeAd,

  Ad_HideNativeAd = 1040,
  Ad_ResetAutoFullAdTime,
  Ad_ShowAdDebuggView,
  Ad_SetAdCounting,
  Ad_CheatNoAd,
  Activity_OpenExchangeCode,
  Activity_OpenRecommendCode,
  Setting_EnableMusic,
  Setting_EnableAudio,
  Setting_ValueMusic,

  Setting_ValueAudio = 1050,
  Setting_EnableDub,
  Setting_EnableShake,
  Setting_SetSavingMode,
  Setting_PlayShake,
  Setting_OpenView,
  Setting_OpenUserAndPolicy,
  Setting_ShakeCamera,
  Setting_OpenGameService,
  Setting_SetClipboardData,

  Common_ShowFuncDesc = 1060,
  Common_ShowWeekAward,
  Common_GotoFunc,
  Common_ExChangeGoods,
  Common_OperateTime,
  Common_ShowDiamondNode,
  Common_ShowFlyReward,
  Conflate_DataUpdate,
  Conflate_TimeUpdate,
  Conflate_GameReset,

  Event_SendEvent = 1070,
  Event_SetSuperProperties,
  Event_SetUserProperty,
  Event_LoginTA,
  Event_LogOutTA,
  Main_OpenView,
  Main_SetMainViewVisible,
  Main_UpdateCurPage,
  Main_SetBtnEnable,
  Item_GoodsChange,

  Item_DiamondChange = 1080,
  Fight_onRoleMove,
  Fight_onRoleIdle,
  Fight_SetPause,
  Fight_BackToMain,
  Fight_ExpUpdate,
  Fight_LevelUp,
  Fight_UpdateGameTime,
  Fight_ShowEffect,
  Fight_GameRound,

  Fight_Kill = 1090,
  Fight_CountDown,
  Fight_GameMonsterCome,
  Fight_GameBossCome,
  Fight_SetTrack,
  Fight_AddSkill,
  Fight_AddBuff,
  Fight_OnBuff,
  Fight_OnBuffChange,
  Fight_OnSkillChange,

  Fight_OnGameState = 1100,
  Fight_onChangeRole,
  Fight_AddPet,
  Fight_SpawnHurt,
  Fight_BeHit,
  Fight_Dead,
  Fight_PetDead,
  Fight_MonsterHurt,
  Fight_OnHpRecover,
  Fight_MonsterEscape,

  Fight_End = 1110,
  Fight_Win,
  Fight_ReliveSuccess,
  Fight_OpenView,
  Fight_OpenPetTryView,
  Fight_OpenTowerView,
  Fight_OpenRoleTryView,
  Fight_OpenGameBitView,
  Fight_OpenSelectView,
  Fight_OpenFightUIView,

  Fight_OpenReliveView = 1120,
  Badge_Set,
  Badge_Update,
  Badge_Add,
  Item_ShowNormalTips,
  Refresh_Item,
  Refresh_List,
  BottomBar_OpenView,
  Hero_OpenView,
  Hero_SetViewVisible,

  Hero_PropChange = 1130,
  Test_OpenView,
  Guide_OpenView,
  Skill_OpenStoreView,
  Skill_OpenSelcectView,
  Skill_CloseSelcectView,
  Buff_OpenSelcectView,
  Buff_CloseSelcectView,
  HideBuffInfo,
  ReduceActiveSkill,

  ReducePassiveSkill = 1140,
  Tower_FightRoundTickUpdate,
  Tower_SpeedUp,
  Tower_FightRoundTickStart,
  Tower_ShowShop,
  CatGame_GetCoin,
  CatGame_BackToReady,
  BottomBar_SelectGame,
  Pop_ShowTInfo,
  Main_ResetView,

  Game_LoadFinish = 1150,
  CatGame_EnableMenu,
  CatGame_OnTick,
  CatGame_CheckWeapon,
  CatGame_WorkHandle,
  CatGame_FightEnd,
  CatGame_FightWin,
  Main_LoadAnim,
  CatGame_CleanSkill,
  Main_HandleBox,

  Fight_OpDialog = 1160,
  CatGameShowAward,
  CatGame_QuickToHome,
  Fight_TeammatesChanges,
  CatGame_GetCoin_Onready,
  Fight_EntityUpdate,
  CatGame_GuideStart,
  CatGame_GuideUpgrade,
  CatGame_ShowWorkBox,
  CatGame_StarGame,

  CatGame_ReadyCall = 1170,
  M3_CloseDlsView,
  M3_ShowDlsFailView,
  M3_ShowDlsWinView,
  CatGame_StartDls,
  M3_Dls_SetTimer,
  M3_Dls_SetSkillTips,
  Fight_WeatherSwitch,
  M3_CallStart,
  ScreenMatch_Finish,

  ModeHide_SetHideBtn = 1180,
  ModeHide_RoleHide,
  Fight_GameRoundType,
  M3_AddTempCoin,
  M3_2menuUnlock,
  M3_ShowMenu,
  M3_HideMenu,
  M3_ShowMenuView,
  M3_1MenuHandle,
  M3_2MenuHandle,

  M3_2menuCheck = 1190,
  M3_Update2Menu,
  Tower_FightRoundTickStart1,
  M3_HideMenuView,
  Fight_RoundState,
  M3_ShowGetAmethyst,
  M3_CheckFreeSkill,
  M3_CheckHighSkillUnlock,
  knasChange,
  ModeBack_PackState,

  M20_CheckMenu = 1200,
  M20_RoungChange,
  M20_ShowEquipInfo,
  M20_EquipUpgrade,
  M20_CheckPackData,
  ResetView,
  Fight_ClickBackHome,
  Common_Guide_Forcus,
  Common_Guide_Anim,
  Common_Guide_Close,

  Ks_SetGame = 1210,
  Fight_EntityUseSkillEnd,
  Fight_HandleButton,
  Common_Guide_OnlyDesc,
  M20_GetRoleFrag,
  M20_RoleChange,
  M20_ShowRoleInfo,
  M20_RoleListChange,
  M20_CheckEnergy,
  Platform_AddtoDestop,

  M20_GuideHandle = 1220,
  Fight_GuideChange,
  M20_UpdateBoxExp,
  Pay_ToPay,
  Pay_PayRewardProductId,
  Pay_LoadingView,
  Shop_InfoUpDate,
  Shop_BuyCharge,
  Shop_ShopItemList,
  ModeBack_RoundUnlock,

  Shop_RecoveryBuy = 1230,
  Fight_OnSkill,
  FeedSubscribeStatus,
  Task_OpenMainView,
  Task_UpdateProgress,
  Task_GetResult,
  Task_Jump,
  Task_UpdateAchieveDate,
  Task_ClearData,
  Task_UpdateNextDayView,

  JumpOpenMainView = 1240,
  FightHightRound,
  Fight_Vampirism,
  Fight_ShowGameTips,
  Fight_PrePare_Refresh_SweepView,
  Item_GetReward,
  Fight_PackView_Full_Block,
  PrePare_Fight_Skip,
  M34_GetBuff,
  M31_Update_Bullet_Num,

  M31_Update_Hand_Style = 1250,
  MoreGame_Refresh,
  Is_Back_From_Try_Play,
  M36_Launcher_Anim,
  M36_Update_Progress,
  NO_BG_Moving,
  M37_DragonWarMove,
  M37_DragonWarPowerChange,
  M37_Wall_Enter,
  M37_DragonCollide,

  Platform_ShowTestAD = 1260,
  M38_DropPail,
  ByteDance_Check_Gift,
  Platform_CheckScene,
  Setting_RequestSubscribeMessage,
}

/** One thing that a player gets; kind and rarity default to those of its table row. */
export interface Reward {
  id: number | string;
  num: number;
  type?: number;
  rarity?: number;
  param?: unknown;
}

/** What the beginner guide points at, and what it does then. */
export interface GuideFocus {
  targetNode: Node;
  offset?: Point;
  descpos?: number | Point;
  cb?: () => void;
  enableclick?: boolean;
  blockevent?: boolean;
  tweencb?: () => void;
}

/**
 * What travels with each broadcast, in order; an id that isn't listed carries nothing. Features whose ids carry
 * their own classes may add them from their own folder by augmenting this interface.
 */
export interface ListenArgs {
  /** The curtain's text, then what runs when it has closed and when it opens again. */
  [ListenID.Game_StartLoadMap]: [desc: string, openCb?: () => void, closeCb?: () => void];
  [ListenID.Game_Load]: [mode: Game.Mode, args: MVC.OpenArgs];
  [ListenID.Game_NextLV]: [next?: unknown];
  [ListenID.Platform_SetClipboardData]: [text: string];
  [ListenID.Login_OpenSelectServerView]: [open: boolean];
  /** The answer may first say that the video is showing; only COMPLETE pays. */
  [ListenID.Ad_ShowVideo]: [done: (code: VideoAdCode) => void];
  [ListenID.Activity_OpenExchangeCode]: [isLive?: boolean];
  [ListenID.Setting_EnableMusic]: [on: boolean];
  [ListenID.Setting_EnableAudio]: [on: boolean];
  [ListenID.Setting_ValueMusic]: [volume: number];
  [ListenID.Setting_ValueAudio]: [volume: number];
  [ListenID.Setting_EnableDub]: [on: boolean];
  [ListenID.Setting_EnableShake]: [on: boolean];
  [ListenID.Setting_SetSavingMode]: [on: boolean];
  [ListenID.Setting_OpenUserAndPolicy]: [title: string, address: string];
  [ListenID.Setting_SetClipboardData]: [text: string];
  [ListenID.Event_SendEvent]: [event: string, fields?: object];
  [ListenID.Event_SetSuperProperties]: [fields: object];
  [ListenID.Event_SetUserProperty]: [operation: string, fields: object];
  [ListenID.Event_LoginTA]: [userId: string];
  [ListenID.Main_OpenView]: [select?: number, tab?: number];
  [ListenID.Main_SetMainViewVisible]: [visible: boolean];
  /** Without arguments: whoever shows goods reads them again. */
  [ListenID.Item_GoodsChange]: [bag?: string, id?: number | string, count?: number];
  [ListenID.Fight_onRoleMove]: [direction: Vec2];
  [ListenID.Fight_SetPause]: [paused: boolean];
  [ListenID.Fight_ExpUpdate]: [levelExp: number, added: number];
  [ListenID.Fight_LevelUp]: [level: number];
  [ListenID.Fight_UpdateGameTime]: [seconds?: number];
  [ListenID.Fight_ShowEffect]: [...effect: unknown[]];
  /** 999 = the final wave. */
  [ListenID.Fight_GameRound]: [wave: number];
  /** A boss leaves out its place. */
  [ListenID.Fight_Kill]: [levelRow: unknown, monsterType: number, position?: Vec2];
  [ListenID.Fight_CountDown]: [seconds?: number];
  [ListenID.Fight_SetTrack]: [target: Node, tracker: number, icon: string];
  [ListenID.Fight_AddSkill]: [id: number];
  [ListenID.Fight_AddBuff]: [id: number];
  [ListenID.Fight_OnBuffChange]: [buffs: unknown[]];
  [ListenID.Fight_OnSkillChange]: [skills?: unknown[]];
  [ListenID.Fight_OnGameState]: [state: Game.State];
  [ListenID.Fight_onChangeRole]: [id: number];
  [ListenID.Fight_AddPet]: [id: number, ...details: unknown[]];
  [ListenID.Fight_PetDead]: [pet: unknown];
  /** Modes that can only be lost send nothing. */
  [ListenID.Fight_End]: [won?: boolean];
  [ListenID.Fight_OpenPetTryView]: [args: unknown];
  [ListenID.Fight_OpenRoleTryView]: [args: unknown];
  [ListenID.Buff_OpenSelcectView]: [args: unknown];
  [ListenID.Badge_Set]: [key: string | number | object, value?: unknown, id?: number | string];
  [ListenID.Badge_Update]: [...badge: unknown[]];
  [ListenID.Badge_Add]: [node: Node, key: string | number, id?: number | string];
  [ListenID.Refresh_Item]: [data?: unknown];
  [ListenID.Refresh_List]: [data?: unknown];
  /** Page 2 and its first tab unless given. */
  [ListenID.BottomBar_OpenView]: [select?: number, tab?: number];
  [ListenID.BottomBar_SelectGame]: [...selection: unknown[]];
  [ListenID.CatGame_GetCoin_Onready]: [id: number, count: number];
  [ListenID.Fight_GameRoundType]: [status: number];
  [ListenID.ModeBack_PackState]: [state?: unknown];
  /** The page's key, and who receives its node when it stands. */
  [ListenID.M20_CheckMenu]: [page: string, options?: { showCb?: (page: Node) => void }];
  [ListenID.M20_ShowEquipInfo]: [args: MVC.OpenArgs];
  [ListenID.M20_EquipUpgrade]: [id?: number];
  [ListenID.M20_GetRoleFrag]: [id?: number];
  [ListenID.M20_RoleChange]: [id?: number];
  [ListenID.M20_ShowRoleInfo]: [args: MVC.OpenArgs];
  [ListenID.M20_GuideHandle]: [...step: unknown[]];
  [ListenID.Common_Guide_Forcus]: [focus: GuideFocus];
  [ListenID.Common_Guide_Anim]: [from: Node, to: Node, offset?: Point, done?: () => void, flag?: boolean];
  /** 1 = desktop shortcut, else common use. */
  [ListenID.Ks_SetGame]: [choice: number];
  [ListenID.Fight_HandleButton]: [visible: boolean, buttons: number[]];
  [ListenID.Common_Guide_OnlyDesc]: [position: number, done?: () => void];
  [ListenID.Pay_ToPay]: [row: unknown, done: (code: number) => void, extra?: unknown];
  [ListenID.Shop_BuyCharge]: [row: unknown];
  [ListenID.Shop_ShopItemList]: [products: { product: string; formattedPrice: string; formPrice?: string }[]];
  [ListenID.ModeBack_RoundUnlock]: [...round: unknown[]];
  [ListenID.Task_UpdateProgress]: [type: number, amount?: number];
  [ListenID.Task_GetResult]: [result?: unknown];
  [ListenID.Task_Jump]: [target?: unknown];
  /** 1 = the day's tasks, 2 = the week's. */
  [ListenID.Task_ClearData]: [period: number];
  [ListenID.JumpOpenMainView]: [tab: number];
  /** The toast's kind (0 to 3) and text. */
  [ListenID.Fight_ShowGameTips]: [kind: number, text: string];
  [ListenID.Fight_PackView_Full_Block]: [...block: unknown[]];
  /** The player sees what came unless `show` is false. */
  [ListenID.Item_GetReward]: [rewards: Reward[], show?: boolean];
  [ListenID.PrePare_Fight_Skip]: [level: number];
  [ListenID.M34_GetBuff]: [...buff: unknown[]];
  [ListenID.M31_Update_Bullet_Num]: [...count: unknown[]];
  [ListenID.M31_Update_Hand_Style]: [...style: unknown[]];
  [ListenID.M36_Launcher_Anim]: [...animation: unknown[]];
  [ListenID.M37_DragonWarMove]: [step: Vec2];
  [ListenID.M37_DragonWarPowerChange]: [power: number];
  [ListenID.M37_Wall_Enter]: [entry: unknown];
  [ListenID.M37_DragonCollide]: [...collision: unknown[]];
  [ListenID.M38_DropPail]: [...pail: unknown[]];
  [ListenID.ByteDance_Check_Gift]: [code: string | undefined, openView?: boolean];
  [ListenID.Platform_CheckScene]: [scene: string | undefined];
  [ListenID.Setting_RequestSubscribeMessage]: [done?: (accepted: boolean) => void];
}
