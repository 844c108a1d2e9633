import { Component, component, type Node, platform, tween, Vec2 } from '#engine';
import { LevelUtil } from '../common/LevelUtil';
import type { CutLevel } from './CutLevel';
import { PointLocation, relationPointToPolygon } from './polygons';

/** Length of a simulation step in seconds. Fixed steps keep the speed of the bees independent of the frame rate. */
const SIMULATION_STEP_SECONDS = 1 / 60;
/** Maximum number of simulation steps per frame. After a long frame, the remaining time is skipped. */
const MAX_SIMULATION_STEPS_PER_FRAME = 5;
/** Number of random headings that a bee tries when it has stepped off the honeycomb. */
const RANDOM_HEADINGS_TO_TRY = 100;
/** Seconds for which a bee shakes before it flies off. */
const BEE_SHAKE_SECONDS = 1;
/** Speed of the flight to the jar, in pixels per second. */
const BEE_FLIGHT_SPEED = 500;
/** Seconds that the wings take to fold. Unfolding takes just as long. */
const WING_FOLD_SECONDS = 0.05;
const tempNextPosition = new Vec2();

/**
 * A bee that walks around on the honeycomb. If it can't reach any honeycomb within one step, it flies into the jar and
 * the level is lost.
 */
@component('CutLevelBee')
export class CutLevelBee extends Component {
  game!: CutLevel;
  /** Heading in radians. */
  _rotate = 0;
  /** Speed in pixels per simulation step. */
  readonly _speed = 4;
  _isOut = false;
  isFlyToBox = false;
  private secondsToSimulate = 0;
  /** The bee's last position on the honeycomb. */
  private readonly lastPositionOnHoneycomb = new Vec2();

  override start(): void {
    this.chooseRandomHeading();
    this.lastPositionOnHoneycomb.set(this.node.position);
    for (const wing of this.node.getChildByName('figure')?.filterChild({ name: 'wing' }) ?? []) {
      tween(wing)
        .to(WING_FOLD_SECONDS, { scaleX: 0.35 })
        .to(WING_FOLD_SECONDS, { scaleX: 1 })
        .union()
        .repeatForever()
        .start();
    }
  }

  /** The jar for the honey. */
  get box(): Node {
    return this.game.jar;
  }

  override update(dt: number): void {
    this.secondsToSimulate = Math.min(
      this.secondsToSimulate + dt,
      MAX_SIMULATION_STEPS_PER_FRAME * SIMULATION_STEP_SECONDS,
    );
    while (this.secondsToSimulate >= SIMULATION_STEP_SECONDS / 2) {
      this.secondsToSimulate -= SIMULATION_STEP_SECONDS;
      this.step();
    }
  }

  private step(): void {
    if (this._isOut || !this.game.nodePattern) return;
    const { position } = this.node;
    if (this.isOnHoneycomb(position)) {
      this.lastPositionOnHoneycomb.set(position);
      this.walkOneStep();
      return;
    }
    for (let tries = 0; tries < RANDOM_HEADINGS_TO_TRY; tries++) {
      this.chooseRandomHeading();
      if (!this.isOnHoneycomb(this.getNextPosition())) continue;
      this.walkOneStep();
      return;
    }
    // At a sharp corner, a bee can step off the honeycomb and not find its way back, although nothing was cut off. In
    // that case, move the bee back.
    if (this.isOnHoneycomb(this.lastPositionOnHoneycomb)) this.node.position = this.lastPositionOnHoneycomb;
    else this.flyToJar();
  }

  private chooseRandomHeading(): void {
    this._rotate = Math.floor(platform.random() * 360);
  }

  private getNextPosition(): Vec2 {
    const { node, _speed, _rotate } = this;
    return tempNextPosition.setVal(node.x + _speed * Math.cos(_rotate), node.y + _speed * Math.sin(_rotate));
  }

  private walkOneStep(): void {
    const { node } = this;
    const size = Math.abs(node.scaleX);
    node.position = this.getNextPosition();
    node.scaleX = Math.cos(this._rotate) > 0 ? -size : size;
  }

  private isOnHoneycomb(position: Vec2): boolean {
    return relationPointToPolygon(position, this.game.honeycombCorners) !== PointLocation.OUTSIDE;
  }

  private flyToJar(): void {
    const { node, box, game } = this;
    this._isOut = true;
    game.gameReadyLose();
    const { x, y } = LevelUtil.convertPosition(box, node);
    const size = Math.abs(node.scaleX);
    node.scaleX = x > node.x ? -size : size;
    tween(node.getChildByName('figure') ?? node)
      .shake({ loopNum: 5 })
      .start();
    tween(node)
      .delay(BEE_SHAKE_SECONDS)
      .call(() => {
        this.isFlyToBox = true;
      })
      .to(
        node.position.distance({ x, y }) / BEE_FLIGHT_SPEED,
        { x, y: y + box.height / 2 },
        { easing: 'expoOut' },
      )
      .call(() => game.gameLose())
      .start();
  }
}
