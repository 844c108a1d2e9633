import { component, log, type Node, type Point, Vec2 } from '#engine';
import { type BuffRow, BuffType } from '#game/config/BuffCfg';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import type { MonsterRow } from '#game/config/MonsterCfg';
import { Manager } from '#game/manager/Manager';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import { BuffManager } from '#game/module/fight/buff/BuffManager';
import { affectsMovement } from '#game/module/fight/buff/movementBuffs';
import { Game } from '#game/module/fight/Game';
import { Property } from '#game/module/fight/util/Property';
import { NodePool } from '#game/module/pool/NodePool';
import { AngleSlerp } from '#game/util/collider-system/AngleSlerp';
import { GameUtil } from '#game/util/GameUtil';
import { DragonBody, MIN_TURN_DISTANCE_SQUARED } from './DragonBody';
import {
  createSmoothRoute,
  createSpiralRoute,
  isSpiralRoute,
  ROUTE_POINT_SPACING,
  type Route,
} from './dragon/routes';
import { OrganismBase } from './OrganismBase';

/** Maximum speed at which parts of a dragon move when they are far from their target positions. */
const MAX_CATCH_UP_SPEED = 600;
/** Squared distance above which a part of the dragon jumps to its target position instead of crawling there. */
const MIN_TELEPORT_DISTANCE_SQUARED = 800 ** 2;
/** Squared distance to a trail point below which the head moves on to the next point. */
const ARRIVAL_DISTANCE_SQUARED = 20 ** 2;
/** Seconds that the dragon takes to reach a new speed. */
const SECONDS_TO_REACH_NEW_SPEED = 0.5;
/** Seconds for which the dragon moves back quickly after one of its segments has died. */
const RETREAT_SECONDS = 0.6;
/** Normal value of `retreatDifference`. Lower values make the parts of a dragon catch up faster. */
const NORMAL_CATCH_UP_DIVISOR = 100;
/** Value of `retreatDifference` while the dragon moves back, so that its parts catch up faster. */
const RETREAT_CATCH_UP_DIVISOR = 25;
const SECONDS_BETWEEN_SEGMENT_SPAWNS = 0.3;
/** If the `footprint` array is longer than this, its oldest points are removed. */
const MAX_FOOTPRINT_LENGTH = 3000;
/**
 * Number of trail points to keep behind the last segment. The dragon moves back along them when the hero is
 * revived.
 */
const TRAIL_POINTS_KEPT_BEHIND_DRAGON = 300;
/** Scale of the head, which is enlarged because players look at it most. */
const DRAGON_HEAD_SCALE = 1.3;
/** Skeletons whose path contains this text are drawn facing down. */
const FACING_DOWN_PATH_PART = '_f';

const buff = (id: number, name: string, time: number, effects: [GameatrDefine, number][]): BuffRow => ({
  id,
  name,
  rarity: 1,
  type: BuffType.Common,
  time,
  attr: effects.map(([attribute]) => attribute),
  value: effects.map(([, amount]) => [amount]),
});

/**
 * The head of a chain dragon. It crawls along its routes and records its path as a trail. The segments behind it
 * consist of several joints each, and follow the trail at fixed distances.
 *
 * The player attacks the segments. Whenever a segment dies, the dragon is knocked back. When the last segment dies, the
 * dragon is defeated. Subclasses define the dragon's table rows and behaviour.
 */
@component('Dragon')
export class Dragon extends OrganismBase {
  /** The dragon follows these routes one after the other, then starts again from the first one. */
  pathCfg: Route[] = [];
  curPathIndex = 0;
  /** The points of the current route, evenly spaced. */
  pathList: Point[] = [];
  /** Index of the last point in `pathList` that was added to the trail. */
  pathIndex = 0;
  /** The points of the head's path as a flat list: x, y, x, y, … */
  footprint: number[] = [];
  /** Index of the trail point that the head is moving to. */
  curIndex = 0;

  /** Table rows of the head, the segments and the tail, in this order. */
  roundMonster: BagMonsterLvRow[] = [];
  monCfg!: Readonly<MonsterRow>;
  /** Index of the row in `roundMonster` from which the next segment is created. */
  loadIndex = 1;
  /** The living segments, from front to back. */
  bodyList: DragonBody[] = [];
  totalLen = 0;
  killLen = 0;

  /** Number of trail points between two joints. */
  lineInterval = 1;
  /** Length of path that each segment occupies, as a multiple of the length of its joints. */
  sectionInterval = 1;
  sectionCreateInterval = SECONDS_BETWEEN_SEGMENT_SPAWNS;
  /** Maximum number of joints in a segment. */
  jointNum = 8;
  /** Whether joints rotate with the path. Otherwise they only face left or right. */
  isBodyRotate = false;
  /** Whether the head's art rotates with the path. */
  isAngleHade = false;
  /** The lower this value, the faster the parts of the dragon move when they are far from their target positions. */
  retreatDifference = NORMAL_CATCH_UP_DIVISOR;
  /** When a segment dies, the dragon moves back by the length of that segment minus this number of trail points. */
  retreatBuffer = 2;
  /** Relative increase in speed while the dragon is enraged (0.5 = 50% faster). */
  rageSpeed = 0.5;
  /** Relative change in speed right after the death of a segment (-0.8 = 80% slower). */
  protected speedChangeAfterSegmentDeath = -0.8;
  protected maxFootprintLength = MAX_FOOTPRINT_LENGTH;

  protected override _maxSpeed = 100;
  private targetSpeed = 100;
  private speedChangeSecondsLeft = 0;
  private retreatSecondsLeft = 0;
  private _DragonDt = 0;
  protected loadingSegmentCount = 0;
  private readonly tempTrailPoint = new Vec2();

  /** The dragon's speed. A new value takes effect gradually. */
  override get maxSpeed(): number {
    return this._maxSpeed;
  }

  override set maxSpeed(speed: number) {
    this.targetSpeed = speed;
    this.speedChangeSecondsLeft = SECONDS_TO_REACH_NEW_SPEED;
  }

  override get settingScale(): number {
    return this.monCfg?.Scale ?? 1;
  }

  get role(): OrganismBase | null {
    return this.game?.mainRole ?? null;
  }

  /** The end of the head's recorded path. */
  get lastPos(): Point | undefined {
    return this.findPos(this.footprint.length / 2 - 1);
  }

  /** The parent node of the segments. The dragon's own node only contains the head. */
  protected get segmentParent(): Node {
    return this.node.parent!;
  }

  /** The y position of the dragon's last segment. */
  get lastPosY(): number {
    return (this.bodyList.lastVal ?? this).position.y;
  }

  /** Whether there are enough segments to reach from the head to the start of the trail, or no more will follow. */
  get fillsTrail(): boolean {
    if (this.curIndex === 0 || this.areAllSegmentsCreated) return true;
    // Until the dragon's next update, the index of a new segment is 0.
    return (this.bodyList.lastVal?.curIndex ?? 0) < 0;
  }

  /** Distance from the first segment to the end of its route. This is 0 while the segment passes the end. */
  get distanceToRouteEnd(): number {
    const [front] = this.bodyList;
    if (!front) return Number.POSITIVE_INFINITY;
    const start = this.footprint.length / 2 - 1 - this.pathIndex;
    // The head may already be on the next route while the first segment is still on the previous one. This can't happen
    // on the first route.
    const isPast = start > Math.max(front.curIndex, 1);
    const end = isPast ? start : start + this.pathList.length;
    return ROUTE_POINT_SPACING * Math.max(end - front.curIndex - front.size, 0);
  }

  /** Returns a point of the trail. The returned vector is reused, so clone it to keep it. */
  findPos(index: number): Vec2 | undefined {
    const x = this.footprint[2 * index];
    return x === undefined ? undefined : this.tempTrailPoint.setVal(x, this.footprint[2 * index + 1]);
  }

  /**
   * Starts the dragon on its first route. Set `roundMonster` first, because its first row defines the dragon's
   * attributes.
   */
  setInfo(_dragon: number, routes: Route[]): void {
    const [{ speed, atk, hp, monId }] = this.roundMonster;
    this.property = new Property.Vo(this, { speed, atk, hp });
    this.maxSpeed = speed;
    this.monCfg = Cfg.Monster.get(GameUtil.randomArr(monId)!)!;
    this.isAngleHade = !!this.monCfg.spine?.includes(FACING_DOWN_PATH_PART);
    this.buffMgr ??= new BuffManager(this);
    this.pathCfg = routes;
    this.analysisPath(this.curPathIndex, false);
    this._DragonDt = 99;
    const [{ x, y }] = this.pathList;
    this.footprint = [x, y];
    this.node.setPosition(x, y);
    this.node.zIndex = 300;
    this.totalLen = this.roundMonster.length - 1;
    this.killLen = 0;
    this.setAmClip();
    for (const id of this.monCfg.buff ?? []) this.addBuff(id);
    for (const id of this.monCfg.skill ?? []) this.addSkill(id);
  }

  override setAmClip(): void {
    void this.loadHeadSkeleton(this.node, { x: 0, y: 0, scale: DRAGON_HEAD_SCALE });
  }

  protected async loadHeadSkeleton(parent: Node, position: Record<string, unknown>): Promise<void> {
    const { spine } = this.monCfg;
    if (!spine) return;
    const skeleton = await Manager.loader.loadSpineNode(
      spine,
      {
        nodeAttr: { parent, ...position },
        spAttr: { defaultAnimation: 'idle', loop: true, isPlayerOnLoad: true },
      },
      this.game!.gameNode,
    );
    if (!this.isActive) {
      skeleton.node.destroy();
      return;
    }
    this.mySkeleton = skeleton;
    this.roleNode = skeleton.node;
    if (this.isEnraged) this.playAction('anger', true);
  }

  /**
   * Places the dragon partway along its first route, where 0 is the start and 1 is the end. For the next few seconds,
   * segments are created more quickly.
   */
  preloadDragonToPath(pathRatio: number): void {
    for (const { x, y } of this.pathList.slice(0, Math.floor(this.pathList.length * pathRatio))) {
      this.footprint.push(x, y);
    }
    this.curIndex = this.pathIndex = Math.max(this.footprint.length / 2 - 2, 0);
    this.setPosition(this.findPos(this.curIndex)!);
    this.sectionCreateInterval = 0.01;
    this.delayByGame(() => {
      this.sectionCreateInterval = SECONDS_BETWEEN_SEGMENT_SPAWNS;
    }, 8);
  }

  /**
   * Prepares the points of the route with this index, or of the first route if there is no such route. With
   * `startsAtHead`, the route starts at the head's current position.
   */
  analysisPath(index: number, startsAtHead = true): void {
    this.curPathIndex = this.pathCfg[index] ? index : 0;
    const route = this.pathCfg[this.curPathIndex];
    const points = isSpiralRoute(route) ? this.generateRoute(route) : [...route];
    const { offsetY } = this.game!;
    if (startsAtHead) points.unshift({ x: this.node.x, y: this.node.y - offsetY });
    this.pathList = createSmoothRoute(points, offsetY);
  }

  protected generateRoute(parameters: number[]): Point[] {
    return createSpiralRoute(parameters);
  }

  /** Moves the dragon and its whole path up. */
  moveUp(distance: number): void {
    for (const point of this.pathList) point.y += distance;
    for (let i = 1; i < this.footprint.length; i += 2) this.footprint[i] += distance;
    this.node.y += distance;
    for (const segment of this.bodyList) segment.moveUp(distance);
  }

  /**
   * Extends the trail backwards in a straight line towards this point. The last few pixels can be missing, because all
   * trail points have the same distance. Otherwise, the segments there would be too close together.
   */
  protected extendTrail(start: Point): void {
    const [x, y] = this.footprint;
    const distance = Math.hypot(start.x - x, start.y - y);
    const count = Math.floor(distance / ROUTE_POINT_SPACING);
    for (let i = 1; i <= count; i++) {
      const ratio = (i * ROUTE_POINT_SPACING) / distance;
      this.footprint.unshift(x + (start.x - x) * ratio, y + (start.y - y) * ratio);
    }
    this.curIndex += count;
    for (const segment of this.bodyList) segment.curIndex += count;
  }

  // ── Movement along the route

  override onUpdate(dt: number): void {
    this.updateSpeed(dt);
    this.onMoveChange(dt);
    this.placeSegments();
    this._DragonDt += dt;
    if (this._DragonDt > this.sectionCreateInterval) {
      const row = this.roundMonster[this.loadIndex];
      if (row) void this.createBody(row, this.loadIndex);
      this._DragonDt = 0;
    }
    super.onUpdate(dt);
  }

  private updateSpeed(dt: number): void {
    if (this.speedChangeSecondsLeft > 0) {
      this._maxSpeed += (this.targetSpeed - this._maxSpeed) * Math.min(dt / this.speedChangeSecondsLeft, 1);
      this.speedChangeSecondsLeft -= dt;
    }
    if (this.retreatSecondsLeft > 0) {
      this.retreatSecondsLeft -= dt;
      if (this.retreatSecondsLeft <= 0) this.retreatDifference = NORMAL_CATCH_UP_DIVISOR;
    }
  }

  /** Moves the head along the path. The head waits at the start until the second segment is being created. */
  onMoveChange(dt: number): void {
    if (this.isBanMove || this.loadIndex <= 2) return;
    const { node } = this;
    let goal = this.findPos(this.curIndex);
    if (!goal) return;
    if (goal.distanceSquared(node.position) < ARRIVAL_DISTANCE_SQUARED) {
      this.curIndex++;
      if (2 * this.curIndex >= this.footprint.length) this.nextPath();
      goal = this.findPos(this.curIndex)!;
    }
    const distanceSquared = goal.distanceSquared(node.position);
    if (distanceSquared === 0) return;
    const step = this.getFractionOfDistanceToMove(distanceSquared, dt);
    const { x, y } = node;
    node.setPosition(x + (goal.x - x) * step, y + (goal.y - y) * step);
    if (distanceSquared > MIN_TURN_DISTANCE_SQUARED) this.turnHead(dt);
  }

  /**
   * Returns how far a part of the dragon moves in this frame, as a fraction of the distance to its target position. The
   * greater the distance, the faster the part moves.
   */
  getFractionOfDistanceToMove(distanceSquared: number, dt: number): number {
    if (distanceSquared >= MIN_TELEPORT_DISTANCE_SQUARED) return 1;
    return (
      (Math.min(this._maxSpeed + distanceSquared / this.retreatDifference, MAX_CATCH_UP_SPEED) * dt) /
      Math.sqrt(distanceSquared)
    );
  }

  /** Turns the head in the direction of the path. */
  protected turnHead(dt: number): void {
    const { roleNode, lastPos, node } = this;
    if (!roleNode || !lastPos) return;
    if (this.isAngleHade) {
      const headAngle = GameUtil.GetAngle(lastPos, node.position) + 90;
      roleNode.angle = AngleSlerp.slerp(roleNode.angle, headAngle, 4 * dt);
    } else this.horDir = node.x > lastPos.x ? -1 : 1;
  }

  /** Adds the next point of the route to the trail. After the last point, the next route begins. */
  protected nextPath(): void {
    this.pathIndex++;
    if (!this.pathList[this.pathIndex]) {
      if (this.footprint.length > this.maxFootprintLength) this.trimTrail(this.pathList.length);
      this.analysisPath(this.curPathIndex + 1);
      this.pathIndex = 0;
    }
    const { x, y } = this.pathList[this.pathIndex];
    this.footprint.push(x, y);
    this.curIndex = this.footprint.length / 2 - 1;
  }

  /** Removes the oldest points of the trail, except for those that current or future segments still need. */
  private trimTrail(points: number): void {
    const waitingSegmentCount = this.roundMonster.length - this.loadIndex + this.loadingSegmentCount;
    const reserved =
      waitingSegmentCount * this.jointNum * this.lineInterval * this.sectionInterval +
      TRAIL_POINTS_KEPT_BEHIND_DRAGON;
    const end = this.bodyList.lastVal?.curIndex ?? this.curIndex;
    const count = Math.min(points, end - reserved);
    if (count <= 0) return;
    this.footprint.splice(0, 2 * count);
    this.curIndex -= count;
    for (const segment of this.bodyList) segment.curIndex -= count;
  }

  /** Places each segment directly behind the previous one. */
  protected placeSegments(): void {
    const pointsPerJoint = this.lineInterval * this.sectionInterval;
    let index = this.curIndex;
    for (const segment of this.bodyList) {
      index -= segment.size * pointsPerJoint;
      segment.moveToTrailPoint(index);
    }
  }

  // ── Creating and removing segments

  /** Creates a segment. The promise resolves once the segment is in place. */
  createBody(row: BagMonsterLvRow, segment: number): Promise<DragonBody> {
    const monster = Cfg.Monster.get(GameUtil.randomArr(row.monId)!)!;
    this.loadIndex++;
    this.loadingSegmentCount++;
    return new Promise((resolve) => {
      const item = NodePool.spawn('entity/fight/DragonBody');
      item.setNodeAssetFinishCall((node) => {
        this.loadingSegmentCount--;
        if (!node) log.error('怪物生成错误', monster.name);
        if (!node || !this.isActive) return NodePool.despawn(item);
        node.parent = this.segmentParent;
        node.setAttribute({
          name: String(row.id),
          x: 0,
          y: 0,
          active: true,
          opacity: 255,
          zIndex: 200 - segment,
        });
        const body = node.getComponent(DragonBody)!;
        body.isTail = segment === this.roundMonster.length - 1;
        body.monsterId = monster.id;
        body.lvCfg = { ...row, monsterID: monster.id };
        body.owerChains = this;
        body.section = segment;
        body.init();
        this.game!.monsterMap.set(body.ID, body);
        this.game!.elementMap.set(body.ID, body);
        this.bodyList.push(body);
        this.bodyList.sort((a, b) => a.section - b.section);
        resolve(body);
      });
    });
  }

  /** Called by a segment when it dies. */
  onKillMonster(segment: DragonBody): void {
    this.killLen++;
    this.game!.killMonsterNum++;
    this.rollForRage(segment.section);
    this.addBuffByData(this.slowdownBuffAfterSegmentDeath);
    if (segment.lvCfg.dropExpRatio?.some(([item]) => item === Item.dynamite))
      this.addBuff(BuffId.DynamiteShock);
    this.retreat(segment.size * this.sectionInterval - this.retreatBuffer);
    this.removeSegment(segment);
  }

  /** The buff that the dragon receives when a segment dies. It slows the dragon and prevents it from dealing damage. */
  protected get slowdownBuffAfterSegmentDeath(): BuffRow {
    return buff(999992, '弱化', RETREAT_SECONDS, [
      [GameatrDefine.movespeed, this.speedChangeAfterSegmentDeath],
      [GameatrDefine.disarm, 1],
    ]);
  }

  /** Returns the chance (0 to 1) that the death of this segment enrages the dragon. */
  protected getRageChance(segment: number): number {
    const rows = this.findRageChanceRows(segment);
    const row =
      rows.find(([, , , dragon]) => dragon === this.rageChanceRowId) ??
      rows.find(([, , , dragon]) => dragon === -1);
    return row ? row[2] + (this.buffMgr?.getAttr(GameatrDefine.buffWeight) ?? 0) : 0;
  }

  /** Returns the entries of `rageChanceTable` that apply to this segment. */
  protected findRageChanceRows(segment: number): number[][] {
    return this.rageChanceTable.filter(([from, before]) => from <= segment && segment < before);
  }

  /** ID of this dragon in `rageChanceTable`, or -1 if it has no chances of its own. */
  protected get rageChanceRowId(): number {
    return -1;
  }

  /**
   * Chances that the death of a segment enrages the dragon. Testers have their own list.
   *
   * Each entry has the form [from, to, chance, dragon]. It applies to the segments from `from` up to, but not
   * including, `to`. `chance` ranges from 0 to 1. `dragon` is the ID of a dragon, or -1 for all dragons.
   */
  protected get rageChanceTable(): number[][] {
    const { switchVo, userVo } = Manager.vo;
    return userVo.uuid_white ? switchVo.dragonCrzayWhiteList : switchVo.dragonCrzay;
  }

  protected rollForRage(segment: number): void {
    const chance = this.getRageChance(segment);
    if (chance > 0 && Game.weightFloat(chance)) {
      this.addBuffByData(buff(999991, '狂暴', 4, [[GameatrDefine.movespeed, this.rageSpeed]]));
    }
  }

  /**
   * Quickly moves the dragon back by this number of trail points. Also cancels the slowdown that began when a
   * segment died, so the dragon keeps its speed until the next change.
   */
  protected retreat(points: number): void {
    this.speedChangeSecondsLeft = 0;
    this.retreatDifference = RETREAT_CATCH_UP_DIVISOR;
    this.retreatSecondsLeft = RETREAT_SECONDS;
    this.curIndex = Math.max(this.curIndex - Math.max(Math.round(points), 0), 0);
  }

  /** Whether all segments are dead. This is false at the start, while the first segments may still be loading. */
  protected get isDefeated(): boolean {
    return this.bodyList.length === 0 && (this.loadIndex > 5 || this.areAllSegmentsCreated);
  }

  private get areAllSegmentsCreated(): boolean {
    return this.loadIndex >= this.roundMonster.length && this.loadingSegmentCount === 0;
  }

  protected removeSegment(segment: DragonBody): void {
    this.bodyList.delete(segment);
    if (this.isDefeated) {
      this.game!.explodeLargeEnemy([...segment.createJointCopies(), ...this.detachHead()]);
      this.toDead();
    }
    this._dt = 0;
  }

  /** Detaches the head from the dragon and returns it, so that it can explode after the dragon has been removed. */
  private detachHead(): Node[] {
    const { roleNode, game, node } = this;
    if (!roleNode) return [];
    const { worldPosition, scaleX, scaleY } = roleNode;
    if (roleNode.parent === node) {
      roleNode.setAttribute({ scaleX: scaleX * node.scaleX, scaleY: scaleY * node.scaleY });
    }
    roleNode.parent = game!._topEffectNode;
    roleNode.worldPosition = worldPosition;
    this.roleNode = this.mySkeleton = null;
    return [roleNode];
  }

  /** Removes the dragon together with its segments. */
  toDead(): void {
    this.bodyList.forReverse((segment) => {
      segment.isActive = false;
      segment.removeEntityToUpdate();
    });
    this.bodyList.length = 0;
    this.game?.chainsList.delete(this);
    this.removeEntityToUpdate();
  }

  // ── Buffs of the dragon and its segments

  override addBuffByData(row: BuffRow, stacks = 1): BuffItem | undefined {
    if (affectsMovement(row)) return super.addBuffByData(row, stacks);
    for (const segment of [...this.bodyList]) segment.addBuffByData(row, stacks);
    return undefined;
  }

  override OnBuff(row?: BuffRow): void {
    super.OnBuff(row);
    this.playAction(this.isEnraged ? 'anger' : 'idle', true);
  }

  protected get isEnraged(): boolean {
    return (this.buffMgr?.getAttr(GameatrDefine.movespeed) ?? 0) > 0;
  }
}
