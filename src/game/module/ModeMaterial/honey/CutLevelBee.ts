import { Component, component, host, type Node, tween, Vec2 } from '#engine';
import { LevelUtil } from '../common/LevelUtil';
import type { CutLevel } from './CutLevel';
import { Relation, relationPointToPolygon } from './polygons';

/** Seconds of a step: bees are as fast in slow frames. After a long one they lose time, as honey does. */
const STEP = 1 / 60;
const MOST_STEPS = 5;
/** Headings that a bee tries before it gives up. */
const TRIES = 100;
/** Seconds for which it looks around before it flies. */
const FRIGHT = 1;
/** Pixels a second on its way to the jar. */
const FLIGHT = 500;
/** Seconds in which its wings fold, and unfold. */
const BEAT = 0.05;
const next = new Vec2();

/** Walks about on the pattern. Where nothing is left of it within a step, it flies into the jar, and the level is lost. */
@component('CutLevelBee')
export class CutLevelBee extends Component {
  game!: CutLevel;
  /** Its heading, in radians. */
  _rotate = 0;
  /** Pixels in a step. */
  readonly _speed = 4;
  _isOut = false;
  isFlyToBox = false;
  private late = 0;
  /** Where it last stood on the pattern. */
  private readonly foothold = new Vec2();

  override start(): void {
    this.turn();
    this.foothold.set(this.node.position);
    for (const wing of this.node.getChildByName('figure')?.filterChild({ name: 'wing' }) ?? []) {
      tween(wing).to(BEAT, { scaleX: 0.35 }).to(BEAT, { scaleX: 1 }).union().repeatForever().start();
    }
  }

  /** The jar. */
  get box(): Node {
    return this.game.jar;
  }

  override update(dt: number): void {
    this.late = Math.min(this.late + dt, MOST_STEPS * STEP);
    for (; this.late >= STEP / 2; this.late -= STEP) this.step();
  }

  private step(): void {
    if (this._isOut || !this.game.nodePattern) return;
    const { position } = this.node;
    if (this.isOnPattern(position)) {
      this.foothold.set(position);
      this.walk();
      return;
    }
    for (let tries = 0; tries < TRIES; tries++) {
      this.turn();
      if (!this.isOnPattern(this.ahead())) continue;
      this.walk();
      return;
    }
    // One step over a sharp corner there may be no way back, but nobody cut it off.
    if (this.isOnPattern(this.foothold)) this.node.position = this.foothold;
    else this.leave();
  }

  private turn(): void {
    this._rotate = Math.floor(host.random() * 360);
  }

  private ahead(): Vec2 {
    const { node, _speed, _rotate } = this;
    return next.setVal(node.x + _speed * Math.cos(_rotate), node.y + _speed * Math.sin(_rotate));
  }

  private walk(): void {
    const { node } = this;
    const size = Math.abs(node.scaleX);
    node.position = this.ahead();
    node.scaleX = Math.cos(this._rotate) > 0 ? -size : size;
  }

  private isOnPattern(place: Vec2): boolean {
    return relationPointToPolygon(place, this.game.outline) !== Relation.OUTSIDE;
  }

  private leave(): void {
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
      .delay(FRIGHT)
      .call(() => {
        this.isFlyToBox = true;
      })
      .to(node.position.distance({ x, y }) / FLIGHT, { x, y: y + box.height / 2 }, { easing: 'expoOut' })
      .call(() => game.gameLose())
      .start();
  }
}
