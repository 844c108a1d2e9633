import { type BLEND_MODES, Texture as PixiTexture, STENCIL_MODES, type TextureSource } from 'pixi.js';
import type { Texture } from '../assets';
import type { MaterialInstance } from '../core/material';
import type { Matrix } from '../core/matrix';
import type { Painter } from '../core/painter';
import type { Quad } from '../core/quad';
import { screenContent } from '../core/screenContent';
import { type BatchRenderer, DrawCall } from './BatchRenderer';
import { writeFilterValues } from './imageFilters';
import { getMaterialEffects, type MaterialEffects } from './materialEffects';
import { QuadBuffer, WORDS_PER_QUAD, WORDS_PER_VERTEX } from './QuadBuffer';

const OPAQUE_WHITE = 0xffffffff;
const OUTLINE_COPIES = 8;
const SILHOUETTE_BITS = 0xff << 24;

/**
 * Collects everything that is visible in a frame as quads in one buffer, and draws them with as few draw calls as
 * possible. A new draw call is only necessary for a 17th texture, a mask, another blend mode or a special effect. Tint,
 * white flash and greyscale are stored in each vertex, so they don't need a new draw call.
 */
export class BatchPainter implements Painter {
  private readonly quads = new QuadBuffer();
  private readonly drawCalls: DrawCall[] = [];
  private drawCallCount = 0;
  private call!: DrawCall;
  private lastTexture: TextureSource | null = null;
  private lastTextureSlot = 0;
  private blendMode: BLEND_MODES = 'normal';
  private stencilMode = STENCIL_MODES.DISABLED;
  private maskDepth = 0;
  /**
   * Minimum opacity of the pixels that belong to the current mask, shifted to its position in the effects of a vertex.
   * This is 0 while no mask is being drawn.
   */
  private shapeBits = 0;
  /** The effects of the current material, or null if it has none. */
  private effects: MaterialEffects | null = null;
  /** Index of the first draw call with the current material. */
  private firstEffectsCall = 0;
  private scaleX = 1;
  private scaleY = 1;
  private offsetX = 0;
  private offsetY = 0;

  constructor(private readonly renderer: BatchRenderer) {
    this.beginFrame();
  }

  beginFrame(): void {
    this.quads.usedWords = 0;
    this.drawCallCount = 0;
    this.blendMode = 'normal';
    this.effects = null;
    this.shapeBits = 0;
    this.maskDepth = 0;
    this.beginDrawCall(STENCIL_MODES.DISABLED);
  }

  /** Sets the conversion from world space to clip space. For example, `clipX = worldX * viewScaleX + viewOffsetX`. */
  setView(scaleX: number, scaleY: number, offsetX: number, offsetY: number): void {
    this.scaleX = scaleX;
    this.scaleY = scaleY;
    this.offsetX = offsetX;
    this.offsetY = offsetY;
  }

  rect(texture: Texture, matrix: Matrix, quad: Quad, tint: number, effects: number): void {
    const source = texture.source as TextureSource | null;
    if (!source) return;
    const slotAndEffects = this.getTextureSlot(source) | effects | this.shapeBits;
    const { quads, scaleX, scaleY } = this;
    let at = quads.usedWords;
    if (at + WORDS_PER_QUAD > quads.words.length) quads.reserve(WORDS_PER_QUAD);
    quads.usedWords = at + WORDS_PER_QUAD;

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
    at += WORDS_PER_VERTEX;
    floats[at] = rightX + c * top;
    floats[at + 1] = rightY + d * top;
    floats[at + 2] = quad[6];
    floats[at + 3] = quad[5];
    words[at + 4] = tint;
    words[at + 5] = slotAndEffects;
    at += WORDS_PER_VERTEX;
    floats[at] = rightX + c * bottom;
    floats[at + 1] = rightY + d * bottom;
    floats[at + 2] = quad[6];
    floats[at + 3] = quad[7];
    words[at + 4] = tint;
    words[at + 5] = slotAndEffects;
    at += WORDS_PER_VERTEX;
    floats[at] = leftX + c * bottom;
    floats[at + 1] = leftY + d * bottom;
    floats[at + 2] = quad[4];
    floats[at + 3] = quad[7];
    words[at + 4] = tint;
    words[at + 5] = slotAndEffects;
  }

  /** Draws triangles as quads. The last two corners of each quad are the same. */
  triangles(
    texture: Texture | null,
    matrix: Matrix,
    xyuv: Float32Array,
    _vertexCount: number,
    indexes: ArrayLike<number>,
    indexCount: number,
    tint: number,
    effects: number,
  ): void {
    const source = texture ? (texture.source as TextureSource | null) : PixiTexture.WHITE.source;
    if (!source) return;
    const slotAndEffects = this.getTextureSlot(source) | effects | this.shapeBits;
    const { quads, scaleX, scaleY, offsetX, offsetY } = this;
    quads.reserve((indexCount / 3) * WORDS_PER_QUAD);
    const { floats, words } = quads;
    let at = quads.usedWords;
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
        at += WORDS_PER_VERTEX;
      }
    }
    quads.usedWords = at;
  }

  /**
   * Begins a mask. For each pixel, the stencil buffer counts the masks that contain it. Only pixels inside all current
   * masks are drawn.
   */
  pushMask(inverted: boolean, draw: (painter: Painter) => void, alphaThreshold = 0): void {
    this.beginDrawCall(STENCIL_MODES.RENDERING_MASK_ADD);
    if (inverted) {
      this.fillScreen();
      this.maskDepth++;
      this.beginDrawCall(STENCIL_MODES.RENDERING_MASK_REMOVE);
    }
    this.shapeBits = Math.round(alphaThreshold * 255) << 24;
    draw(this);
    this.shapeBits = 0;
    if (!inverted) this.maskDepth++;
    this.beginDrawCall(STENCIL_MODES.MASK_ACTIVE);
  }

  popMask(): void {
    this.beginDrawCall(STENCIL_MODES.RENDERING_MASK_REMOVE);
    this.fillScreen();
    this.maskDepth--;
    this.beginDrawCall(this.maskDepth > 0 ? STENCIL_MODES.MASK_ACTIVE : STENCIL_MODES.DISABLED);
  }

  /**
   * Changes the material. The effects of the previous material are applied to its finished quads here, so that `rect`
   * doesn't have to handle them.
   */
  setMaterial(material: MaterialInstance | null): void {
    const previousEffects = this.effects;
    this.effects = material && getMaterialEffects(material);
    if (!previousEffects && !this.effects) return;
    if (previousEffects) this.applyEffects(previousEffects);
    this.blendMode = this.effects?.blendMode ?? 'normal';
    this.beginDrawCall(this.stencilMode);
    this.firstEffectsCall = this.drawCallCount - 1;
    const filter = this.effects?.filter;
    if (!filter) return;
    this.call.filter = filter;
    writeFilterValues(filter, material!, this.call.filterValues);
    if (filter.isAnimated) screenContent.version++;
  }

  /** Sends the frame to the GPU. This must be called while PixiJS renders to the canvas. */
  flush(): void {
    this.endDrawCall();
    this.drawCalls.length = this.drawCallCount;
    this.renderer.send(this.quads, this.drawCalls);
  }

  private getTextureSlot(source: TextureSource): number {
    return source === this.lastTexture ? this.lastTextureSlot : this.assignTextureSlot(source);
  }

  private assignTextureSlot(source: TextureSource): number {
    let slot = this.call.textures.indexOf(source);
    if (slot < 0) {
      if (this.call.textures.length === this.renderer.maxTextures) this.beginDrawCall(this.stencilMode);
      slot = this.call.textures.push(source) - 1;
    }
    this.lastTexture = source;
    this.lastTextureSlot = slot;
    return slot;
  }

  private applyEffects({ filter, outline }: MaterialEffects): void {
    this.endDrawCall();
    if (filter) this.setFilterArea(this.drawCalls[this.firstEffectsCall]);
    if (outline) this.drawOutline(this.firstEffectsCall, this.drawCallCount, outline.width, outline.tint);
  }

  /** Passes the area of the image in its texture to the filter, because filters use coordinates within the image. */
  private setFilterArea({ firstQuad, quadCount, filterValues }: DrawCall): void {
    const { floats } = this.quads;
    let [left, top, right, bottom] = [1, 1, 0, 0];
    for (
      let at = firstQuad * WORDS_PER_QUAD;
      at < (firstQuad + quadCount) * WORDS_PER_QUAD;
      at += WORDS_PER_VERTEX
    ) {
      left = Math.min(left, floats[at + 2]);
      right = Math.max(right, floats[at + 2]);
      top = Math.min(top, floats[at + 3]);
      bottom = Math.max(bottom, floats[at + 3]);
    }
    filterValues[0] = left;
    filterValues[1] = top;
    // A plain colour covers no area of its texture. Use 1 instead of 0 to avoid a division by zero.
    filterValues[2] = right - left || 1;
    filterValues[3] = bottom - top || 1;
    filterValues[4] = performance.now() / 1000;
  }

  /**
   * Draws an outline around the quads of these draw calls. It consists of copies in a single colour, which are shifted
   * in all directions and drawn beneath the original quads.
   */
  private drawOutline(from: number, end: number, width: number, tint: number): void {
    const { quads, drawCalls } = this;
    for (const call of drawCalls.slice(from, end)) {
      this.beginDrawCall(this.stencilMode);
      for (const source of call.textures) this.getTextureSlot(source);
      const start = call.firstQuad * WORDS_PER_QUAD;
      const words = call.quadCount * WORDS_PER_QUAD;
      quads.reserve(words * OUTLINE_COPIES);
      for (let copy = 0; copy < OUTLINE_COPIES; copy++) {
        const angle = (copy / OUTLINE_COPIES) * 2 * Math.PI;
        const x = Math.cos(angle) * width * this.scaleX;
        const y = Math.sin(angle) * width * this.scaleY;
        quads.words.copyWithin(quads.usedWords, start, start + words);
        for (
          const last = quads.usedWords + words;
          quads.usedWords < last;
          quads.usedWords += WORDS_PER_VERTEX
        ) {
          quads.floats[quads.usedWords] += x;
          quads.floats[quads.usedWords + 1] += y;
          const opacity = quads.words[quads.usedWords + 4] >>> 24;
          quads.words[quads.usedWords + 4] = ((opacity << 24) | tint) >>> 0;
          quads.words[quads.usedWords + 5] = (quads.words[quads.usedWords + 5] & 0xff) | SILHOUETTE_BITS;
        }
      }
    }
    const originalCalls = drawCalls.splice(from, end - from);
    drawCalls.splice(this.drawCallCount - originalCalls.length, 0, ...originalCalls);
  }

  private fillScreen(): void {
    const { quads } = this;
    const slot = this.getTextureSlot(PixiTexture.WHITE.source);
    quads.reserve(WORDS_PER_QUAD);
    for (let corner = 0; corner < 4; corner++) {
      const at = quads.usedWords + corner * WORDS_PER_VERTEX;
      quads.floats[at] = corner === 0 || corner === 3 ? -1 : 1;
      quads.floats[at + 1] = corner < 2 ? 1 : -1;
      quads.floats[at + 2] = quads.floats[at + 3] = 0.5;
      quads.words[at + 4] = OPAQUE_WHITE;
      quads.words[at + 5] = slot;
    }
    quads.usedWords += WORDS_PER_QUAD;
  }

  private beginDrawCall(stencil: STENCIL_MODES): void {
    this.endDrawCall();
    if (this.drawCallCount === this.drawCalls.length) this.drawCalls.push(new DrawCall());
    const call = this.drawCalls[this.drawCallCount++];
    call.firstQuad = this.quads.usedWords / WORDS_PER_QUAD;
    call.quadCount = 0;
    call.textures.length = 0;
    call.blendMode = this.blendMode;
    call.filter = null;
    call.stencilMode = this.stencilMode = stencil;
    call.maskDepth = this.maskDepth;
    this.call = call;
    this.lastTexture = null;
  }

  private endDrawCall(): void {
    if (this.drawCallCount > 0)
      this.call.quadCount = this.quads.usedWords / WORDS_PER_QUAD - this.call.firstQuad;
  }
}
