import {
  AudioClip,
  component,
  field,
  Label,
  log,
  type Node,
  type Point,
  type TouchEvent,
  tween,
  Vec2,
} from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import type { LevelWorld } from '#game/module/smallModes/LevelWorld';
import { type PhysicsCollider, PhysicsPolygonCollider, simulation } from '#physics';
import { DrawPhysicsLineContact } from '../common/drawGame/DrawPhysicsLineContact';
import { PlorxLevelBase } from '../common/PlorxLevelBase';
import { PlorxLevelBaseUi } from '../common/PlorxLevelBaseUi';
import { placeOf } from '../common/placeOf';
import { CutLevelBee } from './CutLevelBee';
import { CutLevelPiece } from './CutLevelPiece';
import { CutLevelState } from './CutLevelState';
import { HoneyDrops } from './HoneyDrops';
import { melt } from './melt';
import { PatternEdge } from './PatternEdge';
import { calcArea, getMassCenter2, lineCutPolygon, Relation, relationPointToPolygon } from './polygons';
import { Scissors } from './Scissors';

const DROP = 'prefabHoney';
/** Colliders with tags from 1 to this one can be cut. */
const LAST_TAG = 99;
/** Seconds after a touch that cut nothing, until the hand shows again how to. */
const HINT_DELAY = 2;

/**
 * Bees walk on a honeycomb. Whatever the player cuts off flows into the jar as honey, and enough of it wins. The piece
 * with the most bees stays: a bee that isn't on it is lost, and the level with it.
 */
@component('plorx_qiv_level-17366')
export class CutLevel extends PlorxLevelBaseUi {
  @field(PlorxLevelBase) gameBase!: PlorxLevelBase;
  @field(AudioClip) cutAudioClip: AudioClip | null = null;

  /** Drops in the whole pattern. */
  readonly totalHoney = 100;
  /** Drops in the jar that win. */
  readonly needHoney = 50;
  state = CutLevelState.none;
  /** Those that have come to the jar. */
  readonly touchSet = new Set<PhysicsCollider>();
  /** What can be cut now. */
  nodePattern: Node | null = null;
  private _totalArea = 0;
  private _isEnd = false;
  /** Where the finger came down, if that may become a cut. */
  private touchStartWpos: Vec2 | null = null;
  private scissors!: Scissors;
  private honey!: HoneyDrops;

  override onLoad(): void {
    super.onLoad();
    this.scissors = new Scissors(this.part('scissor1'), this.part('scissor2'), this.part('nodeLine'));
    this.honey = new HoneyDrops(this.part(DROP), this.part('honeyLayer'), this.totalHoney);
    this.dict.get('tempSp')?.setActive(false);
    this.part('check').getComponent(DrawPhysicsLineContact)!.onBeginContact = (_contact, _own, other) =>
      this.onBeginContact(other);
    this.showCount();
    this.state = CutLevelState.waitTouch;
  }

  override onEnable(): void {
    this.initEvent(true);
    this.nodePattern = this.part('nodePattern');
    this._totalArea = calcArea(this.outline);
    this.renderBackground();
    for (const node of this.part('beeLayer').children) node.getORaddComponent(CutLevelBee).game = this;
  }

  override onDisable(): void {
    this.nodePattern = null;
    this.unscheduleAllCallbacks();
  }

  initEvent(on: boolean): void {
    const pad = this.part('nodeTouch');
    pad.changeListener(on, 'touchstart', this.uiNodeStartEvent, this);
    pad.changeListener(on, 'touchmove', this.uiNodeMoveEvent, this);
    pad.changeListener(on, 'touchend', this.uiNodeEndEvent, this);
    pad.changeListener(on, 'touchcancel', this.uiNodeEndEvent, this);
  }

  get jar(): Node {
    return this.part('labelCnt').parent!;
  }

  /** Of the pattern as it is now. */
  get outline(): readonly Point[] {
    return this.nodePattern!.getComponent(PhysicsPolygonCollider)!.points;
  }

  // ── The swipe

  uiNodeStartEvent(touch: TouchEvent): void {
    if (this.state !== CutLevelState.waitTouch) return;
    this.unschedule(this.showHint);
    this.dict.get('sz')?.setActive(false);
    const place = placeOf(touch);
    if (this.isOnFirstPattern(place)) return;
    this.touchStartWpos = place;
    this.gameBase.playClickSound();
    this.scissors.begin(this.part('nodeTouch').toLocal(place));
  }

  uiNodeMoveEvent(touch: TouchEvent): void {
    if (!this.touchStartWpos) return;
    this.scissors.reach(this.part('nodeTouch').toLocal(placeOf(touch)));
  }

  uiNodeEndEvent(touch: TouchEvent): void {
    const from = this.touchStartWpos;
    const to = placeOf(touch);
    this.touchStartWpos = null;
    if (from && !this.isOnFirstPattern(to)) {
      this.scissors.hide();
      this.recalcResults(from, to);
    }
    if (this.nodePattern === this.part('nodePattern')) this.scheduleOnce(this.showHint, HINT_DELAY);
  }

  private readonly showHint = (): void => void this.dict.get('sz')?.setActive(true);

  /** Swipes begin and end beside it. What a cut has left of it may be touched. */
  private isOnFirstPattern(place: Point): boolean {
    return this.part('patternLayer').children.some((pattern) => {
      if (!pattern.active) return false;
      const { points } = pattern.getComponent(PhysicsPolygonCollider)!;
      return relationPointToPolygon(pattern.toLocal(place), points) !== Relation.OUTSIDE;
    });
  }

  // ── The cut

  /** Cuts whatever lies between two places of the world. */
  recalcResults(from: Point, to: Point): void {
    for (const collider of new Set(simulation.rayCast(from, to).map((hit) => hit.collider))) {
      if (!(collider instanceof PhysicsPolygonCollider)) continue;
      if (collider.tag > 0 && collider.tag <= LAST_TAG) this.checkCutPolygon(collider, from, to);
    }
  }

  checkCutPolygon({ node, points }: PhysicsPolygonCollider, from: Point, to: Point): void {
    const bees = this.part('beeLayer').children;
    const pieces = lineCutPolygon(node.toLocal(from), node.toLocal(to), points, []).map((outline) => ({
      outline,
      area: calcArea(outline),
      bees: bees.filter((bee) => relationPointToPolygon(bee.position, outline) === Relation.INSIDE).length,
    }));
    pieces.sort((a, b) => a.bees - b.bees || a.area - b.area);
    const rest = pieces.pop();
    if (!rest) return;
    this.cloneNode(node, rest.outline);
    node.destroy();
    Manager.audio.playClip(this.cutAudioClip);
    for (const { outline, area } of pieces) {
      const middle = getMassCenter2(outline);
      melt(outline, middle, this.part('panel'));
      this.honey.pour(middle, Math.max(1, Math.floor((area / this._totalArea) * this.totalHoney)));
    }
  }

  /** Makes the new pattern. */
  cloneNode({ name, position, angle }: Node, outline: readonly Point[]): void {
    const template = this.part('patternLayer').children.find((node) => node.name.includes('copy'))!;
    const pattern = template.copy().setAttribute({ name, position, angle, active: true });
    pattern.addComponent(CutLevelPiece);
    const collider = pattern.getComponent(PhysicsPolygonCollider)!;
    collider.friction = 0.01;
    collider.points = outline.map(({ x, y }) => new Vec2(x, y));
    this.part('nodeTouch').addChild(pattern);
    this.nodePattern = pattern;
    this.renderBackground();
  }

  /** Clears what the last cut has shown, and draws the pattern's edges anew. */
  renderBackground(): void {
    this.part('panel').destroyAllChildren();
    for (const edge of this.node.getComponentsInChildren(PatternEdge)) edge.follow(this.outline);
  }

  /** Of a pattern's corners, where the pattern stands. */
  getMassCenter(pattern: Node): Vec2 {
    return pattern.position.add(getMassCenter2(pattern.getComponent(PhysicsPolygonCollider)!.points));
  }

  /** A place of the world as the node's own position would tell it. */
  getNPos(node: Node, world: Point): Vec2 {
    return node.parent!.toLocal(world);
  }

  // ── The end

  /** Something has come to the jar. */
  private onBeginContact(other: PhysicsCollider): void {
    if (other.node.name !== DROP || this.touchSet.has(other)) return;
    this.touchSet.add(other);
    this.showCount();
    Manager.audio.playAudio(SoundDefine.sfx_pop_2);
    tween(this.part('labelCnt')).spring().start();
    if (this.touchSet.size !== this.needHoney) return;
    this.part('gai0').active = false;
    this.part('gai1').active = this.part('guan').active = true;
    this.gameWin();
  }

  private showCount(): void {
    const share = Math.min(1, this.touchSet.size / this.needHoney);
    this.part('labelCnt').getComponent(Label)!.string = `${Math.floor(share * 100)}%`;
  }

  private finish(): void {
    this.state = CutLevelState.over;
    this.initEvent(false);
    this.scissors.hide();
  }

  gameWin(): void {
    this.finish();
    log.info('游戏胜利');
    this.gameBase.gameRight(0.5);
  }

  /** A bee has lost its place. Drops that are on their way still count. */
  gameReadyLose(): void {
    this.unscheduleAllCallbacks();
    this.finish();
  }

  /** It has come to the jar. */
  gameLose(): void {
    if (this._isEnd) return;
    this._isEnd = true;
    log.info('游戏失败');
    (Game.mgr as LevelWorld).lostBy = '有只蜜蜂没了蜂巢';
    this.gameBase.showWrong(undefined, 1, true);
  }
}
