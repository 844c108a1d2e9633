import { Component, component, type Node, Vec2 } from '#engine';
import type { HandWay } from './BeginnerGuide';

/** The hand appears, goes its way, and does so a few times. */
const APPEARING = 0.5;
const PASS = 1.5;
const PASSES = 3;
/** Seconds of one beat. */
const PULSE = 1;
/** It rests a little to the right, so that the target can be read. */
const BESIDE = 60;

/** Shows where to tap, or what to drag where. */
@component('GuideHand')
export class GuideHand extends Component {
  private way: HandWay | null = null;
  private time = 0;
  private readonly place = new Vec2();

  /** Once a frame; without a way it is away. */
  wave(way: HandWay | null, dt: number): void {
    this.time = way === this.way ? this.time + dt : 0;
    this.way = way;
    const pass = Math.floor(this.time / PASS);
    if (!way || pass >= PASSES) {
      this.node.opacity = 0;
      return;
    }
    const time = this.time - pass * PASS;
    const share = Math.max(0, time - APPEARING) / (PASS - APPEARING);
    const from = this.middleOf(way.from);
    const to = this.middleOf(way.to).add(way.offset);
    this.place.set(to.sub(from).mul(share).add(from));
    this.node.setPosition(this.place.x + BESIDE, this.place.y);
    this.node.opacity = 255 * Math.min(1, time / APPEARING);
    const isPulsing = way.pulse && this.time > PASS;
    this.node.scale = isPulsing ? 0.9 + 0.1 * Math.cos((this.time / PULSE) * 2 * Math.PI) : 1;
  }

  private middleOf(node: Node): Vec2 {
    return this.node.parent!.toLocal(node.worldBox().center);
  }
}
