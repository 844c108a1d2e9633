import type { Component, Node, Point, Vec2 } from '#engine';
import type { CallID } from '#game/CallID';
import type { TowerLvRow } from '#game/config/TowerLvCfg';
import type { WeatherRow } from '#game/config/WeatherCfg';
import type { MVC } from '#game/framework/MVC';
import type { ListenID } from '#game/ListenID';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { Pet } from '#game/module/fight/entity/Pet';
import type { Game } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { TrackManger } from '#game/module/fight/ui/TrackManger';
import type { MonsterSpec } from '#game/module/fight/waves/WaveEntry';
import type { KnapsackVo } from '#game/vo/KnapsackVo';

/** Analytics fields of the current fight. Worlds add their own fields. */
export interface FightAnalyticsFields {
  Mode: Game.Mode;
  /** Number of rewarded ads watched in this mode. */
  AdNums?: number;
  FightID?: number;
  Lv?: number;
  /** The wave number, or the completed fraction of a chapter. */
  Batch?: number | string;
  [field: string]: unknown;
}

declare module '#game/ListenID' {
  interface ListenArgs {
    [ListenID.Game_Load]: [mode: Game.Mode, args: MVC.OpenArgs];
    [ListenID.Fight_onRoleMove]: [direction: Vec2];
    [ListenID.Fight_SetPause]: [paused: boolean];
    [ListenID.Fight_ExpUpdate]: [levelExp: number, added: number];
    [ListenID.Fight_LevelUp]: [level: number];
    [ListenID.Fight_UpdateGameTime]: [seconds?: number];
    [ListenID.Fight_ShowEffect]: [
      path: string,
      position: Point,
      active?: boolean,
      life?: number,
      attributes?: Record<string, unknown>,
    ];
    /** The wave number 999 means the final wave. */
    [ListenID.Fight_GameRound]: [wave: number];
    /** `position` is omitted by the states in `bossStates`. */
    [ListenID.Fight_Kill]: [levelRow: MonsterSpec, monsterType: number, position?: Vec2];
    [ListenID.Fight_PetDead]: [pet: Pet];
    [ListenID.Fight_CountDown]: [seconds?: number];
    [ListenID.Fight_SetTrack]: [target: TrackManger.TrackedTarget];
    [ListenID.Fight_AddSkill]: [id: number];
    /** The hero's skills. Sent shortly after the last change. */
    [ListenID.Fight_OnSkillChange]: [skills: readonly BaseSkill[]];
    [ListenID.Fight_AddBuff]: [id: number];
    /** The hero's buffs. Sent shortly after the last change. */
    [ListenID.Fight_OnBuffChange]: [buffs: readonly BuffItem[]];
    /** `args` contains the type of the reward event as its parameter. */
    [ListenID.Buff_OpenSelcectView]: [args: MVC.OpenArgs];
    [ListenID.Fight_OpenPetTryView]: [args: MVC.OpenArgs];
    [ListenID.Fight_OpenRoleTryView]: [args: MVC.OpenArgs];
    /** `pet` is the ID of a companion, or the table row of a tower. `site` is the node on which the tower is placed. */
    [ListenID.Fight_AddPet]: [pet: number | Readonly<TowerLvRow>, position?: Point, site?: Node];
    [ListenID.Fight_OnGameState]: [state: Game.State];
    [ListenID.Fight_onChangeRole]: [id: number];
    /** If `won` is omitted, the fight was lost. */
    [ListenID.Fight_End]: [won?: boolean];
    [ListenID.Fight_GameRoundType]: [status: number];
    [ListenID.Fight_HandleButton]: [visible: boolean, buttons: number[]];
    /** The toast type, from 0 to 3, and the text. */
    [ListenID.Fight_ShowGameTips]: [type: number, text: string];
  }
}

declare module '#game/CallID' {
  interface CallHandlers {
    [CallID.Fight_GetMainRole]: () => Component | undefined;
    [CallID.Fight_GetBoss]: () => Component | undefined;
    [CallID.Fight_GetCutMode]: () => Game.Mode;
    [CallID.Fight_GetKnapsackMgr]: (bag: string) => KnapsackVo.Mgr | undefined;
    [CallID.View_GetFightUIView]: () => MVC.BaseView;
    [CallID.Fight_GetWeatherID]: () => Readonly<WeatherRow> | undefined;
    [CallID.Fight_GetCutGameData]: () => FightAnalyticsFields;
    [CallID.Fight_GetCutSelectSpeed]: () => number;
  }
}
