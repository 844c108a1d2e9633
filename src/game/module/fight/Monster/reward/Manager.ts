import { log, type Point } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { NPC } from '#game/module/fight/entity/NPC';
import { Game } from '#game/module/fight/Game';
import { ModeCfg } from '#game/module/fight/world/ModeCfg';
import { enter, partOf, spawnNode } from '#game/module/fight/world/spawning';
import { GameUtil } from '#game/util/GameUtil';
import type { BronMonsterManger } from '../BronMonsterManger';
import { RandomBuild, TrackMsg } from './kinds';
import type { Type } from './Type';

/** Visits of one lane come one after the other; those of the other at their time, whoever is there. */
enum Lane {
  Order = 1,
  Fix = 2,
}

interface Visit {
  type: Type;
  /** Seconds of its lane's clock. */
  time: number;
  timeType: Lane;
  /** Who came. */
  target: NPC | null;
}

interface Timetable {
  time: number;
  list: Visit[];
}

/** Kinds from this number on are drawn. */
const RANDOM_KINDS = 900;
/** How far from the hero a visitor appears. */
const AWAY = 1500;

/** Plans the visits of a level, and sends each visitor at its time. */
export class Manager {
  readonly eventList: Record<Lane, Timetable> = {
    [Lane.Order]: { time: 0, list: [] },
    [Lane.Fix]: { time: 0, list: [] },
  };
  /** The latest visit: no other one in order comes before its visitor has left. */
  private orderTarget: Visit | null = null;

  constructor(readonly bronMgr: BronMonsterManger) {}

  get game() {
    return Game.mgr!;
  }

  get orderEvent(): Timetable {
    return this.eventList[Lane.Order];
  }

  get fixEvent(): Timetable {
    return this.eventList[Lane.Fix];
  }

  createEventList(): void {
    for (const [kind, seconds] of planOf(this.bronMgr.level)) {
      const type = kind > RANDOM_KINDS ? GameUtil.randomArr(RandomBuild[kind] ?? []) : kind;
      if (type === undefined) continue;
      const timeType = GameUtil.CheckSection(7, type, 10) ? Lane.Order : Lane.Fix;
      const time = seconds + GameUtil.random(-5, 5);
      this.eventList[timeType].list.push({ type, time, timeType, target: null });
    }
    for (const { list } of [this.orderEvent, this.fixEvent]) list.sort((a, b) => a.time - b.time);
  }

  onUpdate(dt: number): void {
    const { orderTarget, orderEvent } = this;
    if (orderTarget) {
      if (!orderTarget.target?.isActive) this.orderTarget = null;
    } else if (orderEvent.list.length > 0) {
      this.advance(orderEvent, dt);
    }
    this.advance(this.fixEvent, dt);
  }

  private advance(lane: Timetable, dt: number): void {
    lane.time += dt;
    if (lane.list.length > 0 && lane.time >= lane.list[0].time) {
      void this.createNpc(lane.list[0], this.bronMgr.getRandomPos(AWAY));
    }
  }

  async createNpc(visit: Visit, { x, y }: Point): Promise<void> {
    this.eventList[visit.timeType].list.shift();
    log.info('创建RewardEvent', visit);
    const { game } = this;
    await spawnNode(game, `entity/fight/RewardEvent_${visit.type}`, (node) => {
      const visitor = partOf<NPC>(node, 'NPC');
      node.parent = game._entityNode;
      node.setPosition(x, y);
      visit.target = enter(visitor);
      visitor.set(visit.type);
      this.orderTarget = visit;
      const track = TrackMsg[visit.type];
      if (track) Notifier.send(ListenID.Fight_SetTrack, { node, trackType: track.type, icon: track.icon });
      return visitor;
    });
  }
}

/** The level's pairs of kind and second; none when its row says something else. */
function planOf(level: number): [kind: number, seconds: number][] {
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
