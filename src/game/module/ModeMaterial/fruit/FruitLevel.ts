import { Color, component, type GameTouchEvent, Label, type Node, platform, tween, type Vec2 } from '#engine';
import { formatStr } from '#game/language/formatStr';
import { Game } from '#game/module/fight/Game';
import { hideSteeringHint, showSteeringHint } from '#game/module/fight/ui/steeringHint';
import type { LevelWorld } from '#game/module/miniGames/LevelWorld';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { RigidBody } from '#physics';
import { BrainLevelBase } from '../common/brain/BrainLevelBase';
import { Collision } from '../common/Collision';
import { AUDIO_URL } from '../common/LevelConstant';
import { LevelUtil } from '../common/LevelUtil';
import { touchToWorld } from '../common/touchToWorld';
import { getBestScore, saveBestScore } from './bestScore';
import { createFruit } from './createFruit';
import { EffectPool } from './EffectPool';
import { Fruit } from './Fruit';
import { FruitLevelState } from './FruitLevelState';
import { FruitTestTools } from './FruitTestTools';
import { getFruitColor } from './fruitColors';

const FRUIT_COLLIDER_TAG = 1;
/** Tag of the top line's collider. Fruits that have landed must not touch the top line. */
const TOP_LINE_COLLIDER_TAG = 2;
/** Height from which the fruits are dropped. */
const FRUIT_DROP_HEIGHT = 470;
export const HALF_BOX_WIDTH = 375;
const HIGHEST_FRUIT_ID = 12;
const SCORE_BONUS_FOR_HIGHEST_FRUIT = 100;
const NEXT_FRUIT_DELAY_SECONDS = 1;
/**
 * How far a finger has to move to aim if its touch isn't a tap, in design pixels. With less movement, the touch was
 * probably meant for a view that has just closed.
 */
const MIN_DRAG_DISTANCE = 30;
/**
 * Once the player has made a fruit of type 4, the next fruit is randomly picked from this many types, starting with
 * type 1.
 */
const DROPPABLE_FRUIT_TYPE_COUNT = 4;
/** When a falling fruit first touches another fruit, it may still overlap the top line for this many seconds. */
const MAX_TOP_LINE_OVERLAP_SECONDS = 1.5;
/** Position of the right-answer mark relative to the score, so that it doesn't hide the score. */
const CORRECT_ANSWER_MARK_OFFSET = { x: 180, y: 0 };
const TOP_LINE_COLOR_AFTER_DEFEAT = new Color(255, 60, 60);
const TOP_LINE_COLOR_AFTER_VICTORY = new Color(90, 220, 90);
const TOP_LINE_BLINK_SECONDS = 0.08;

/**
 * Fruits fall into a box. Two fruits of the same type that touch merge into a fruit of the next type. The game ends
 * when a fruit that has landed touches the line at the top of the box.
 */
@component('Level-29487')
export class FruitLevel extends BrainLevelBase {
  _state = FruitLevelState.init;
  /** The highest fruit type that the player has made so far. */
  _maxMergeId = 1;
  score = 0;
  /** The score that wins the game. */
  _maxScore = 0;
  /** The fruit that the player can drop next. */
  currentFruit: Fruit | null = null;
  /** Seconds left, in levels with a countdown. */
  _allTime = 300;
  _lineOpacity = 255;
  /**
   * Horizontal position of the finger, or null if there is no touch. It is stored even while there is no fruit to drop.
   */
  private fingerX: number | null = null;
  private vanishEffectPool!: EffectPool;
  private mergeEffectPool!: EffectPool;
  private contactEffectPool!: EffectPool;
  private testTools!: FruitTestTools;

  requireNode(name: string): Node {
    const node = this.dict.get(name);
    if (!node) throw new Error(`The fruit level has no node "${name}"`);
    return node;
  }

  private get fruitParent(): Node {
    return this.requireNode('fruitParentNode');
  }

  /** The hand that shows how to aim. Only the first level has one. */
  private get finger(): Node | undefined {
    return this.dict.get('finger');
  }

  private get line(): Node {
    return this.requireNode('lineNode');
  }

  override onLoad(): void {
    super.onLoad();
    this.requireNode('game').opacity = 0;
    this.useCoundDown = false;
    this.requireNode('lbTime').active = false;
    this.setCollisionManager(true);
    this.setPhysicsManager(true);
    this._maxScore = this.levelJSON?.json[this.levelID]?.maxScore ?? 0;
    this.testTools = new FruitTestTools(this);
  }

  protected override onLevelReady(): void {
    this.requireNode('game').opacity = 255;
    this.init();
    this.initTouchEvent();
    if (this.finger) showSteeringHint(this.finger);
    this.initOneFruit();
    this.scheduleOnce(() => this.startAiming(), 0.1);
  }

  protected override onLevelDisable(): void {
    this.unscheduleAllCallbacks();
  }

  protected override onLevelDestory(): void {
    for (const effects of [this.vanishEffectPool, this.mergeEffectPool, this.contactEffectPool])
      effects?.destroyFreeNodes();
  }

  setState(state: FruitLevelState): void {
    this._state = state;
  }

  init(): void {
    this.setState(FruitLevelState.init);
    const layer = this.requireNode('effectLayer');
    this.vanishEffectPool = new EffectPool(this.requireNode('xiaochu'), layer);
    this.mergeEffectPool = new EffectPool(this.requireNode('hecheng'), layer);
    this.contactEffectPool = new EffectPool(this.requireNode('xx'), layer);
    this.requireNode('fruitItemNode').active = false;
    this.line.opacity = 0;
    for (const [i, segment] of this.line.children.entries()) segment.opacity = 255 - 10 * i;
    this.updateTimeLabel();
    if (this.useCoundDown) this.schedule(this.timeCallback, 1);
    this.updateScoreLabels();
    this.requireNode('scoreText').getComponent(Label)!.string = String(this.score);
    for (const position of this.requireNode('nodeList').children) {
      this.startFruitPhysics(this.createFruitOnPos(position.x, position.y, Number(position.name[5])));
      position.active = false;
    }
    this.schedule(this.replaceMergedFruit, 0.3);
  }

  /** Replaces the waiting fruit if it has merged with a fruit that touched it. */
  private readonly replaceMergedFruit = (): void => {
    if (this.currentFruit && !this.currentFruit.isValid) this.initOneFruit(this.getNextFruitId());
  };

  initTouchEvent(): void {
    const game = this.requireNode('game');
    game.on('touchstart', this.onTouchStart, this);
    game.on('touchmove', this.onTouchMove, this);
    game.on('touchend', this.onTouchEnd, this);
    game.on('touchcancel', this.onTouchEnd, this);
  }

  /** Whether a fruit is waiting and the player may drop it. */
  private get canDropFruit(): boolean {
    return this._state === FruitLevelState.waitTouch && this.currentFruit?.isValid === true;
  }

  onTouchStart(touch: GameTouchEvent): void {
    if (touch.isTap) this.aim(touch);
  }

  onTouchMove(touch: GameTouchEvent): void {
    if (this.fingerX !== null || touch.start.distance(touch.location) >= MIN_DRAG_DISTANCE) this.aim(touch);
  }

  private aim(touch: GameTouchEvent): void {
    if (this.finger) hideSteeringHint(this.finger);
    this.fingerX = this.fruitParent.worldToLocal(touchToWorld(touch)).x;
    this.aimAtX(this.fingerX);
  }

  onTouchEnd(): void {
    if (this.fingerX === null) return;
    this.fingerX = null;
    this.dropFruit();
  }

  aimAtX(x: number): void {
    if (!this.canDropFruit) return;
    const { node } = this.currentFruit!;
    const edge = HALF_BOX_WIDTH - node.width / 2;
    node.x = Math.max(-edge, Math.min(edge, x));
    this.showAimingLine(this.currentFruit!);
  }

  dropFruit(): void {
    if (!this.canDropFruit) return;
    this.setState(FruitLevelState.checkRemove);
    this.startFruitPhysics(this.currentFruit!);
    this.currentFruit = null;
    this.line.opacity = 0;
    this.scheduleOnce(() => {
      this.initOneFruit(this.getNextFruitId());
      this.startAiming();
    }, NEXT_FRUIT_DELAY_SECONDS);
  }

  private startAiming(): void {
    this.setState(FruitLevelState.waitTouch);
    if (this.fingerX !== null) this.aimAtX(this.fingerX);
    if (!FruitTestTools.mj_auto) return;
    this.aimAtX(Game.random(-HALF_BOX_WIDTH, HALF_BOX_WIDTH));
    this.dropFruit();
  }

  private showAimingLine(fruit: Fruit): void {
    const { line } = this;
    line.x = fruit.node.x;
    line.opacity = this._lineOpacity;
    this.setLineColor(fruit.mid);
  }

  /** Changes the aiming line to the colour of this fruit type. */
  setLineColor(id: number): void {
    for (const segment of this.line.children) segment.color = getFruitColor(id);
  }

  /** Returns the node's position relative to `target`'s parent, so that `target` can be placed on the node. */
  transformPosition(node: Node, target: Node): Vec2 {
    return LevelUtil.convertPosition(node, target);
  }

  /** Creates the next fruit that the player can drop. */
  initOneFruit(id = 1): void {
    if (this._state === FruitLevelState.win || this._state === FruitLevelState.lose) return;
    this.currentFruit = this.createFruitOnPos(0, FRUIT_DROP_HEIGHT, id);
    this.showAimingLine(this.currentFruit);
  }

  createFruitOnPos(x: number, y: number, id = 1): Fruit {
    const fruit = this.createOneFruit(id);
    fruit.node.setPosition(x, y);
    return fruit;
  }

  createOneFruit(id: number): Fruit {
    const fruit = createFruit(this.requireNode('fruitItemNode'), this.requireNode(`fruit${id}`), id);
    fruit.node.getComponent(Collision)!.onCollisionEnter = this.onCollisionEnter;
    fruit.clickFruit = this.clickFruit;
    fruit.node.parent = this.fruitParent;
    return fruit;
  }

  getNextFruitId(): number {
    if (this._maxMergeId < 3) return 1;
    return this._maxMergeId === 3 ? 2 : 1 + Math.floor(platform.random() * DROPPABLE_FRUIT_TYPE_COUNT);
  }

  startFruitPhysics(fruit: Fruit): void {
    fruit.node.getComponent(RigidBody)!.type = 'dynamic';
  }

  /** Called when a fruit touches something. `own` is the fruit's collider. */
  readonly onCollisionEnter = (other: FCollider, own: FCollider): void => {
    if (this._state === FruitLevelState.lose) return;
    const fruit = own.node.getComponent(Fruit)!;
    if (other.tag === TOP_LINE_COLLIDER_TAG) {
      if (fruit.isTouch && !fruit.mergeDone) this.lose();
      return;
    }
    const otherFruit = other.node.getComponent(Fruit);
    if (other.tag !== FRUIT_COLLIDER_TAG || !otherFruit || fruit.mergeDone || otherFruit.mergeDone) return;
    if (!fruit.isTouch || !otherFruit.isTouch) {
      fruit.isTouch = otherFruit.isTouch = true;
      this.showStarEffect(fruit, otherFruit);
      for (const collider of [own, other])
        this.scheduleOnce(() => this.loseIfTouchingTopLine(collider), MAX_TOP_LINE_OVERLAP_SECONDS);
    }
    if (fruit.mid === otherFruit.mid) this.mergeFruit(fruit, otherFruit);
  };

  /**
   * Called a moment after a fruit first touched another fruit. The game is lost if the fruit still overlaps the top
   * line.
   */
  private loseIfTouchingTopLine({ isValid, contactMap }: FCollider): void {
    if (isValid && [...contactMap.keys()].some(({ tag }) => tag === TOP_LINE_COLLIDER_TAG)) this.lose();
  }

  /** Merges two fruits. The new fruit appears at the position of `otherFruit`. */
  mergeFruit(fruit: Fruit, otherFruit: Fruit): void {
    const { mid } = fruit;
    const { x, y } = otherFruit.node;
    void this.playRemoteSound(AUDIO_URL.MIX);
    for (const merged of [fruit, otherFruit]) {
      merged.mergeDone = true;
      this.showDisappearEffect(merged);
      merged.node.destroy();
    }
    const id = mid + 1;
    this._maxMergeId = Math.max(this._maxMergeId, id);
    if (id > HIGHEST_FRUIT_ID) return;
    const next = this.createFruitOnPos(x, y, id);
    next.isTouch = true;
    this.updateScore(mid + (id === HIGHEST_FRUIT_ID ? SCORE_BONUS_FOR_HIGHEST_FRUIT : 0));
    this.setState(FruitLevelState.waitTouch);
    this.showCreateEffect(next);
    this.startFruitPhysics(next);
    next.node.scale = 0;
    tween(next.node).to(0.5, { scale: 1 }, { easing: 'backOut' }).start();
  }

  /** Whether the score has reached the goal. If so, the player wins, no matter how the game ends. */
  checkWin(): boolean {
    return this._maxScore > 0 && this.score >= this._maxScore;
  }

  /** Adds points to the score. The best score is saved immediately, because the player may leave at any moment. */
  updateScore(gain: number): void {
    const text = this.requireNode('scoreText');
    const hadReachedGoal = this.checkWin();
    this.score += gain;
    saveBestScore(this.score);
    if (!hadReachedGoal && this.checkWin()) this.playRightOnce(text.localToWorld(CORRECT_ANSWER_MARK_OFFSET));
    text.getComponent(Label)!.string = String(this.score);
    tween(text).spring(1).start();
  }

  showDisappearEffect({ node, mid }: Fruit): void {
    this.vanishEffectPool.show(node.worldPosition, node.width / 100, getFruitColor(mid));
  }

  showCreateEffect({ node, mid }: Fruit): void {
    this.mergeEffectPool.show(node.worldPosition, node.width / 100, getFruitColor(mid));
    void this.playLevelSound('create');
  }

  /** Shows the contact effect halfway between the two fruits. */
  showStarEffect(a: Fruit, b: Fruit): void {
    const { x, y } = a.node.worldPosition.clone().addSelf(b.node.worldPosition).mulSelf(0.5);
    this.contactEffectPool.show({ x, y }, 1, getFruitColor(a.mid));
    void this.playLevelSound('star');
  }

  readonly clickFruit = (fruit: Fruit): void => this.testTools.func_remove(fruit);

  /** Formats a time as minutes and seconds, preceded by the hours if there are any. */
  changeSecondToClock(seconds: number): string {
    const hours = Math.floor(seconds / 3600);
    const parts = [Math.floor(seconds / 60) % 60, seconds % 60].map((part) => String(part).padStart(2, '0'));
    return (hours > 0 ? [hours, ...parts] : parts).join(':');
  }

  private updateTimeLabel(): void {
    this.requireNode('lbTime').getComponent(Label)!.string = this.changeSecondToClock(this._allTime);
  }

  private updateScoreLabels(): void {
    this.requireNode('goalText').getComponent(Label)!.string = formatStr('目标:%d', this._maxScore);
    this.requireNode('maxScoreText').getComponent(Label)!.string = formatStr('历史高分:%d', getBestScore());
  }

  readonly timeCallback = (): void => {
    this._allTime--;
    this.updateTimeLabel();
    if (this._allTime <= 0) this.lose();
  };

  lose(): void {
    this.setState(FruitLevelState.lose);
    this.unscheduleAllCallbacks();
    this.line.opacity = 0;
    this.requireNode('lbTime').active = false;
    this.updateScoreLabels();
    const deadLine = this.requireNode('deadLine');
    deadLine.color = this.checkWin() ? TOP_LINE_COLOR_AFTER_VICTORY : TOP_LINE_COLOR_AFTER_DEFEAT;
    tween(deadLine)
      .to(TOP_LINE_BLINK_SECONDS, { opacity: 0 })
      .to(TOP_LINE_BLINK_SECONDS, { opacity: 255 })
      .union()
      .repeat(2)
      .call(() => this.showResult())
      .start();
  }

  private showResult(): void {
    if (this.checkWin()) {
      this.playRight();
      return;
    }
    (Game.mgr as LevelWorld).defeatReason = '水果堆过了警戒线';
    if (FruitTestTools.mj_auto) this.gameError();
    else this.playError();
  }
}
