import { log, type Point } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { NPC } from '#game/module/fight/entity/NPC';
import { Game } from '#game/module/fight/Game';
import { TrackManger } from '#game/module/fight/ui/TrackManger';
import { ModeCfg } from '#game/module/fight/world/ModeCfg';
import { initAndRegisterEntity, requireComponent, spawnNode } from '#game/module/fight/world/spawning';
import { GameUtil } from '#game/util/GameUtil';
import type { BronMonsterManger } from '../BronMonsterManger';
import { Type } from './Type';

/**
 * How the arrival of a visitor is scheduled. A visitor is an NPC that comes to the hero with an offer. With `Order`, a
 * visitor only appears after the previous one has left. With `Fix`, a visitor appears at a fixed time, even if others
 * are still there.
 */
enum ScheduleType {
  Order = 1,
  Fix = 2,
}

interface ScheduledVisit {
  type: Type;
  /** Time at which the visitor appears, in seconds since the start of the schedule. */
  time: number;
  timeType: ScheduleType;
  /** Null until the visitor has been spawned. */
  target: NPC | null;
}

interface VisitSchedule {
  time: number;
  list: ScheduledVisit[];
}

/** The types that can replace each placeholder in a level's visitor schedule. */
export const RandomBuild: Partial<Record<number, readonly Type[]>> = {
  [Type.RandomBuild_998]: [Type.Skill, Type.SkillBuff],
  [Type.RandomBuild_999]: [Type.Skill, Type.SkillBuff, Type.Buff],
};

/** Markers at the edge of the screen that point to a visitor, keyed by the type of offer. */
export const TrackMsg: Partial<Record<number, { type: TrackManger.Type; icon: string }>> = {
  [Type.Skill]: { type: TrackManger.Type.RewardBuild, icon: 'img/fight/icon/actskill_icon' },
  [Type.SkillBuff]: { type: TrackManger.Type.RewardBuild, icon: 'img/fight/icon/passskill_icon' },
  [Type.Buff]: { type: TrackManger.Type.RewardBuild, icon: 'img/fight/icon/passskill_icon' },
  [Type.Role]: { type: TrackManger.Type.RewardRole, icon: 'img/role/touxiang05' },
  [Type.Pet]: { type: TrackManger.Type.RewardPet, icon: 'img/fight/icon/pet_fw_icon' },
};

/** Types above this number are placeholders for a random type. */
const MAX_FIXED_VISITOR_TYPE = 900;
/** Distance from the hero at which a visitor appears. */
const VISITOR_SPAWN_DISTANCE = 1500;

/** Spawns the visitors of a level at their scheduled times. Currently, no mode calls `onUpdate`. */
export class Manager {
  readonly eventList: Record<ScheduleType, VisitSchedule> = {
    [ScheduleType.Order]: { time: 0, list: [] },
    [ScheduleType.Fix]: { time: 0, list: [] },
  };
  /** The latest visit. The next visitor of the `Order` schedule waits until this visitor has left. */
  private latestNpcVisit: ScheduledVisit | null = null;

  constructor(readonly bronMgr: BronMonsterManger) {}

  get game() {
    return Game.mgr!;
  }

  get orderEvent(): VisitSchedule {
    return this.eventList[ScheduleType.Order];
  }

  get fixEvent(): VisitSchedule {
    return this.eventList[ScheduleType.Fix];
  }

  createEventList(): void {
    for (const [plannedType, seconds] of readVisitorSchedule(this.bronMgr.level)) {
      const type =
        plannedType > MAX_FIXED_VISITOR_TYPE
          ? GameUtil.randomArr(RandomBuild[plannedType] ?? [])
          : plannedType;
      if (type === undefined) continue;
      const timeType = GameUtil.CheckSection(7, type, 10) ? ScheduleType.Order : ScheduleType.Fix;
      const time = seconds + GameUtil.random(-5, 5);
      this.eventList[timeType].list.push({ type, time, timeType, target: null });
    }
    for (const { list } of [this.orderEvent, this.fixEvent]) list.sort((a, b) => a.time - b.time);
  }

  onUpdate(dt: number): void {
    const { latestNpcVisit, orderEvent } = this;
    if (latestNpcVisit) {
      if (!latestNpcVisit.target?.isActive) this.latestNpcVisit = null;
    } else if (orderEvent.list.length > 0) {
      this.updateVisitSchedule(orderEvent, dt);
    }
    this.updateVisitSchedule(this.fixEvent, dt);
  }

  private updateVisitSchedule(schedule: VisitSchedule, dt: number): void {
    schedule.time += dt;
    if (schedule.list.length > 0 && schedule.time >= schedule.list[0].time) {
      void this.createNpc(schedule.list[0], this.bronMgr.getRandomPos(VISITOR_SPAWN_DISTANCE));
    }
  }

  async createNpc(visit: ScheduledVisit, { x, y }: Point): Promise<void> {
    this.eventList[visit.timeType].list.shift();
    log.info('创建RewardEvent', visit);
    const { game } = this;
    await spawnNode(game, `entity/fight/RewardEvent_${visit.type}`, (node) => {
      const visitor = requireComponent<NPC>(node, 'NPC');
      node.parent = game._entityNode;
      node.setPosition(x, y);
      visit.target = initAndRegisterEntity(visitor);
      visitor.set(visit.type);
      this.latestNpcVisit = visit;
      const track = TrackMsg[visit.type];
      if (track) Notifier.send(ListenID.Fight_SetTrack, { node, trackType: track.type, icon: track.icon });
      return visitor;
    });
  }
}

/**
 * Returns the planned visits of a level as pairs of visitor type and time in seconds. The list is empty if the text in
 * the table is malformed.
 */
function readVisitorSchedule(level: number): [type: number, seconds: number][] {
  const text = ModeCfg.Skiilpool.get(level)?.element;
  if (!text) return [];
  try {
    const plan: unknown = JSON.parse(text);
    const isPair = (pair: unknown) => Array.isArray(pair) && pair.length === 2 && pair.every(Number.isFinite);
    return Array.isArray(plan) && plan.every(isPair) ? plan : [];
  } catch {
    return [];
  }
}
