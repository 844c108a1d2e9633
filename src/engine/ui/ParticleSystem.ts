import { SpriteFrame } from '../assets';
import type { Matrix } from '../core/matrix';
import type { Painter } from '../core/painter';
import { setTempQuad } from '../core/quad';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { screenChangeCounter } from '../core/screenChangeCounter';
import { Size } from '../core/size';
import { Vec2 } from '../core/vec2';
import { type Animatable, animatedComponents } from './animatedComponents';

/**
 * Number of values stored for each particle. These are x, y, a factor for its size and speed, and the remaining
 * fraction of its lifetime.
 */
const VALUES_PER_PARTICLE = 4;

/**
 * Displays many small moving images. Larger particles move faster and disappear sooner, so that they seem to be closer.
 */
@component('ParticleSystem')
export class ParticleSystem extends RenderComponent implements Animatable {
  @field(SpriteFrame) spriteFrame: SpriteFrame | null = null;
  /** Number of new particles per second. */
  @field(Number) rate = 10;
  /** Maximum number of particles. */
  @field(Number) maxCount = 100;
  /** Lifetime of a particle in seconds. */
  @field(Number) lifetime = 1;
  /** The area in which particles start. Its centre is the position of the node. */
  @field(Size) area = new Size();
  /** Velocity of the particles in design pixels per second. */
  @field(Vec2) speed = new Vec2();
  /** Average width of a particle in design pixels. */
  @field(Number) size = 10;
  /** Fraction by which the size, speed and lifetime of a particle may differ from the average. */
  @field(Number) variation = 0;
  /** Whether particles are positioned relative to the node's parent, so that they stay in place when the node moves. */
  @field(Boolean) relativeToParent = false;

  private packedParticles = new Float32Array(VALUES_PER_PARTICLE);
  private count = 0;
  /** Number of particles that still have to be created. The fraction is carried over to the next frame. */
  private pendingParticleCount = 0;

  override onEnable(): void {
    super.onEnable();
    animatedComponents.add(this);
  }

  override onDisable(): void {
    super.onDisable();
    animatedComponents.remove(this);
    this.count = 0;
    this.pendingParticleCount = 0;
  }

  advance(dt: number): void {
    if (this.count > 0) screenChangeCounter.count++;
    this.moveParticles(dt);
    this.pendingParticleCount += this.rate * dt;
    for (; this.pendingParticleCount >= 1; this.pendingParticleCount--) this.spawn();
  }

  private moveParticles(dt: number): void {
    const { packedParticles, speed, lifetime } = this;
    for (let at = (this.count - 1) * VALUES_PER_PARTICLE; at >= 0; at -= VALUES_PER_PARTICLE) {
      const scaledSeconds = packedParticles[at + 2] * dt;
      packedParticles[at] += speed.x * scaledSeconds;
      packedParticles[at + 1] += speed.y * scaledSeconds;
      packedParticles[at + 3] -= scaledSeconds / lifetime;
      if (packedParticles[at + 3] > 0) continue;
      const last = --this.count * VALUES_PER_PARTICLE;
      packedParticles.copyWithin(at, last, last + VALUES_PER_PARTICLE);
    }
  }

  private spawn(): void {
    if (this.count >= this.maxCount) return;
    const at = this.count++ * VALUES_PER_PARTICLE;
    if (at === this.packedParticles.length) this.growParticleBuffer();
    const { packedParticles, area, relativeToParent, node } = this;
    packedParticles[at] = (Math.random() - 0.5) * area.width + (relativeToParent ? node.x : 0);
    packedParticles[at + 1] = (Math.random() - 0.5) * area.height + (relativeToParent ? node.y : 0);
    packedParticles[at + 2] = 1 + (2 * Math.random() - 1) * this.variation;
    packedParticles[at + 3] = 1;
    screenChangeCounter.count++;
  }

  private growParticleBuffer(): void {
    const largerBuffer = new Float32Array(2 * this.packedParticles.length);
    largerBuffer.set(this.packedParticles);
    this.packedParticles = largerBuffer;
  }

  override draw(painter: Painter, matrix: Matrix, alpha: number): void {
    const { spriteFrame: frame, packedParticles, node, packedColorEffects } = this;
    if (!frame) return;
    const particleMatrix = this.relativeToParent && node.parent ? node.parent.worldMatrix : matrix;
    const tint = node.getTintWithAlpha(alpha);
    const { u0, v0, u1, v1, texture } = frame;
    const aspectRatio = frame.contentArea.height / frame.contentArea.width;
    for (let at = 0, end = this.count * VALUES_PER_PARTICLE; at < end; at += VALUES_PER_PARTICLE) {
      const halfWidth = (this.size * packedParticles[at + 2]) / 2;
      const x = packedParticles[at];
      const y = packedParticles[at + 1];
      const halfHeight = halfWidth * aspectRatio;
      painter.drawQuad(
        texture,
        particleMatrix,
        setTempQuad(x - halfWidth, y - halfHeight, x + halfWidth, y + halfHeight, u0, v0, u1, v1),
        tint,
        packedColorEffects,
      );
    }
  }
}
