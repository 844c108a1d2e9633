import { component, field, Label, Node, Skeleton, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import { showRewardEffect } from '#game/module/fight/util/showPowerUpEffect';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import type { LevelParam } from '#game/module/miniGames/LevelWorld';
import { calculate } from '../game/calculate';
import { JumpBallWorld } from '../game/JumpBallWorld';
import { JumpBallBox } from './JumpBallBox';

const BALL_PREFAB_PATH = 'ui/ModeJumpBall/Ball';
const BALL_SKIN_COUNT = 4;
/** Seconds that the course takes to move down by `bgMove`. */
const SECONDS_PER_SCROLL_STEP = 2;
/** Maximum time step in seconds. Without this limit, the player would lose the run by switching to another app. */
const MAX_TIME_STEP_SECONDS = 0.1;
/** Seconds between the landing that decides the result and the end of the run. */
const SECONDS_BEFORE_RUN_END = 0.1;
/** Distance that the balls fall after they have missed a row. */
const BALL_FALL_DISTANCE = 900;
const BALL_FALL_SECONDS = 0.6;
/** Seconds between the first ball's landing on a row and the animation that folds up the row. */
const CELL_ROW_COLLAPSE_DELAY_SECONDS = 0.15;
const CELL_ROW_COLLAPSE_SECONDS = 0.12;
/** How far a cell moves down when a ball lands on it. */
const CELL_SINK_DISTANCE = 22;

/**
 * A column of balls bounces on the spot while the course moves down towards it. Each time, the first ball has to land
 * on a cell of the next row, otherwise the run is lost. All positions are calculated from one clock, so that a slow
 * frame can't make a ball miss.
 */
@component('JumpBallScenne')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class JumpBallScenne extends LevelScene<JumpBallWorld> {
  /** Holds all balls. Its position is where the first ball lands. */
  @field(Node) ballNode!: Node;
  /** Holds the rows of the course, in the order the balls reach them. The last child is the box. */
  @field(Node) wallBigList!: Node;
  @field(Label) count!: Label;
  @field(Number) jumpH = 250;
  @field(Number) jumpW = -30;
  /** Degrees that a ball rotates in each half of a bounce. */
  @field(Number) angelNum = -45;
  /** Seconds between the bounces of two successive balls. */
  @field(Number) delayNum = 0.05;
  /** How much a ball's scale decreases at the top of a bounce. */
  @field(Number) sacleNum = 0.1;
  /** Maximum number of visible balls. */
  @field(Number) createNum = 10;
  @field(Number) ballJianY = 25;
  @field(Number) bgMove = 200;
  @field(Number) jumpUpTime = 0.3;
  @field(Number) jumpDownTime = 0.3;

  readonly ballList: Node[] = [];
  showBallNum = 1;
  /** Index of the row that the first ball lands on next. */
  curIndex = 0;
  private time = 0;
  private landingCount = 0;
  private isRunInProgress = false;
  /** The result, and the time when the run ends. Null until the result is decided. */
  private end: { isWin: boolean; time: number } | null = null;
  /** The time when the first ball reached the end of the course. */
  private firstBallFinishTime = Number.POSITIVE_INFINITY;

  private get ballBox(): JumpBallBox {
    return this.wallBigList.children.at(-1)!.getComponent(JumpBallBox)!;
  }

  private get bounceSeconds(): number {
    return this.jumpUpTime + this.jumpDownTime;
  }

  protected override createWorld(param: LevelParam): JumpBallWorld {
    return new JumpBallWorld(param);
  }

  override changeToch(on: boolean): void {
    this.node.changeListener(on, 'touchmove', this.onTouchMove, this);
  }

  protected override startLevel(game: JumpBallWorld): void {
    super.startLevel(game);
    game.rows = this.wallBigList.children;
    void this.createrBall();
  }

  async createrBall(): Promise<void> {
    const balls = await Promise.all(
      Array.from({ length: this.createNum }, () => Manager.loader.loadPrefab(BALL_PREFAB_PATH)),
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
    this.isRunInProgress = true;
  }

  async changeSpine(ball: Node): Promise<void> {
    const skin = 1 + Math.round((BALL_SKIN_COUNT - 1) * Manager.random.random());
    const skeleton = ball.getComByChild(Skeleton)!;
    await Manager.loader.loadAndShowSkeleton(`img/ModeJumpBall/ball${skin}`, skeleton);
    skeleton.setAnimation(0, 'animation', true);
  }

  protected override updateFight(dt: number): void {
    super.updateFight(dt);
    if (!this.isRunInProgress || this.game!.gameState === Game.State.PAUSE) return;
    const now = this.time + Math.min(dt, MAX_TIME_STEP_SECONDS);
    while (!this.end && this.bounceSeconds * (this.landingCount + 1) <= now) {
      this.updateBallPositions(this.bounceSeconds * ++this.landingCount);
      this.droop();
    }
    // After a loss, the course stops where the ball missed it.
    if (this.end?.isWin === false) this.time = now;
    else this.updateBallPositions(now);
    if (!this.end || now < this.end.time) return;
    this.isRunInProgress = false;
    endFight(this.end.isWin);
  }

  private updateBallPositions(time: number): void {
    this.time = time;
    this.wallBigList.y = this.ballNode.y - (time * this.bgMove) / SECONDS_PER_SCROLL_STEP;
    for (const [i, ball] of this.ballList.entries()) {
      const ballTime = time - i * this.delayNum;
      if (ballTime >= this.firstBallFinishTime) this.normalDrop(ball);
      else if (ball.active) this.placeBall(ball, Math.max(0, ballTime), -i * this.ballJianY);
    }
  }

  private placeBall(ball: Node, time: number, landingY: number): void {
    const bounces = Math.floor(time / this.bounceSeconds);
    const bounceSeconds = time - bounces * this.bounceSeconds;
    const isRising = bounceSeconds < this.jumpUpTime;
    const halfProgress = isRising
      ? bounceSeconds / this.jumpUpTime
      : (bounceSeconds - this.jumpUpTime) / this.jumpDownTime;
    const height = isRising ? Math.sin((halfProgress * Math.PI) / 2) : Math.cos((halfProgress * Math.PI) / 2);
    ball.setPosition(-this.jumpW * height, landingY + this.jumpH * height);
    ball.scale = 1 - this.sacleNum * height;
    ball.angle = this.angelNum * (2 * bounces + (isRising ? height : 2 - height));
  }

  /** Hides a ball that has reached the end of the course, because it falls into the box. */
  normalDrop(ball: Node): void {
    if (this.curIndex === this.wallBigList.children.length) ball.active = false;
  }

  /** Handles the landing of the first ball at the end of each bounce. */
  droop(): void {
    if (this.end) return;
    const rows = this.wallBigList.children;
    const row = rows[this.curIndex];
    const cells = row.children.filter((cell) => cell.active && this.isBallOnCell(cell));
    this.curIndex++;
    this.game!.rows = rows.slice(this.curIndex);
    if (cells.length === 0) {
      this.letBallsFall();
      this.game!.defeatReason = '小球落空了';
      this.gameEndHadel(false);
      return;
    }
    Manager.audio.playAudio(SoundDefine.sfx_pop_1);
    for (const cell of cells) this.playLandingAnimation(cell);
    if (this.curIndex === rows.length) this.gameEndHandle();
    else
      tween(row)
        .delay(CELL_ROW_COLLAPSE_DELAY_SECONDS)
        .to(CELL_ROW_COLLAPSE_SECONDS, { scaleY: 0.5, opacity: 0 })
        .start();
  }

  private isBallOnCell(cell: Node): boolean {
    const { x, y } = this.ballNode.parent!.worldToLocal(cell.localToWorld({ x: 0, y: 0 }));
    return (
      Math.abs(x - this.ballNode.x) <= cell.width / 2 && Math.abs(y - this.ballNode.y) <= cell.height / 2
    );
  }

  /** Makes balls that no cell has caught fall off the screen. */
  private letBallsFall(): void {
    Manager.audio.playAudio(SoundDefine.sfx_punch);
    tween(this.ballNode)
      .delay(SECONDS_BEFORE_RUN_END)
      .by(BALL_FALL_SECONDS, { y: -BALL_FALL_DISTANCE }, { easing: 'sineIn' })
      .start();
  }

  private playLandingAnimation(cell: Node): void {
    const { y } = cell;
    tween(cell)
      .to(0.07, { scale: 0.88, y: y - CELL_SINK_DISTANCE }, { easing: 'sineOut' })
      .to(0.1, { scale: 1.08, y: y + CELL_SINK_DISTANCE / 2 })
      .to(0.1, { scale: 1, y })
      .start();
    const label = cell.children.length === 1 ? cell.children[0].getComponent(Label) : null;
    if (label) this.calculateExpression(label.string);
  }

  /** Applies a cell's text, such as "+5" or "/2", to the number of balls. */
  calculateExpression(text: string): void {
    const previousCount = this.showBallNum;
    this.showBallNum = calculate(previousCount, text);
    this.showBall();
    const isGain = this.showBallNum > previousCount;
    Manager.audio.playAudio(isGain ? SoundDefine.ui_collectsilverCoin : SoundDefine.sfx_punch);
    tween(this.count.node).spring(1).start();
    if (isGain) showRewardEffect(this.game!, this.ballNode, 1.8);
    if (this.showBallNum > 0) return;
    this.game!.defeatReason = '一个球也不剩了';
    this.gameEndHadel(false);
  }

  showBall(): void {
    for (const [i, ball] of this.ballList.entries()) ball.active = i < this.showBallNum;
    this.count.string = String(Math.max(0, this.showBallNum));
  }

  gameEndHandle(): void {
    if (this.end) return;
    this.firstBallFinishTime = this.time;
    this.ballBox.showStars(this.showBallNum);
    this.gameEndHadel(true);
  }

  /**
   * Sets the result, unless it is already decided. After a win, the run continues until the other balls have landed.
   */
  gameEndHadel(isWin: boolean): void {
    if (this.end) return;
    const activeBallCount = isWin ? this.ballList.filter((ball) => ball.active).length : 0;
    this.end = { isWin, time: this.time + activeBallCount * this.delayNum + SECONDS_BEFORE_RUN_END };
  }
}
