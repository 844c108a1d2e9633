import type { Component, Node, Point, Vec2 } from '#engine';
import type { CallID } from '#game/CallID';
import type { TowerLvRow } from '#game/config/TowerLvCfg';
import type { WeatherRow } from '#game/config/WeatherCfg';
import type { MVC } from '#game/framework/MVC';
import type { ListenID } from '#game/ListenID';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import type { Pet } from '#game/module/fight/entity/Pet';
import type { Game } from '#game/module/fight/Game';
import type { MonsterOrder } from '#game/module/fight/Monster/WaveEntry';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { TrackManger } from '#game/module/fight/ui/TrackManger';
import type { KnapsackVo } from '#game/vo/KnapsackVo';

/** Analytics fields of the running fight; worlds add their own. */
export interface FightReport {
  Mode: Game.Mode;
  /** Rewarded videos watched in this mode. */
  AdNums?: number;
  FightID?: number;
  Lv?: number;
  /** A wave, or the share of a chapter. */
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
      place: Point,
      active?: boolean,
      life?: number,
      attributes?: Record<string, unknown>,
    ];
    /** 999 = the final wave. */
    [ListenID.Fight_GameRound]: [wave: number];
    /** A boss leaves out its place. */
    [ListenID.Fight_Kill]: [levelRow: MonsterOrder, monsterType: number, position?: Vec2];
    [ListenID.Fight_PetDead]: [pet: Pet];
    [ListenID.Fight_CountDown]: [seconds?: number];
    [ListenID.Fight_SetTrack]: [wish: TrackManger.Tracked];
    [ListenID.Fight_AddSkill]: [id: number];
    /** The hero's skills, shortly after the last change. */
    [ListenID.Fight_OnSkillChange]: [skills: readonly BaseSkill[]];
    [ListenID.Fight_AddBuff]: [id: number];
    /** The hero's buffs, shortly after the last change. */
    [ListenID.Fight_OnBuffChange]: [buffs: readonly BuffItem[]];
    /** Its parameter is the type of the reward event. */
    [ListenID.Buff_OpenSelcectView]: [args: MVC.OpenArgs];
    [ListenID.Fight_OpenPetTryView]: [args: MVC.OpenArgs];
    [ListenID.Fight_OpenRoleTryView]: [args: MVC.OpenArgs];
    /** Somebody who helps, or a tower and the node on which it is to stand. */
    [ListenID.Fight_AddPet]: [pet: number | Readonly<TowerLvRow>, place?: Point, site?: Node];
    [ListenID.Fight_OnGameState]: [state: Game.State];
    [ListenID.Fight_onChangeRole]: [id: number];
    /** Modes that can only be lost send nothing. */
    [ListenID.Fight_End]: [won?: boolean];
    [ListenID.Fight_GameRoundType]: [status: number];
    [ListenID.Fight_HandleButton]: [visible: boolean, buttons: number[]];
    /** The toast's kind (0 to 3) and text. */
    [ListenID.Fight_ShowGameTips]: [kind: number, text: string];
  }
}

declare module '#game/CallID' {
  interface CallAnswerers {
    [CallID.Fight_GetMainRole]: () => Component | undefined;
    [CallID.Fight_GetBoss]: () => Component | undefined;
    [CallID.Fight_GetCutMode]: () => Game.Mode;
    [CallID.Fight_GetKnapsackMgr]: (bag: string) => KnapsackVo.Mgr | undefined;
    [CallID.View_GetFightUIView]: () => MVC.BaseView;
    [CallID.Fight_GetWeatherID]: () => Readonly<WeatherRow> | undefined;
    [CallID.Fight_GetCutGameData]: () => FightReport;
    [CallID.Fight_GetCutSelectSpeed]: () => number;
  }
}
