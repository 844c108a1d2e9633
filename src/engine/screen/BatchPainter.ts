import { type BLEND_MODES, Texture as PixiTexture, STENCIL_MODES, type TextureSource } from 'pixi.js';
import type { Texture } from '../assets';
import type { Affine } from '../core/affine';
import type { MaterialInstance } from '../core/material';
import type { Painter } from '../core/painter';
import { picture } from '../core/picture';
import type { Quad } from '../core/quad';
import { type BatchSender, DrawCall } from './BatchSender';
import { effectsOf, type MaterialEffects } from './materialEffects';
import { QUAD_WORDS, QuadBuffer, VERTEX_WORDS } from './QuadBuffer';
import { writeShade } from './shades';

const OPAQUE_WHITE = 0xffffffff;
const OUTLINE_COPIES = 8;
const FULL_SHAPE = 0xff << 24;

/**
 * Collects everything a frame shows as quads in one buffer and draws them with as few calls as can be: only more
 * than 16 textures, a mask or another blend mode begin a new one. Colour, white flash and grey travel with each corner.
 */
export class BatchPainter implements Painter {
  private readonly quads = new QuadBuffer();
  private readonly calls: DrawCall[] = [];
  private callCount = 0;
  private call!: DrawCall;
  private lastSource: TextureSource | null = null;
  private lastSlot = 0;
  private blend: BLEND_MODES = 'normal';
  private stencil = STENCIL_MODES.DISABLED;
  private level = 0;
  /** The shape value of the quads to come, already in its place in the effects word. */
  private shape = 0;
  /** What the material in force asks for, and the first draw call under it. */
  private effects: MaterialEffects | null = null;
  private effectsFrom = 0;
  /** From world space to clip space. */
  private scaleX = 1;
  private scaleY = 1;
  private offsetX = 0;
  private offsetY = 0;

  constructor(private readonly sender: BatchSender) {
    this.begin();
  }

  begin(): void {
    this.quads.used = 0;
    this.callCount = 0;
    this.blend = 'normal';
    this.effects = null;
    this.shape = 0;
    this.level = 0;
    this.openCall(STENCIL_MODES.DISABLED);
  }

  /** Clip x = world x · scaleX + offsetX, y likewise. */
  setView(scaleX: number, scaleY: number, offsetX: number, offsetY: number): void {
    this.scaleX = scaleX;
    this.scaleY = scaleY;
    this.offsetX = offsetX;
    this.offsetY = offsetY;
  }

  rect(texture: Texture, matrix: Affine, quad: Quad, tint: number, effects: number): void {
    const source = texture.source as TextureSource | null;
    if (!source) return;
    const slotAndEffects = this.slotOf(source) | effects | this.shape;
    const { quads, scaleX, scaleY } = this;
    let at = quads.used;
    if (at + QUAD_WORDS > quads.words.length) quads.reserve(QUAD_WORDS);
    quads.used = at + QUAD_WORDS;

    const a = matrix.a * scaleX;
    const b = matrix.b * scaleY;
    const c = matrix.c * scaleX;
    const d = matrix.d * scaleY;
    const x = matrix.tx * scaleX + this.offsetX;
    const y = matrix.ty * scaleY + this.offsetY;
    const left = quad[0];
    const bottom = quad[1];
    const right = quad[2];
    const top = quad[3];
    const leftX = a * left + x;
    const leftY = b * left + y;
    const rightX = a * right + x;
    const rightY = b * right + y;
    const { floats, words } = quads;
    floats[at] = leftX + c * top;
    floats[at + 1] = leftY + d * top;
    floats[at + 2] = quad[4];
    floats[at + 3] = quad[5];
    words[at + 4] = tint;
    words[at + 5] = slotAndEffects;
    at += VERTEX_WORDS;
    floats[at] = rightX + c * top;
    floats[at + 1] = rightY + d * top;
    floats[at + 2] = quad[6];
    floats[at + 3] = quad[5];
    words[at + 4] = tint;
    words[at + 5] = slotAndEffects;
    at += VERTEX_WORDS;
    floats[at] = rightX + c * bottom;
    floats[at + 1] = rightY + d * bottom;
    floats[at + 2] = quad[6];
    floats[at + 3] = quad[7];
    words[at + 4] = tint;
    words[at + 5] = slotAndEffects;
    at += VERTEX_WORDS;
    floats[at] = leftX + c * bottom;
    floats[at + 1] = leftY + d * bottom;
    floats[at + 2] = quad[4];
    floats[at + 3] = quad[7];
    words[at + 4] = tint;
    words[at + 5] = slotAndEffects;
  }

  /** A triangle is a quad whose last corner stands twice. */
  triangles(
    texture: Texture | null,
    matrix: Affine,
    xyuv: Float32Array,
    _vertexCount: number,
    indexes: ArrayLike<number>,
    indexCount: number,
    tint: number,
    effects: number,
  ): void {
    const source = texture ? (texture.source as TextureSource | null) : PixiTexture.WHITE.source;
    if (!source) return;
    const slotAndEffects = this.slotOf(source) | effects | this.shape;
    const { quads, scaleX, scaleY, offsetX, offsetY } = this;
    quads.reserve((indexCount / 3) * QUAD_WORDS);
    const { floats, words } = quads;
    let at = quads.used;
    for (let index = 0; index < indexCount; index++) {
      const from = indexes[index] * 4;
      const x = xyuv[from];
      const y = xyuv[from + 1];
      for (let times = index % 3 === 2 ? 2 : 1; times > 0; times--) {
        floats[at] = (matrix.a * x + matrix.c * y + matrix.tx) * scaleX + offsetX;
        floats[at + 1] = (matrix.b * x + matrix.d * y + matrix.ty) * scaleY + offsetY;
        floats[at + 2] = xyuv[from + 2];
        floats[at + 3] = xyuv[from + 3];
        words[at + 4] = tint;
        words[at + 5] = slotAndEffects;
        at += VERTEX_WORDS;
      }
    }
    quads.used = at;
  }

  /** The stencil buffer counts the masks around each pixel; what stands inside all of them is drawn. */
  pushMask(inverted: boolean, draw: (painter: Painter) => void, alphaThreshold = 0): void {
    this.openCall(STENCIL_MODES.RENDERING_MASK_ADD);
    if (inverted) {
      this.fillScreen();
      this.level++;
      this.openCall(STENCIL_MODES.RENDERING_MASK_REMOVE);
    }
    this.shape = Math.round(alphaThreshold * 255) << 24;
    draw(this);
    this.shape = 0;
    if (!inverted) this.level++;
    this.openCall(STENCIL_MODES.MASK_ACTIVE);
  }

  popMask(): void {
    this.openCall(STENCIL_MODES.RENDERING_MASK_REMOVE);
    this.fillScreen();
    this.level--;
    this.openCall(this.level > 0 ? STENCIL_MODES.MASK_ACTIVE : STENCIL_MODES.DISABLED);
  }

  /** Effects change the quads drawn under a material when its end comes, so that `rect` needs to know none. */
  setMaterial(material: MaterialInstance | null): void {
    const ended = this.effects;
    this.effects = material && effectsOf(material);
    if (!ended && !this.effects) return;
    if (ended) this.finishEffects(ended);
    this.blend = this.effects?.blend ?? 'normal';
    this.openCall(this.stencil);
    this.effectsFrom = this.callCount - 1;
    const shade = this.effects?.shade;
    if (!shade) return;
    this.call.shade = shade;
    writeShade(shade, material!, this.call.values);
    if (shade.isMoving) picture.version++;
  }

  /** Sends the frame to the GPU; to be called while PixiJS draws to the canvas. */
  flush(): void {
    this.closeCall();
    this.calls.length = this.callCount;
    this.sender.send(this.quads, this.calls);
  }

  private slotOf(source: TextureSource): number {
    return source === this.lastSource ? this.lastSlot : this.findSlot(source);
  }

  private findSlot(source: TextureSource): number {
    let slot = this.call.textures.indexOf(source);
    if (slot < 0) {
      if (this.call.textures.length === this.sender.mostTextures) this.openCall(this.stencil);
      slot = this.call.textures.push(source) - 1;
    }
    this.lastSource = source;
    this.lastSlot = slot;
    return slot;
  }

  private finishEffects({ shade, outline }: MaterialEffects): void {
    this.closeCall();
    if (shade) this.placeShade(this.calls[this.effectsFrom]);
    if (outline) this.outline(this.effectsFrom, this.callCount, outline.width, outline.tint);
  }

  /** A picture is a part of its texture, and shades see nothing but the picture. */
  private placeShade({ first, quads: count, values }: DrawCall): void {
    const { floats } = this.quads;
    let [left, top, right, bottom] = [1, 1, 0, 0];
    for (let at = first * QUAD_WORDS; at < (first + count) * QUAD_WORDS; at += VERTEX_WORDS) {
      left = Math.min(left, floats[at + 2]);
      right = Math.max(right, floats[at + 2]);
      top = Math.min(top, floats[at + 3]);
      bottom = Math.max(bottom, floats[at + 3]);
    }
    values[0] = left;
    values[1] = top;
    // Plain colours have no extent.
    values[2] = right - left || 1;
    values[3] = bottom - top || 1;
    values[4] = performance.now() / 1000;
  }

  /** Draws the calls' quads as shapes of one colour, moved a little to all sides, beneath themselves. */
  private outline(from: number, end: number, width: number, tint: number): void {
    const { quads, calls } = this;
    for (const call of calls.slice(from, end)) {
      this.openCall(this.stencil);
      for (const source of call.textures) this.slotOf(source);
      const start = call.first * QUAD_WORDS;
      const words = call.quads * QUAD_WORDS;
      quads.reserve(words * OUTLINE_COPIES);
      for (let copy = 0; copy < OUTLINE_COPIES; copy++) {
        const angle = (copy / OUTLINE_COPIES) * 2 * Math.PI;
        const x = Math.cos(angle) * width * this.scaleX;
        const y = Math.sin(angle) * width * this.scaleY;
        quads.words.copyWithin(quads.used, start, start + words);
        for (const last = quads.used + words; quads.used < last; quads.used += VERTEX_WORDS) {
          quads.floats[quads.used] += x;
          quads.floats[quads.used + 1] += y;
          const opacity = quads.words[quads.used + 4] >>> 24;
          quads.words[quads.used + 4] = ((opacity << 24) | tint) >>> 0;
          quads.words[quads.used + 5] = (quads.words[quads.used + 5] & 0xff) | FULL_SHAPE;
        }
      }
    }
    const pictures = calls.splice(from, end - from);
    calls.splice(this.callCount - pictures.length, 0, ...pictures);
  }

  private fillScreen(): void {
    const { quads } = this;
    const slot = this.slotOf(PixiTexture.WHITE.source);
    quads.reserve(QUAD_WORDS);
    for (let corner = 0; corner < 4; corner++) {
      const at = quads.used + corner * VERTEX_WORDS;
      quads.floats[at] = corner === 0 || corner === 3 ? -1 : 1;
      quads.floats[at + 1] = corner < 2 ? 1 : -1;
      quads.floats[at + 2] = quads.floats[at + 3] = 0.5;
      quads.words[at + 4] = OPAQUE_WHITE;
      quads.words[at + 5] = slot;
    }
    quads.used += QUAD_WORDS;
  }

  private openCall(stencil: STENCIL_MODES): void {
    this.closeCall();
    if (this.callCount === this.calls.length) this.calls.push(new DrawCall());
    const call = this.calls[this.callCount++];
    call.first = this.quads.used / QUAD_WORDS;
    call.quads = 0;
    call.textures.length = 0;
    call.blend = this.blend;
    call.shade = null;
    call.stencil = this.stencil = stencil;
    call.level = this.level;
    this.call = call;
    this.lastSource = null;
  }

  private closeCall(): void {
    if (this.callCount > 0) this.call.quads = this.quads.used / QUAD_WORDS - this.call.first;
  }
}
