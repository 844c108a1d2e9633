import {
  AudioClip,
  component,
  field,
  type GameTouchEvent,
  Label,
  log,
  type Node,
  type Point,
  tween,
  Vec2,
} from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import type { LevelWorld } from '#game/module/miniGames/LevelWorld';
import { type PhysicsCollider, PhysicsPolygonCollider, physicsSimulation } from '#physics';
import { DrawPhysicsLineContact } from '../common/drawGame/DrawPhysicsLineContact';
import { PuzzleFeedback } from '../common/PuzzleFeedback';
import { PuzzleLevelBase } from '../common/PuzzleLevelBase';
import { touchToWorld } from '../common/touchToWorld';
import { CutLevelBee } from './CutLevelBee';
import { CutLevelPiece } from './CutLevelPiece';
import { CutLevelState } from './CutLevelState';
import { HoneyDrops } from './HoneyDrops';
import { PatternEdge } from './PatternEdge';
import { calcArea, getMassCenter2, lineCutPolygon, PointLocation, relationPointToPolygon } from './polygons';
import { SwipeLine } from './SwipeLine';
import { showHoneycombMelting } from './showHoneycombMelting';

const HONEY_DROP_NODE_NAME = 'prefabHoney';
/** Colliders can be cut if their tag is between 1 and this number. */
const MAX_CUTTABLE_COLLIDER_TAG = 99;
/** Seconds between a touch that didn't cut anything and the return of the tutorial hand. */
const SWIPE_HINT_DELAY_SECONDS = 2;

/**
 * Bees walk on a honeycomb that the player cuts. The piece with the most bees remains, and the other pieces flow into
 * the jar as honey. Enough honey wins the level, but the level is lost if a bee was on another piece.
 */
@component('plorx_qiv_level-17366')
export class CutLevel extends PuzzleLevelBase {
  @field(PuzzleFeedback) gameBase!: PuzzleFeedback;
  @field(AudioClip) cutAudioClip: AudioClip | null = null;

  /** Number of honey drops in the whole honeycomb. */
  readonly totalHoney = 100;
  /** Number of honey drops that must reach the jar to win the level. */
  readonly needHoney = 50;
  state = CutLevelState.none;
  /** Honey drops that have reached the jar. */
  readonly touchSet = new Set<PhysicsCollider>();
  /** The current honeycomb, which gets smaller with each cut. */
  nodePattern: Node | null = null;
  private _totalArea = 0;
  private _isEnd = false;
  /** World position where the touch started, or null if the touch can't become a cut. */
  private touchStartWpos: Vec2 | null = null;
  private swipeLine!: SwipeLine;
  private honeyDrops!: HoneyDrops;

  override onLoad(): void {
    super.onLoad();
    this.swipeLine = new SwipeLine(
      this.requireNode('scissor1'),
      this.requireNode('scissor2'),
      this.requireNode('nodeLine'),
    );
    this.honeyDrops = new HoneyDrops(
      this.requireNode(HONEY_DROP_NODE_NAME),
      this.requireNode('honeyLayer'),
      this.totalHoney,
    );
    this.dict.get('tempSp')?.setActive(false);
    this.requireNode('check').getComponent(DrawPhysicsLineContact)!.onBeginContact = (
      _contact,
      _own,
      other,
    ) => this.onBeginContact(other);
    this.updateHoneyLabel();
    this.state = CutLevelState.waitTouch;
  }

  override onEnable(): void {
    this.initEvent(true);
    this.nodePattern = this.requireNode('nodePattern');
    this._totalArea = calcArea(this.honeycombCorners);
    this.renderBackground();
    for (const node of this.requireNode('beeLayer').children) node.getORaddComponent(CutLevelBee).game = this;
  }

  override onDisable(): void {
    this.nodePattern = null;
    this.unscheduleAllCallbacks();
  }

  initEvent(on: boolean): void {
    const touchArea = this.requireNode('nodeTouch');
    touchArea.changeListener(on, 'touchstart', this.uiNodeStartEvent, this);
    touchArea.changeListener(on, 'touchmove', this.uiNodeMoveEvent, this);
    touchArea.changeListener(on, 'touchend', this.uiNodeEndEvent, this);
    touchArea.changeListener(on, 'touchcancel', this.uiNodeEndEvent, this);
  }

  get jar(): Node {
    return this.requireNode('labelCnt').parent!;
  }

  /** Corners of the honeycomb in its current shape. */
  get honeycombCorners(): readonly Point[] {
    return this.nodePattern!.getComponent(PhysicsPolygonCollider)!.points;
  }

  uiNodeStartEvent(touch: GameTouchEvent): void {
    if (this.state !== CutLevelState.waitTouch) return;
    this.unschedule(this.showSwipeHint);
    this.dict.get('sz')?.setActive(false);
    const position = touchToWorld(touch);
    if (this.isOnUncutHoneycomb(position)) return;
    this.touchStartWpos = position;
    this.gameBase.playClickSound();
    this.swipeLine.startAt(this.requireNode('nodeTouch').worldToLocal(position));
  }

  uiNodeMoveEvent(touch: GameTouchEvent): void {
    if (!this.touchStartWpos) return;
    this.swipeLine.extendLineTo(this.requireNode('nodeTouch').worldToLocal(touchToWorld(touch)));
  }

  uiNodeEndEvent(touch: GameTouchEvent): void {
    const from = this.touchStartWpos;
    const to = touchToWorld(touch);
    this.touchStartWpos = null;
    if (from && !this.isOnUncutHoneycomb(to)) {
      this.swipeLine.hide();
      this.recalcResults(from, to);
    }
    if (this.nodePattern === this.requireNode('nodePattern'))
      this.scheduleOnce(this.showSwipeHint, SWIPE_HINT_DELAY_SECONDS);
  }

  private readonly showSwipeHint = (): void => void this.dict.get('sz')?.setActive(true);

  /**
   * Whether the position is on the uncut honeycomb. Swipes must start and end beside it. After the first cut, they may
   * also start and end on the honeycomb.
   */
  private isOnUncutHoneycomb(position: Point): boolean {
    return this.requireNode('patternLayer').children.some((pattern) => {
      if (!pattern.active) return false;
      const { points } = pattern.getComponent(PhysicsPolygonCollider)!;
      return relationPointToPolygon(pattern.worldToLocal(position), points) !== PointLocation.OUTSIDE;
    });
  }

  /** Cuts everything on the line between two world positions. */
  recalcResults(from: Point, to: Point): void {
    for (const collider of new Set(physicsSimulation.rayCast(from, to).map((hit) => hit.collider))) {
      if (!(collider instanceof PhysicsPolygonCollider)) continue;
      if (collider.tag > 0 && collider.tag <= MAX_CUTTABLE_COLLIDER_TAG)
        this.checkCutPolygon(collider, from, to);
    }
  }

  checkCutPolygon({ node, points }: PhysicsPolygonCollider, from: Point, to: Point): void {
    const bees = this.requireNode('beeLayer').children;
    const pieces = lineCutPolygon(node.worldToLocal(from), node.worldToLocal(to), points, []).map(
      (outline) => ({
        outline,
        area: calcArea(outline),
        bees: bees.filter((bee) => relationPointToPolygon(bee.position, outline) === PointLocation.INSIDE)
          .length,
      }),
    );
    pieces.sort((a, b) => a.bees - b.bees || a.area - b.area);
    const remaining = pieces.pop();
    if (!remaining) return;
    this.cloneNode(node, remaining.outline);
    node.destroy();
    Manager.audio.playClip(this.cutAudioClip);
    for (const { outline, area } of pieces) {
      const center = getMassCenter2(outline);
      showHoneycombMelting(outline, center, this.requireNode('panel'));
      this.honeyDrops.pour(center, Math.max(1, Math.floor((area / this._totalArea) * this.totalHoney)));
    }
  }

  /** Creates the honeycomb that remains after a cut. */
  cloneNode({ name, position, angle }: Node, outline: readonly Point[]): void {
    const template = this.requireNode('patternLayer').children.find((node) => node.name.includes('copy'))!;
    const pattern = template.copy().setAttribute({ name, position, angle, active: true });
    pattern.addComponent(CutLevelPiece);
    const collider = pattern.getComponent(PhysicsPolygonCollider)!;
    collider.friction = 0.01;
    collider.points = outline.map(({ x, y }) => new Vec2(x, y));
    this.requireNode('nodeTouch').addChild(pattern);
    this.nodePattern = pattern;
    this.renderBackground();
  }

  /** Removes the effects of the previous cut, and redraws the edge of the honeycomb. */
  renderBackground(): void {
    this.requireNode('panel').destroyAllChildren();
    for (const edge of this.node.getComponentsInChildren(PatternEdge)) edge.setOutline(this.honeycombCorners);
  }

  /** Returns the average position of the honeycomb's corners, relative to its parent. */
  getMassCenter(pattern: Node): Vec2 {
    return pattern.position.add(getMassCenter2(pattern.getComponent(PhysicsPolygonCollider)!.points));
  }

  /** Converts a world position to the coordinate space of the node's parent. */
  getNPos(node: Node, world: Point): Vec2 {
    return node.parent!.worldToLocal(world);
  }

  /** Called when something touches the jar. */
  private onBeginContact(other: PhysicsCollider): void {
    if (other.node.name !== HONEY_DROP_NODE_NAME || this.touchSet.has(other)) return;
    this.touchSet.add(other);
    this.updateHoneyLabel();
    Manager.audio.playAudio(SoundDefine.sfx_pop_2);
    tween(this.requireNode('labelCnt')).spring().start();
    if (this.touchSet.size !== this.needHoney) return;
    this.requireNode('gai0').active = false;
    this.requireNode('gai1').active = this.requireNode('guan').active = true;
    this.gameWin();
  }

  private updateHoneyLabel(): void {
    const dropCount = Math.min(this.touchSet.size, this.needHoney);
    this.requireNode('labelCnt').getComponent(Label)!.string =
      `${Math.floor((100 * dropCount) / this.needHoney)}%`;
  }

  private endLevel(): void {
    this.state = CutLevelState.over;
    this.initEvent(false);
    this.swipeLine.hide();
  }

  gameWin(): void {
    this.endLevel();
    log.info('游戏胜利');
    this.gameBase.gameRight(0.5);
  }

  /**
   * Called when a bee has lost its honeycomb. The player can't cut any more, but honey drops that are still falling
   * count.
   */
  gameReadyLose(): void {
    this.unscheduleAllCallbacks();
    this.endLevel();
  }

  /** Called when a bee that lost its honeycomb has reached the jar. The level is lost. */
  gameLose(): void {
    if (this._isEnd) return;
    this._isEnd = true;
    log.info('游戏失败');
    (Game.mgr as LevelWorld).defeatReason = '有只蜜蜂没了蜂巢';
    this.gameBase.showWrong(undefined, 1, true);
  }
}
