import { component, log, type Node, type Point, Vec2 } from '#engine';
import { BuffKind, type BuffRow } from '#game/config/BuffCfg';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import type { MonsterRow } from '#game/config/MonsterCfg';
import { Manager } from '#game/manager/Manager';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import { BuffManager } from '#game/module/fight/buff/BuffManager';
import { isMoving } from '#game/module/fight/buff/kinds';
import { Game } from '#game/module/fight/Game';
import { Property } from '#game/module/fight/util/Property';
import { NodePool } from '#game/module/pool/NodePool';
import { AngleSlerp } from '#game/util/collider-system/AngleSlerp';
import { GameUtil } from '#game/util/GameUtil';
import { DragonBody } from './DragonBody';
import { coil, isGenerated, layRoute, type Route, STRIDE } from './dragon/routes';
import { OrganismBase } from './OrganismBase';

/** Most that a dragon runs, however far it has fallen behind. */
export const TOP_SPEED = 600;
/** Whatever is farther from its place doesn't crawl there, it jumps. */
const JUMP = 800 ** 2;
/** Seconds in which it takes on a new speed. */
const GLIDE = 0.5;
/** Seconds for which it hurries back when a section has died. */
const RETREAT = 0.6;
const CALM = 100;
const HASTE = 25;
const SECTION_INTERVAL = 0.3;
/** Numbers of the footprint from which on its oldest part is forgotten. */
const LONG_TRAIL = 3000;
/** Points that stay behind the last section: a revive throws the dragon back. */
const ROOM_TO_RETREAT = 300;
/** Its head is drawn so many times its size: that is where players look. */
const HEAD = 1.3;
/** Art with this in its path is drawn facing down. */
const FACES_DOWN = '_f';

const buff = (id: number, name: string, time: number, effects: [GameatrDefine, number][]): BuffRow => ({
  id,
  name,
  rarity: 1,
  type: BuffKind.Common,
  time,
  attr: effects.map(([attribute]) => attribute),
  value: effects.map(([, amount]) => [amount]),
});

/**
 * The head of a chain dragon. It crawls along its routes and leaves a footprint, on which the sections behind it find
 * their places by counting. The player shoots the sections: each one that dies throws the dragon back, and with the last
 * one it leaves. Subclasses bring its rows and its temper.
 */
@component('Dragon')
export class Dragon extends OrganismBase {
  /** Its routes, followed one after the other, for ever. */
  pathCfg: Route[] = [];
  curPathIndex = 0;
  /** The route at work, in even steps. */
  pathList: Point[] = [];
  /** The latest of its points that the head was given. */
  pathIndex = 0;
  /** The points that the head was given: x, y, x, y … */
  footprint: number[] = [];
  /** The footprint's point to which the head moves. */
  curIndex = 0;

  /** Head, sections, tail. */
  roundMonster: BagMonsterLvRow[] = [];
  monCfg!: Readonly<MonsterRow>;
  /** The row that comes next as a section. */
  loadIndex = 1;
  /** Living sections, front to back. */
  bodyList: DragonBody[] = [];
  totalLen = 0;
  killLen = 0;

  /** Points between two joints. */
  lineInterval = 1;
  /** How many times its joints a section takes of the footprint. */
  sectionInterval = 1;
  sectionCreateInterval = SECTION_INTERVAL;
  /** Most joints of a section. */
  jointNum = 8;
  /** Joints turn along the way; otherwise they only look left or right. */
  isBodyRotate = false;
  /** The head's art turns along the way. */
  isAngleHade = false;
  /** The smaller, the faster the dragon makes up for distance. */
  retreatDifference = CALM;
  /** Points by which it is thrown back less than a dead section was long. */
  retreatBuffer = 2;
  /** Extra speed of its rage. */
  rageSpeed = 0.5;
  /** Extra speed right after a section's death. */
  protected shock = -0.8;
  protected longTrail = LONG_TRAIL;

  protected override _maxSpeed = 100;
  private speedGoal = 100;
  private glideLeft = 0;
  private retreatLeft = 0;
  private _DragonDt = 0;
  /** Sections whose node is on its way. */
  protected arriving = 0;
  private readonly goal = new Vec2();

  /** It glides to what it is set to. */
  override get maxSpeed(): number {
    return this._maxSpeed;
  }

  override set maxSpeed(speed: number) {
    this.speedGoal = speed;
    this.glideLeft = GLIDE;
  }

  override get settingScale(): number {
    return this.monCfg?.Scale ?? 1;
  }

  get role(): OrganismBase | null {
    return this.game?.mainRole ?? null;
  }

  /** The latest point of its way. */
  get lastPos(): Point | undefined {
    return this.findPos(this.footprint.length / 2 - 1);
  }

  /** Holds its sections; its own node has the head. */
  protected get bodyNode(): Node {
    return this.node.parent!;
  }

  /** Height of its end. */
  get lastPosY(): number {
    return (this.bodyList.lastVal ?? this).position.y;
  }

  /** How far its first section still has to go to the end of the route; 0 while it passes that. */
  get wayLeft(): number {
    const [front] = this.bodyList;
    if (!front) return Number.POSITIVE_INFINITY;
    const start = this.footprint.length / 2 - 1 - this.pathIndex;
    // The head may be on its next route already; before the first one there is none.
    const isPast = start > Math.max(front.curIndex, 1);
    const end = isPast ? start : start + this.pathList.length;
    return STRIDE * Math.max(end - front.curIndex - front.size, 0);
  }

  /** A point of the footprint, in one vector of the dragon's own. */
  findPos(index: number): Vec2 | undefined {
    const x = this.footprint[2 * index];
    return x === undefined ? undefined : this.goal.setVal(x, this.footprint[2 * index + 1]);
  }

  /** Sets out on its first route. Its rows are there by then: the first one says how it is. */
  setInfo(_dragon: number, routes: Route[]): void {
    const [{ speed, atk, hp, monId }] = this.roundMonster;
    this.property = new Property.Vo(this, { speed, atk, hp });
    this.maxSpeed = speed;
    this.monCfg = Cfg.Monster.get(GameUtil.randomArr(monId)!)!;
    this.isAngleHade = !!this.monCfg.spine?.includes(FACES_DOWN);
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
    void this.loadHead(this.node, { x: 0, y: 0, scale: HEAD });
  }

  protected async loadHead(parent: Node, place: Record<string, unknown>): Promise<void> {
    const { spine } = this.monCfg;
    if (!spine) return;
    const skeleton = await Manager.loader.loadSpineNode(
      spine,
      {
        nodeAttr: { parent, ...place },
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

  /** Starts that far along its first route, and fills up quickly. */
  preloadDragonToPath(share: number): void {
    for (const { x, y } of this.pathList.slice(0, Math.floor(this.pathList.length * share))) {
      this.footprint.push(x, y);
    }
    this.curIndex = this.pathIndex = Math.max(this.footprint.length / 2 - 2, 0);
    this.setPosition(this.findPos(this.curIndex)!);
    this.sectionCreateInterval = 0.01;
    this.delayByGame(() => {
      this.sectionCreateInterval = SECTION_INTERVAL;
    }, 8);
  }

  /** Lays out a route; after the last one comes the first again. The way there begins where the head is. */
  analysisPath(index: number, leadsIn = true): void {
    this.curPathIndex = this.pathCfg[index] ? index : 0;
    const route = this.pathCfg[this.curPathIndex];
    const points = isGenerated(route) ? this.generateRoute(route) : [...route];
    const { offsetY } = this.game!;
    if (leadsIn) points.unshift({ x: this.node.x, y: this.node.y - offsetY });
    this.pathList = layRoute(points, offsetY);
  }

  protected generateRoute(figures: number[]): Point[] {
    return coil(figures);
  }

  /** Moves it up with its whole way. */
  lift(by: number): void {
    for (const point of this.pathList) point.y += by;
    for (let i = 1; i < this.footprint.length; i += 2) this.footprint[i] += by;
    this.node.y += by;
    for (const { itemList } of this.bodyList) for (const joint of itemList) joint.y += by;
  }

  // ── Movement

  override onUpdate(dt: number): void {
    this.settleSpeed(dt);
    this.onMoveChange(dt);
    this.placeSections();
    this._DragonDt += dt;
    if (this._DragonDt > this.sectionCreateInterval) {
      const row = this.roundMonster[this.loadIndex];
      if (row) void this.createBody(row, this.loadIndex);
      this._DragonDt = 0;
    }
    super.onUpdate(dt);
  }

  private settleSpeed(dt: number): void {
    if (this.glideLeft > 0) {
      this._maxSpeed += (this.speedGoal - this._maxSpeed) * Math.min(dt / this.glideLeft, 1);
      this.glideLeft -= dt;
    }
    if (this.retreatLeft > 0) {
      this.retreatLeft -= dt;
      if (this.retreatLeft <= 0) this.retreatDifference = CALM;
    }
  }

  /** The head stands still until its second section is on its way. */
  onMoveChange(dt: number): void {
    if (this.isBanMove || this.loadIndex <= 2) return;
    const { node } = this;
    let goal = this.findPos(this.curIndex);
    if (!goal) return;
    if (goal.distanceSqr(node.position) < 400) {
      this.curIndex++;
      if (2 * this.curIndex >= this.footprint.length) this.nextPath();
      goal = this.findPos(this.curIndex)!;
    }
    const gap = goal.distanceSqr(node.position);
    if (gap === 0) return;
    const step = this.strideFor(gap, dt);
    const { x, y } = node;
    node.setPosition(x + (goal.x - x) * step, y + (goal.y - y) * step);
    if (gap > 300) this.face(dt);
  }

  /** The share of its way that something moves at this squared distance: the farther behind, the faster. */
  strideFor(gap: number, dt: number): number {
    if (gap >= JUMP) return 1;
    return (Math.min(this._maxSpeed + gap / this.retreatDifference, TOP_SPEED) * dt) / Math.sqrt(gap);
  }

  /** Looks where its way leads. */
  protected face(dt: number): void {
    const { roleNode, lastPos, node } = this;
    if (!roleNode || !lastPos) return;
    if (this.isAngleHade) {
      const ahead = GameUtil.GetAngle(lastPos, node.position) + 90;
      roleNode.angle = AngleSlerp.slerp(roleNode.angle, ahead, 4 * dt);
    } else this.horDir = node.x > lastPos.x ? -1 : 1;
  }

  /** Gives the head the next point of its way. */
  protected nextPath(): void {
    this.pathIndex++;
    if (!this.pathList[this.pathIndex]) {
      if (this.footprint.length > this.longTrail) this.forgetTrail(this.pathList.length);
      this.analysisPath(this.curPathIndex + 1);
      this.pathIndex = 0;
    }
    const { x, y } = this.pathList[this.pathIndex];
    this.footprint.push(x, y);
    this.curIndex = this.footprint.length / 2 - 1;
  }

  /** Drops the oldest points, but none on which a section stands, or still has to enter. */
  private forgetTrail(points: number): void {
    const waiting = this.roundMonster.length - this.loadIndex + this.arriving;
    const room = waiting * this.jointNum * this.lineInterval * this.sectionInterval + ROOM_TO_RETREAT;
    const end = this.bodyList.lastVal?.curIndex ?? this.curIndex;
    const count = Math.min(points, end - room);
    if (count <= 0) return;
    this.footprint.splice(0, 2 * count);
    this.curIndex -= count;
    for (const section of this.bodyList) section.curIndex -= count;
  }

  /** Each section ends where the one before it begins. */
  protected placeSections(): void {
    const share = this.lineInterval * this.sectionInterval;
    let index = this.curIndex;
    for (const section of this.bodyList) {
      index -= section.size * share;
      section.placeAt(index);
    }
  }

  // ── Sections

  /** Answers when the section stands. */
  createBody(row: BagMonsterLvRow, section: number): Promise<DragonBody> {
    const kind = Cfg.Monster.get(GameUtil.randomArr(row.monId)!)!;
    this.loadIndex++;
    this.arriving++;
    return new Promise((resolve) => {
      const item = NodePool.spawn('entity/fight/DragonBody');
      item.setNodeAssetFinishCall((node) => {
        this.arriving--;
        if (!node) log.error('怪物生成错误', kind.name);
        if (!node || !this.isActive) return NodePool.despawn(item);
        node.parent = this.bodyNode;
        node.setAttribute({
          name: String(row.id),
          x: 0,
          y: 0,
          active: true,
          opacity: 255,
          zIndex: 200 - section,
        });
        const body = node.getComponent(DragonBody)!;
        body.isTail = section === this.roundMonster.length - 1;
        body.monsterId = kind.id;
        body.lvCfg = { ...row, monsterID: kind.id };
        body.owerChains = this;
        body.section = section;
        body.init();
        this.game!.monsterMap.set(body.ID, body);
        this.game!.elementMap.set(body.ID, body);
        this.bodyList.push(body);
        this.bodyList.sort((a, b) => a.section - b.section);
        resolve(body);
      });
    });
  }

  /** A section tells it that it dies. */
  onKillMonster(section: DragonBody): void {
    this.killLen++;
    this.game!.killMonsterNum++;
    this.rage(section.section);
    this.addBuffByData(this.weakness);
    if (section.lvCfg.dropExpRatio?.some(([item]) => item === Item.dynamite))
      this.addBuff(BuffId.DynamiteShock);
    this.fallBack(section.size * this.sectionInterval - this.retreatBuffer);
    this.loseSection(section);
  }

  /** What a section's death does to it: slow, and harmless for as long as it hurries back. */
  protected get weakness(): BuffRow {
    return buff(999992, '弱化', RETREAT, [
      [GameatrDefine.movespeed, this.shock],
      [GameatrDefine.disarm, 1],
    ]);
  }

  /** The chance that the section's death enrages the dragon. */
  protected rageChance(section: number): number {
    const rows = this.ragesOf(section);
    const row =
      rows.find(([, , , dragon]) => dragon === this.rageKey) ?? rows.find(([, , , dragon]) => dragon === -1);
    return row ? row[2] + (this.buffMgr?.getAttr(GameatrDefine.buffWeight) ?? 0) : 0;
  }

  /** The rows of rage that hold the section. */
  protected ragesOf(section: number): number[][] {
    return this.rageRows.filter(([from, before]) => from <= section && section < before);
  }

  /** By which the rows of rage name it. */
  protected get rageKey(): number {
    return -1;
  }

  /** [from, before section, chance, dragon or -1]; testers have their own. */
  protected get rageRows(): number[][] {
    const { switchVo, userVo } = Manager.vo;
    return userVo.uuid_white ? switchVo.dragonCrzayWhiteList : switchVo.dragonCrzay;
  }

  protected rage(section: number): void {
    const chance = this.rageChance(section);
    if (chance > 0 && Game.weightFloat(chance)) {
      this.addBuffByData(buff(999991, '狂暴', 4, [[GameatrDefine.movespeed, this.rageSpeed]]));
    }
  }

  /** Hurries back by so many points. What the death did to its speed shows only when the shock is over. */
  protected fallBack(points: number): void {
    this.glideLeft = 0;
    this.retreatDifference = HASTE;
    this.retreatLeft = RETREAT;
    this.curIndex = Math.max(this.curIndex - Math.max(Math.round(points), 0), 0);
  }

  /** The dragon leaves with its last section, unless its first ones died before the others came. */
  protected get isBeaten(): boolean {
    const isWhole = this.loadIndex >= this.roundMonster.length && this.arriving === 0;
    return this.bodyList.length === 0 && (this.loadIndex > 5 || isWhole);
  }

  protected loseSection(section: DragonBody): void {
    this.bodyList.delete(section);
    if (this.isBeaten) {
      this.game!.burstApart([...section.leaveRemains(), ...this.leaveHead()]);
      this.toDead();
    }
    this._dt = 0;
  }

  /** Its head stays a moment longer than the dragon. */
  private leaveHead(): Node[] {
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

  /** Its sections go with it. */
  toDead(): void {
    this.bodyList.forReverse((section) => {
      section.isActive = false;
      section.removeEntityToUpdate();
    });
    this.bodyList.length = 0;
    this.game?.chainsList.delete(this);
    this.removeEntityToUpdate();
  }

  // ── Buffs

  override addBuffByData(row: BuffRow, layers = 1): BuffItem | undefined {
    if (isMoving(row)) return super.addBuffByData(row, layers);
    for (const section of [...this.bodyList]) section.addBuffByData(row, layers);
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
