import { Color, component, host, Label, type Node, type TouchEvent, tween, type Vec2 } from '#engine';
import { formatStr } from '#game/language/formatStr';
import { Game } from '#game/module/fight/Game';
import { hideHand, showHand } from '#game/module/fight/ui/steeringHand';
import type { LevelWorld } from '#game/module/smallModes/LevelWorld';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { RigidBody } from '#physics';
import { BrainLevelBase } from '../common/brain/BrainLevelBase';
import { Collision } from '../common/Collision';
import { AUDIO_URL } from '../common/LevelConstant';
import { LevelUtil } from '../common/LevelUtil';
import { placeOf } from '../common/placeOf';
import { Bursts } from './Bursts';
import { bestScore, keepBestScore } from './bestScore';
import { FruitItem } from './FruitItem';
import { FruitLevelState } from './FruitLevelState';
import { FruitTrials } from './FruitTrials';
import { colorOf } from './fruitColors';
import { makeFruit } from './makeFruit';

/** Tags of what fruits meet. */
const FRUIT = 1;
const DEAD_LINE = 2;
/** Where a fruit waits to be dropped. */
const HEIGHT = 470;
const HALF_WIDTH = 375;
const LAST_KIND = 12;
const LAST_BONUS = 100;
/** Seconds until the next fruit waits. */
const NEXT = 1;
/** Of so many kinds the player gets each equally often, once he has made greater ones. */
const GIVEN = 4;
/** Seconds in which a fruit has to roll off the dead line. */
const REST = 1.5;
/** From the score: the mark for a good game must not hide it. */
const BESIDE = { x: 180, y: 0 };
const RED = new Color(255, 60, 60);
const GREEN = new Color(90, 220, 90);
const BLINK = 0.08;

/**
 * Fruits fall into a box, and two of one kind that touch become the next one. It goes on until a fruit that has landed
 * comes up to the dead line.
 */
@component('Level-29487')
export class FruitLevel extends BrainLevelBase {
  _state = FruitLevelState.init;
  /** The greatest kind that was made so far. */
  _maxMergeId = 1;
  score = 0;
  /** What a good game reaches. */
  _maxScore = 0;
  /** It waits to be dropped. */
  currentFruit: FruitItem | null = null;
  /** Seconds that are left, in levels with a countdown. */
  _allTime = 300;
  _lineOpacity = 255;
  /** Where the finger is, also before a fruit waits. */
  private aim: number | null = null;
  private away!: Bursts;
  private made!: Bursts;
  private touched!: Bursts;
  private trials!: FruitTrials;

  part(name: string): Node {
    const node = this.dict.get(name);
    if (!node) throw new Error(`The fruit level has no node "${name}"`);
    return node;
  }

  private get fruits(): Node {
    return this.part('fruitParentNode');
  }

  /** Shows how to aim, in the first level. */
  private get finger(): Node | undefined {
    return this.dict.get('finger');
  }

  private get line(): Node {
    return this.part('lineNode');
  }

  // ── Begin

  override onLoad(): void {
    super.onLoad();
    this.part('game').opacity = 0;
    this.useCoundDown = false;
    this.part('lbTime').active = false;
    this.setCollisionManager(true);
    this.setPhysicsManager(true);
    this._maxScore = this.levelJSON?.json[this.levelID]?.maxScore ?? 0;
    this.trials = new FruitTrials(this);
  }

  protected override onLevelReady(): void {
    this.part('game').opacity = 255;
    this.init();
    this.initTouchEvent();
    if (this.finger) showHand(this.finger);
    this.initOneFruit();
    this.scheduleOnce(() => this.letAim(), 0.1);
  }

  protected override onLevelDisable(): void {
    this.unscheduleAllCallbacks();
  }

  protected override onLevelDestory(): void {
    for (const bursts of [this.away, this.made, this.touched]) bursts?.end();
  }

  setState(state: FruitLevelState): void {
    this._state = state;
  }

  init(): void {
    this.setState(FruitLevelState.init);
    const layer = this.part('effectLayer');
    this.away = new Bursts(this.part('xiaochu'), layer);
    this.made = new Bursts(this.part('hecheng'), layer);
    this.touched = new Bursts(this.part('xx'), layer);
    this.part('fruitItemNode').active = false;
    this.line.opacity = 0;
    for (const [i, segment] of this.line.children.entries()) segment.opacity = 255 - 10 * i;
    this.showTime();
    if (this.useCoundDown) this.schedule(this.timeCallback, 1);
    this.showBest();
    this.part('scoreText').getComponent(Label)!.string = String(this.score);
    for (const place of this.part('nodeList').children) {
      this.startFruitPhysics(this.createFruitOnPos(place.x, place.y, Number(place.name[5])));
      place.active = false;
    }
    this.schedule(this.replaceTaken, 0.3);
  }

  /** A fruit that came up to the waiting one may have merged with it. */
  private readonly replaceTaken = (): void => {
    if (this.currentFruit && !this.currentFruit.isValid) this.initOneFruit(this.getNextFruitId());
  };

  // ── Aim and drop

  initTouchEvent(): void {
    const game = this.part('game');
    game.on('touchstart', this.onTouchStart, this);
    game.on('touchmove', this.onTouchMove, this);
    game.on('touchend', this.onTouchEnd, this);
    game.on('touchcancel', this.onTouchEnd, this);
  }

  /** A fruit waits, and the player may drop it. */
  private get isWaiting(): boolean {
    return this._state === FruitLevelState.waitTouch && this.currentFruit?.isValid === true;
  }

  onTouchStart(touch: TouchEvent): void {
    if (this.finger) hideHand(this.finger);
    this.aim = this.fruits.toLocal(placeOf(touch)).x;
    this.aimAt(this.aim);
  }

  onTouchMove(touch: TouchEvent): void {
    this.onTouchStart(touch);
  }

  onTouchEnd(): void {
    this.aim = null;
    this.drop();
  }

  aimAt(x: number): void {
    if (!this.isWaiting) return;
    const { node } = this.currentFruit!;
    const edge = HALF_WIDTH - node.width / 2;
    node.x = Math.max(-edge, Math.min(edge, x));
    this.showLine(this.currentFruit!);
  }

  drop(): void {
    if (!this.isWaiting) return;
    this.setState(FruitLevelState.checkRemove);
    this.startFruitPhysics(this.currentFruit!);
    this.currentFruit = null;
    this.line.opacity = 0;
    this.scheduleOnce(() => {
      this.initOneFruit(this.getNextFruitId());
      this.letAim();
    }, NEXT);
  }

  private letAim(): void {
    this.setState(FruitLevelState.waitTouch);
    if (this.aim !== null) this.aimAt(this.aim);
    if (!FruitTrials.mj_auto) return;
    this.aimAt(Game.random(-HALF_WIDTH, HALF_WIDTH));
    this.drop();
  }

  private showLine(fruit: FruitItem): void {
    const { line } = this;
    line.x = fruit.node.x;
    line.opacity = this._lineOpacity;
    this.setLineColor(fruit.mid);
  }

  /** To that of a kind. */
  setLineColor(id: number): void {
    for (const segment of this.line.children) segment.color = colorOf(id);
  }

  /** Where the target has to stand to cover the node. */
  transformPosition(node: Node, target: Node): Vec2 {
    return LevelUtil.convertPosition(node, target);
  }

  // ── Fruits

  /** The next one to be dropped. */
  initOneFruit(id = 1): void {
    if (this._state === FruitLevelState.win || this._state === FruitLevelState.lose) return;
    this.currentFruit = this.createFruitOnPos(0, HEIGHT, id);
    this.showLine(this.currentFruit);
  }

  createFruitOnPos(x: number, y: number, id = 1): FruitItem {
    const fruit = this.createOneFruit(id);
    fruit.node.setPosition(x, y);
    return fruit;
  }

  createOneFruit(id: number): FruitItem {
    const fruit = makeFruit(this.part('fruitItemNode'), this.part(`fruit${id}`), id);
    fruit.node.getComponent(Collision)!.onCollisionEnter = this.onCollisionEnter;
    fruit.clickFruit = this.clickFruit;
    fruit.node.parent = this.fruits;
    return fruit;
  }

  getNextFruitId(): number {
    if (this._maxMergeId < 3) return 1;
    return this._maxMergeId === 3 ? 2 : 1 + Math.floor(host.random() * GIVEN);
  }

  startFruitPhysics(fruit: FruitItem): void {
    fruit.node.getComponent(RigidBody)!.type = 'dynamic';
  }

  /** `own` is a fruit's. */
  readonly onCollisionEnter = (other: FCollider, own: FCollider): void => {
    if (this._state === FruitLevelState.lose) return;
    const fruit = own.node.getComponent(FruitItem)!;
    if (other.tag === DEAD_LINE) {
      if (fruit.isTouch && !fruit.mergeDone) this.lose();
      return;
    }
    const met = other.node.getComponent(FruitItem);
    if (other.tag !== FRUIT || !met || fruit.mergeDone || met.mergeDone) return;
    if (!fruit.isTouch || !met.isTouch) {
      fruit.isTouch = met.isTouch = true;
      this.showStarEffect(fruit, met);
      for (const collider of [own, other]) this.scheduleOnce(() => this.loseAbove(collider), REST);
    }
    if (fruit.mid === met.mid) this.mergeFruit(fruit, met);
  };

  /** It landed while it passed the dead line, and lies there still. */
  private loseAbove({ isValid, contactMap }: FCollider): void {
    if (isValid && [...contactMap.keys()].some(({ tag }) => tag === DEAD_LINE)) this.lose();
  }

  /** The new fruit comes where the other one lay. */
  mergeFruit(fruit: FruitItem, met: FruitItem): void {
    const { mid } = fruit;
    const { x, y } = met.node;
    void this.playRemoteSound(AUDIO_URL.MIX);
    for (const taken of [fruit, met]) {
      taken.mergeDone = true;
      this.showDisappearEffect(taken);
      taken.node.destroy();
    }
    const id = mid + 1;
    this._maxMergeId = Math.max(this._maxMergeId, id);
    if (id > LAST_KIND) return;
    const next = this.createFruitOnPos(x, y, id);
    next.isTouch = true;
    this.updateScore(mid + (id === LAST_KIND ? LAST_BONUS : 0));
    this.setState(FruitLevelState.waitTouch);
    this.showCreateEffect(next);
    this.startFruitPhysics(next);
    next.node.scale = 0;
    tween(next.node).to(0.5, { scale: 1 }, { easing: 'backOut' }).start();
  }

  /** A game that has reached its goal is won, however it ends. */
  checkWin(): boolean {
    return this._maxScore > 0 && this.score >= this._maxScore;
  }

  /** The record is kept at once: the player may leave at any moment. */
  updateScore(gain: number): void {
    const text = this.part('scoreText');
    const wasGood = this.checkWin();
    this.score += gain;
    keepBestScore(this.score);
    if (!wasGood && this.checkWin()) this.playRightOnce(text.toWorld(BESIDE));
    text.getComponent(Label)!.string = String(this.score);
    tween(text).spring(1).start();
  }

  // ── Effects

  showDisappearEffect({ node, mid }: FruitItem): void {
    this.away.show(node.worldPosition, node.width / 100, colorOf(mid));
  }

  showCreateEffect({ node, mid }: FruitItem): void {
    this.made.show(node.worldPosition, node.width / 100, colorOf(mid));
    void this.playLevelSound('create');
  }

  /** Halfway between the two. */
  showStarEffect(a: FruitItem, b: FruitItem): void {
    const { x, y } = a.node.worldPosition.clone().addSelf(b.node.worldPosition).mulSelf(0.5);
    this.touched.show({ x, y }, 1, colorOf(a.mid));
    void this.playLevelSound('star');
  }

  readonly clickFruit = (fruit: FruitItem): void => this.trials.func_remove(fruit);

  // ── Time

  /** Minutes and seconds, with the hours before them if there are any. */
  changeSecondToClock(seconds: number): string {
    const hours = Math.floor(seconds / 3600);
    const parts = [Math.floor(seconds / 60) % 60, seconds % 60].map((part) => String(part).padStart(2, '0'));
    return (hours > 0 ? [hours, ...parts] : parts).join(':');
  }

  private showTime(): void {
    this.part('lbTime').getComponent(Label)!.string = this.changeSecondToClock(this._allTime);
  }

  private showBest(): void {
    this.part('goalText').getComponent(Label)!.string = formatStr('目标:%d', this._maxScore);
    this.part('maxScoreText').getComponent(Label)!.string = formatStr('历史高分:%d', bestScore());
  }

  readonly timeCallback = (): void => {
    this._allTime--;
    this.showTime();
    if (this._allTime <= 0) this.lose();
  };

  // ── End

  lose(): void {
    this.setState(FruitLevelState.lose);
    this.unscheduleAllCallbacks();
    this.line.opacity = 0;
    this.part('lbTime').active = false;
    this.showBest();
    const deadLine = this.part('deadLine');
    deadLine.color = this.checkWin() ? GREEN : RED;
    tween(deadLine)
      .to(BLINK, { opacity: 0 })
      .to(BLINK, { opacity: 255 })
      .union()
      .repeat(2)
      .call(() => this.tellEnd())
      .start();
  }

  private tellEnd(): void {
    if (this.checkWin()) {
      this.playRight();
      return;
    }
    (Game.mgr as LevelWorld).lostBy = '水果堆过了警戒线';
    if (FruitTrials.mj_auto) this.gameError();
    else this.playError();
  }
}
