import { SpriteFrame } from '../assets';
import type { Affine } from '../core/affine';
import type { Painter } from '../core/painter';
import { picture } from '../core/picture';
import { quad } from '../core/quad';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { Size } from '../core/size';
import { Vec2 } from '../core/vec2';
import { type Animated, animating } from './animating';

/** Of each particle: where it is, how much of everything it has, and the way that is left to it, 1 to 0. */
const VALUES = 4;

/**
 * Many small pictures on their way. They differ as near things differ from far ones: what is larger is as much faster
 * and as much sooner at the end of the same way.
 */
@component('ParticleSystem')
export class ParticleSystem extends RenderComponent implements Animated {
  @field(SpriteFrame) spriteFrame: SpriteFrame | null = null;
  /** How many begin in a second. */
  @field(Number) rate = 10;
  /** How many there are at most. */
  @field(Number) most = 100;
  /** Seconds on the way. */
  @field(Number) life = 1;
  /** They begin anywhere in it; the node's place is its middle. */
  @field(Size) area = new Size();
  /** A second. */
  @field(Vec2) speed = new Vec2();
  /** The picture's width. */
  @field(Number) size = 10;
  /** By which part size, speed and life may be more or less. */
  @field(Number) variety = 0;
  /** They lie in the node's parent, and stay where they are when the node moves. */
  @field(Boolean) relative = false;

  private particles = new Float32Array(VALUES);
  private count = 0;
  /** Not yet a whole particle. */
  private due = 0;

  override onEnable(): void {
    super.onEnable();
    animating.add(this);
  }

  override onDisable(): void {
    super.onDisable();
    animating.remove(this);
    this.count = 0;
    this.due = 0;
  }

  advance(dt: number): void {
    if (this.count > 0) picture.version++;
    this.move(dt);
    this.due += this.rate * dt;
    for (; this.due >= 1; this.due--) this.begin();
  }

  private move(dt: number): void {
    const { particles, speed, life } = this;
    for (let at = (this.count - 1) * VALUES; at >= 0; at -= VALUES) {
      const share = particles[at + 2] * dt;
      particles[at] += speed.x * share;
      particles[at + 1] += speed.y * share;
      particles[at + 3] -= share / life;
      if (particles[at + 3] > 0) continue;
      const last = --this.count * VALUES;
      particles.copyWithin(at, last, last + VALUES);
    }
  }

  private begin(): void {
    if (this.count >= this.most) return;
    const at = this.count++ * VALUES;
    if (at === this.particles.length) this.makeRoom();
    const { particles, area, relative, node } = this;
    particles[at] = (Math.random() - 0.5) * area.width + (relative ? node.x : 0);
    particles[at + 1] = (Math.random() - 0.5) * area.height + (relative ? node.y : 0);
    particles[at + 2] = 1 + (2 * Math.random() - 1) * this.variety;
    particles[at + 3] = 1;
    picture.version++;
  }

  private makeRoom(): void {
    const all = new Float32Array(2 * this.particles.length);
    all.set(this.particles);
    this.particles = all;
  }

  override draw(painter: Painter, matrix: Affine, alpha: number): void {
    const { spriteFrame: frame, particles, node, effects } = this;
    if (!frame) return;
    const place = this.relative && node.parent ? node.parent.worldMatrix : matrix;
    const tint = node.tint(alpha);
    const { u0, v0, u1, v1, texture } = frame;
    const slope = frame.trim.height / frame.trim.width;
    for (let at = 0, end = this.count * VALUES; at < end; at += VALUES) {
      const half = (this.size * particles[at + 2]) / 2;
      const x = particles[at];
      const y = particles[at + 1];
      const high = half * slope;
      painter.rect(
        texture,
        place,
        quad(x - half, y - high, x + half, y + high, u0, v0, u1, v1),
        tint,
        effects,
      );
    }
  }
}
