import { component, field, Label, Node, Skeleton, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import { flareUp } from '#game/module/fight/util/showGain';
import { LevelScene } from '#game/module/smallModes/LevelScene';
import type { LevelParam } from '#game/module/smallModes/LevelWorld';
import { calculate } from '../game/calculate';
import { JumpBallWorld } from '../game/JumpBallWorld';
import { JumpBallBox } from './JumpBallBox';

const BALL = 'ui/ModeJumpBall/Ball';
const SKINS = 4;
/** Seconds in which the course moves by `bgMove`. */
const MOVE_TIME = 2;
/** A longer frame, as after a switch to another app, doesn't cost the run. */
const LONGEST_FRAME = 0.1;
/** Between the landing that decides and the end. */
const LAST_MOMENT = 0.1;
/** A ball that lands on nothing falls out of the picture. */
const FALL = 900;
const FALL_TIME = 0.6;
/** A row that the balls have left goes: seconds until then, and in which it does. */
const REST = 0.15;
const FOLD = 0.12;
/** So far a cell gives way when a ball lands on it. */
const DENT = 22;

/**
 * A column of balls bounces on its place while the course comes down to it: each landing of the first ball is in one of
 * the next row's cells, or the run is lost. All of it follows from one clock, so no slow frame makes a ball miss.
 */
@component('JumpBallScenne')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class JumpBallScenne extends LevelScene<JumpBallWorld> {
  /** Where the first ball lands; holds all of them. */
  @field(Node) ballNode!: Node;
  /** The course: its rows in the order in which they are met, at last the box. */
  @field(Node) wallBigList!: Node;
  @field(Label) count!: Label;
  @field(Number) jumpH = 250;
  @field(Number) jumpW = -30;
  /** Degrees that a ball turns on each half of a bounce. */
  @field(Number) angelNum = -45;
  /** Seconds by which each ball trails the one before it. */
  @field(Number) delayNum = 0.05;
  /** Off a ball's scale at the top. */
  @field(Number) sacleNum = 0.1;
  /** Most balls that are seen. */
  @field(Number) createNum = 10;
  @field(Number) ballJianY = 25;
  @field(Number) bgMove = 200;
  @field(Number) jumpUpTime = 0.3;
  @field(Number) jumpDownTime = 0.3;

  readonly ballList: Node[] = [];
  showBallNum = 1;
  /** The row of the next landing. */
  curIndex = 0;
  private time = 0;
  private landings = 0;
  private isRunning = false;
  /** How it ends, once that is decided, and when the player is told. */
  private end: { isWin: boolean; time: number } | null = null;
  /** When the first ball reached the end of the course. */
  private finish = Number.POSITIVE_INFINITY;

  private get ballBox(): JumpBallBox {
    return this.wallBigList.children.at(-1)!.getComponent(JumpBallBox)!;
  }

  private get bounceTime(): number {
    return this.jumpUpTime + this.jumpDownTime;
  }

  protected override createWorld(param: LevelParam): JumpBallWorld {
    return new JumpBallWorld(param);
  }

  override changeToch(on: boolean): void {
    this.node.changeListener(on, 'touchmove', this.onTouchMove, this);
  }

  protected override begin(game: JumpBallWorld): void {
    super.begin(game);
    game.rows = this.wallBigList.children;
    void this.createrBall();
  }

  async createrBall(): Promise<void> {
    const balls = await Promise.all(
      Array.from({ length: this.createNum }, () => Manager.loader.loadPrefab(BALL)),
    );
    if (!this.isValid) {
      for (const ball of balls) ball.destroy();
      return;
    }
    for (const ball of balls) {
      ball.parent = this.ballNode;
      this.ballList.push(ball);
      void this.changeSpine(ball);
    }
    this.showBall();
    this.isRunning = true;
  }

  async changeSpine(ball: Node): Promise<void> {
    const skin = 1 + Math.round((SKINS - 1) * Manager.random.random());
    const figure = ball.getComByChild(Skeleton)!;
    await Manager.loader.loadSpineToSkeleton(`img/ModeJumpBall/ball${skin}`, figure);
    figure.setAnimation(0, 'animation', true);
  }

  protected override onFrame(dt: number): void {
    super.onFrame(dt);
    if (!this.isRunning || this.game!.gameState === Game.State.PAUSE) return;
    const now = this.time + Math.min(dt, LONGEST_FRAME);
    while (!this.end && this.bounceTime * (this.landings + 1) <= now) {
      this.moveTo(this.bounceTime * ++this.landings);
      this.droop();
    }
    // A loser's course stays where he missed it.
    if (this.end?.isWin === false) this.time = now;
    else this.moveTo(now);
    if (!this.end || now < this.end.time) return;
    this.isRunning = false;
    endFight(this.end.isWin);
  }

  private moveTo(time: number): void {
    this.time = time;
    this.wallBigList.y = this.ballNode.y - (time * this.bgMove) / MOVE_TIME;
    for (const [i, ball] of this.ballList.entries()) {
      const own = time - i * this.delayNum;
      if (own >= this.finish) this.normalDrop(ball);
      else if (ball.active) this.pose(ball, Math.max(0, own), -i * this.ballJianY);
    }
  }

  private pose(ball: Node, time: number, floor: number): void {
    const bounces = Math.floor(time / this.bounceTime);
    const into = time - bounces * this.bounceTime;
    const isRising = into < this.jumpUpTime;
    const half = isRising ? into / this.jumpUpTime : (into - this.jumpUpTime) / this.jumpDownTime;
    const height = isRising ? Math.sin((half * Math.PI) / 2) : Math.cos((half * Math.PI) / 2);
    ball.setPosition(-this.jumpW * height, floor + this.jumpH * height);
    ball.scale = 1 - this.sacleNum * height;
    ball.angle = this.angelNum * (2 * bounces + (isRising ? height : 2 - height));
  }

  /** One of the others lands: the box takes it. */
  normalDrop(ball: Node): void {
    if (this.curIndex === this.wallBigList.children.length) ball.active = false;
  }

  /** The first ball lands, as at the end of each of its bounces. */
  droop(): void {
    if (this.end) return;
    const rows = this.wallBigList.children;
    const row = rows[this.curIndex];
    const cells = row.children.filter((cell) => cell.active && this.isUnderBall(cell));
    this.curIndex++;
    this.game!.rows = rows.slice(this.curIndex);
    if (cells.length === 0) {
      this.fallThrough();
      this.game!.lostBy = '小球落空了';
      this.gameEndHadel(false);
      return;
    }
    Manager.audio.playAudio(SoundDefine.sfx_pop_1);
    for (const cell of cells) this.land(cell);
    if (this.curIndex === rows.length) this.gameEndHandle();
    else tween(row).delay(REST).to(FOLD, { scaleY: 0.5, opacity: 0 }).start();
  }

  private isUnderBall(cell: Node): boolean {
    const { x, y } = this.ballNode.parent!.toLocal(cell.toWorld({ x: 0, y: 0 }));
    return (
      Math.abs(x - this.ballNode.x) <= cell.width / 2 && Math.abs(y - this.ballNode.y) <= cell.height / 2
    );
  }

  /** No floor was there: the balls drop out of the picture. */
  private fallThrough(): void {
    Manager.audio.playAudio(SoundDefine.sfx_punch);
    tween(this.ballNode).delay(LAST_MOMENT).by(FALL_TIME, { y: -FALL }, { easing: 'sineIn' }).start();
  }

  private land(cell: Node): void {
    const { y } = cell;
    tween(cell)
      .to(0.07, { scale: 0.88, y: y - DENT }, { easing: 'sineOut' })
      .to(0.1, { scale: 1.08, y: y + DENT / 2 })
      .to(0.1, { scale: 1, y })
      .start();
    const rule = cell.children.length === 1 ? cell.children[0].getComponent(Label) : null;
    if (rule) this.calculateExpression(rule.string);
  }

  /** What a cell's text makes of the balls. */
  calculateExpression(text: string): void {
    const before = this.showBallNum;
    this.showBallNum = calculate(before, text);
    this.showBall();
    const isGain = this.showBallNum > before;
    Manager.audio.playAudio(isGain ? SoundDefine.ui_collectsilverCoin : SoundDefine.sfx_punch);
    tween(this.count.node).spring(1).start();
    if (isGain) flareUp(this.game!, this.ballNode, 1.8);
    if (this.showBallNum > 0) return;
    this.game!.lostBy = '一个球也不剩了';
    this.gameEndHadel(false);
  }

  showBall(): void {
    for (const [i, ball] of this.ballList.entries()) ball.active = i < this.showBallNum;
    this.count.string = String(Math.max(0, this.showBallNum));
  }

  gameEndHandle(): void {
    if (this.end) return;
    this.finish = this.time;
    this.ballBox.light(this.showBallNum);
    this.gameEndHadel(true);
  }

  /** The first end counts. A winner's other balls land before it is told. */
  gameEndHadel(isWin: boolean): void {
    if (this.end) return;
    const others = isWin ? this.ballList.filter((ball) => ball.active).length : 0;
    this.end = { isWin, time: this.time + others * this.delayNum + LAST_MOMENT };
  }
}
