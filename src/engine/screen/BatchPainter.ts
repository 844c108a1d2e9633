import { type BLEND_MODES, Texture as PixiTexture, STENCIL_MODES, type TextureSource } from 'pixi.js';
import type { Texture } from '../assets';
import type { MaterialInstance } from '../core/material';
import type { Matrix } from '../core/matrix';
import type { Painter } from '../core/painter';
import type { Quad } from '../core/quad';
import { screenChangeCounter } from '../core/screenChangeCounter';
import { type BatchRenderer, DrawCall } from './BatchRenderer';
import { writeFilterValues } from './imageFilters';
import { getMaterialEffects, type MaterialEffects } from './materialEffects';
import { FLOATS_PER_QUAD, FLOATS_PER_VERTEX, QuadBuffer } from './QuadBuffer';

const OPAQUE_WHITE = 0xffffffff;
const IMAGE_COPIES_PER_OUTLINE = 8;
const PACKED_SILHOUETTE_EFFECT = 0xff << 24;

/**
 * Collects everything that is visible in a frame as quads in one buffer, and draws them with as few draw calls as
 * possible. A new draw call is only necessary for a 17th texture, a mask, another blend mode or a special effect. Tint,
 * white flash and greyscale are stored in each vertex, so they don't need a new draw call.
 */
export class BatchPainter implements Painter {
  private readonly quadBuffer = new QuadBuffer();
  private readonly drawCalls: DrawCall[] = [];
  private drawCallCount = 0;
  private currentDrawCall!: DrawCall;
  private lastTexture: TextureSource | null = null;
  private lastTextureSlot = 0;
  private blendMode: BLEND_MODES = 'normal';
  private stencilMode = STENCIL_MODES.DISABLED;
  private maskDepth = 0;
  /**
   * Minimum opacity of the pixels that belong to the current mask, as bits that are added to each vertex's effects.
   * This is 0 while no mask is being drawn.
   */
  private maskAlphaThresholdBits = 0;
  /** The effects of the current material, or null if it has none. */
  private materialEffects: MaterialEffects | null = null;
  /** Index of the first draw call with the current material. */
  private firstDrawCallIndexOfMaterial = 0;
  private viewScaleX = 1;
  private viewScaleY = 1;
  private viewOffsetX = 0;
  private viewOffsetY = 0;

  constructor(private readonly renderer: BatchRenderer) {
    this.beginFrame();
  }

  beginFrame(): void {
    this.quadBuffer.usedFloatCount = 0;
    this.drawCallCount = 0;
    this.blendMode = 'normal';
    this.materialEffects = null;
    this.maskAlphaThresholdBits = 0;
    this.maskDepth = 0;
    this.beginDrawCall(STENCIL_MODES.DISABLED);
  }

  /** Sets the conversion from world space to clip space. For example, `clipX = worldX * viewScaleX + viewOffsetX`. */
  setViewTransform(viewScaleX: number, viewScaleY: number, viewOffsetX: number, viewOffsetY: number): void {
    this.viewScaleX = viewScaleX;
    this.viewScaleY = viewScaleY;
    this.viewOffsetX = viewOffsetX;
    this.viewOffsetY = viewOffsetY;
  }

  drawQuad(texture: Texture, matrix: Matrix, quad: Quad, tint: number, effects: number): void {
    const source = texture.source as TextureSource | null;
    if (!source) return;
    const { quadBuffer, viewScaleX, viewScaleY } = this;
    const a = matrix.a * viewScaleX;
    const b = matrix.b * viewScaleY;
    const c = matrix.c * viewScaleX;
    const d = matrix.d * viewScaleY;
    const x = matrix.tx * viewScaleX + this.viewOffsetX;
    const y = matrix.ty * viewScaleY + this.viewOffsetY;
    const left = quad[0];
    const bottom = quad[1];
    const right = quad[2];
    const top = quad[3];
    const width = right - left;
    const height = top - bottom;
    const isOffScreen =
      isOutsideClipSpace(2 * x + a * (left + right) + c * (top + bottom), a * width, c * height) ||
      isOutsideClipSpace(2 * y + b * (left + right) + d * (top + bottom), b * width, d * height);
    // Special effects can extend beyond the image, so they are always drawn.
    if (isOffScreen && !this.materialEffects) return;

    const slotAndEffects = this.getOrAssignTextureSlot(source) | effects | this.maskAlphaThresholdBits;
    let at = quadBuffer.usedFloatCount;
    if (at + FLOATS_PER_QUAD > quadBuffer.vertexDataAsIntegers.length)
      quadBuffer.reserveSpace(FLOATS_PER_QUAD);
    quadBuffer.usedFloatCount = at + FLOATS_PER_QUAD;
    const leftX = a * left + x;
    const leftY = b * left + y;
    const rightX = a * right + x;
    const rightY = b * right + y;
    const { vertexDataAsFloats, vertexDataAsIntegers } = quadBuffer;
    vertexDataAsFloats[at] = leftX + c * top;
    vertexDataAsFloats[at + 1] = leftY + d * top;
    vertexDataAsFloats[at + 2] = quad[4];
    vertexDataAsFloats[at + 3] = quad[5];
    vertexDataAsIntegers[at + 4] = tint;
    vertexDataAsIntegers[at + 5] = slotAndEffects;
    at += FLOATS_PER_VERTEX;
    vertexDataAsFloats[at] = rightX + c * top;
    vertexDataAsFloats[at + 1] = rightY + d * top;
    vertexDataAsFloats[at + 2] = quad[6];
    vertexDataAsFloats[at + 3] = quad[5];
    vertexDataAsIntegers[at + 4] = tint;
    vertexDataAsIntegers[at + 5] = slotAndEffects;
    at += FLOATS_PER_VERTEX;
    vertexDataAsFloats[at] = rightX + c * bottom;
    vertexDataAsFloats[at + 1] = rightY + d * bottom;
    vertexDataAsFloats[at + 2] = quad[6];
    vertexDataAsFloats[at + 3] = quad[7];
    vertexDataAsIntegers[at + 4] = tint;
    vertexDataAsIntegers[at + 5] = slotAndEffects;
    at += FLOATS_PER_VERTEX;
    vertexDataAsFloats[at] = leftX + c * bottom;
    vertexDataAsFloats[at + 1] = leftY + d * bottom;
    vertexDataAsFloats[at + 2] = quad[4];
    vertexDataAsFloats[at + 3] = quad[7];
    vertexDataAsIntegers[at + 4] = tint;
    vertexDataAsIntegers[at + 5] = slotAndEffects;
  }

  /** Draws triangles as quads. The last two corners of each quad are the same. */
  drawTriangles(
    texture: Texture | null,
    matrix: Matrix,
    xyuv: Float32Array,
    indices: ArrayLike<number>,
    indexCount: number,
    tint: number,
    effects: number,
  ): void {
    const source = texture ? (texture.source as TextureSource | null) : PixiTexture.WHITE.source;
    if (!source) return;
    const slotAndEffects = this.getOrAssignTextureSlot(source) | effects | this.maskAlphaThresholdBits;
    const { quadBuffer, viewScaleX, viewScaleY, viewOffsetX, viewOffsetY } = this;
    quadBuffer.reserveSpace((indexCount / 3) * FLOATS_PER_QUAD);
    const { vertexDataAsFloats, vertexDataAsIntegers } = quadBuffer;
    let at = quadBuffer.usedFloatCount;
    for (let index = 0; index < indexCount; index++) {
      const from = indices[index] * 4;
      const x = xyuv[from];
      const y = xyuv[from + 1];
      for (let times = index % 3 === 2 ? 2 : 1; times > 0; times--) {
        vertexDataAsFloats[at] = (matrix.a * x + matrix.c * y + matrix.tx) * viewScaleX + viewOffsetX;
        vertexDataAsFloats[at + 1] = (matrix.b * x + matrix.d * y + matrix.ty) * viewScaleY + viewOffsetY;
        vertexDataAsFloats[at + 2] = xyuv[from + 2];
        vertexDataAsFloats[at + 3] = xyuv[from + 3];
        vertexDataAsIntegers[at + 4] = tint;
        vertexDataAsIntegers[at + 5] = slotAndEffects;
        at += FLOATS_PER_VERTEX;
      }
    }
    quadBuffer.usedFloatCount = at;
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
    this.maskAlphaThresholdBits = Math.round(alphaThreshold * 255) << 24;
    draw(this);
    this.maskAlphaThresholdBits = 0;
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
   * Changes the material. The effects of the previous material are applied now, because all of its quads have been
   * collected.
   */
  setMaterial(material: MaterialInstance | null): void {
    const previousEffects = this.materialEffects;
    this.materialEffects = material && getMaterialEffects(material);
    if (!previousEffects && !this.materialEffects) return;
    if (previousEffects) this.applyMaterialEffects(previousEffects);
    this.blendMode = this.materialEffects?.blendMode ?? 'normal';
    this.beginDrawCall(this.stencilMode);
    this.firstDrawCallIndexOfMaterial = this.drawCallCount - 1;
    const filter = this.materialEffects?.filter;
    if (!filter) return;
    this.currentDrawCall.filter = filter;
    writeFilterValues(filter, material!, this.currentDrawCall.filterUniformValues);
    if (filter.isAnimated) screenChangeCounter.count++;
  }

  /** Sends the frame to the GPU. This must be called while PixiJS renders to the canvas. */
  flush(): void {
    this.endDrawCall();
    this.drawCalls.length = this.drawCallCount;
    this.renderer.send(this.quadBuffer, this.drawCalls);
  }

  private getOrAssignTextureSlot(source: TextureSource): number {
    return source === this.lastTexture ? this.lastTextureSlot : this.assignTextureSlot(source);
  }

  private assignTextureSlot(source: TextureSource): number {
    let slot = this.currentDrawCall.textures.indexOf(source);
    if (slot < 0) {
      if (this.currentDrawCall.textures.length === this.renderer.maxTexturesPerDrawCall)
        this.beginDrawCall(this.stencilMode);
      slot = this.currentDrawCall.textures.push(source) - 1;
    }
    this.lastTexture = source;
    this.lastTextureSlot = slot;
    return slot;
  }

  private applyMaterialEffects({ filter, outline }: MaterialEffects): void {
    this.endDrawCall();
    if (filter) this.setFilterArea(this.drawCalls[this.firstDrawCallIndexOfMaterial]);
    if (outline)
      this.drawOutline(this.firstDrawCallIndexOfMaterial, this.drawCallCount, outline.width, outline.tint);
  }

  /**
   * Tells the filter which part of the texture contains the image, because filters use coordinates within the image.
   */
  private setFilterArea({ firstQuadIndex, quadCount, filterUniformValues }: DrawCall): void {
    const { vertexDataAsFloats } = this.quadBuffer;
    let [left, top, right, bottom] = [1, 1, 0, 0];
    for (
      let at = firstQuadIndex * FLOATS_PER_QUAD;
      at < (firstQuadIndex + quadCount) * FLOATS_PER_QUAD;
      at += FLOATS_PER_VERTEX
    ) {
      left = Math.min(left, vertexDataAsFloats[at + 2]);
      right = Math.max(right, vertexDataAsFloats[at + 2]);
      top = Math.min(top, vertexDataAsFloats[at + 3]);
      bottom = Math.max(bottom, vertexDataAsFloats[at + 3]);
    }
    filterUniformValues[0] = left;
    filterUniformValues[1] = top;
    // A plain colour covers no area of its texture. Use 1 instead of 0 to avoid a division by zero.
    filterUniformValues[2] = right - left || 1;
    filterUniformValues[3] = bottom - top || 1;
    filterUniformValues[4] = performance.now() / 1000;
  }

  /**
   * Draws an outline around the quads of these draw calls. It consists of copies in a single colour, which are shifted
   * in all directions and drawn beneath the original quads.
   */
  private drawOutline(from: number, end: number, width: number, tint: number): void {
    const { quadBuffer, drawCalls } = this;
    for (const call of drawCalls.slice(from, end)) {
      this.beginDrawCall(this.stencilMode);
      for (const source of call.textures) this.getOrAssignTextureSlot(source);
      const start = call.firstQuadIndex * FLOATS_PER_QUAD;
      const floatCount = call.quadCount * FLOATS_PER_QUAD;
      quadBuffer.reserveSpace(floatCount * IMAGE_COPIES_PER_OUTLINE);
      const { vertexDataAsFloats, vertexDataAsIntegers } = quadBuffer;
      for (let copy = 0; copy < IMAGE_COPIES_PER_OUTLINE; copy++) {
        const angle = (copy / IMAGE_COPIES_PER_OUTLINE) * 2 * Math.PI;
        const x = Math.cos(angle) * width * this.viewScaleX;
        const y = Math.sin(angle) * width * this.viewScaleY;
        const copyStart = quadBuffer.usedFloatCount;
        quadBuffer.usedFloatCount += floatCount;
        vertexDataAsIntegers.copyWithin(copyStart, start, start + floatCount);
        for (let at = copyStart; at < quadBuffer.usedFloatCount; at += FLOATS_PER_VERTEX) {
          vertexDataAsFloats[at] += x;
          vertexDataAsFloats[at + 1] += y;
          // Keep only the opacity of the vertex's tint and the slot of its texture.
          vertexDataAsIntegers[at + 4] = (vertexDataAsIntegers[at + 4] & 0xff000000) | tint;
          vertexDataAsIntegers[at + 5] = (vertexDataAsIntegers[at + 5] & 0xff) | PACKED_SILHOUETTE_EFFECT;
        }
      }
    }
    const originalCalls = drawCalls.splice(from, end - from);
    drawCalls.splice(this.drawCallCount - originalCalls.length, 0, ...originalCalls);
  }

  private fillScreen(): void {
    const { quadBuffer } = this;
    const slot = this.getOrAssignTextureSlot(PixiTexture.WHITE.source);
    quadBuffer.reserveSpace(FLOATS_PER_QUAD);
    const { vertexDataAsFloats, vertexDataAsIntegers } = quadBuffer;
    for (let corner = 0; corner < 4; corner++) {
      const at = quadBuffer.usedFloatCount + corner * FLOATS_PER_VERTEX;
      vertexDataAsFloats[at] = corner === 0 || corner === 3 ? -1 : 1;
      vertexDataAsFloats[at + 1] = corner < 2 ? 1 : -1;
      vertexDataAsFloats[at + 2] = vertexDataAsFloats[at + 3] = 0.5;
      vertexDataAsIntegers[at + 4] = OPAQUE_WHITE;
      vertexDataAsIntegers[at + 5] = slot;
    }
    quadBuffer.usedFloatCount += FLOATS_PER_QUAD;
  }

  private beginDrawCall(stencil: STENCIL_MODES): void {
    this.endDrawCall();
    if (this.drawCallCount === this.drawCalls.length) this.drawCalls.push(new DrawCall());
    const call = this.drawCalls[this.drawCallCount++];
    call.firstQuadIndex = this.quadBuffer.usedFloatCount / FLOATS_PER_QUAD;
    call.quadCount = 0;
    call.textures.length = 0;
    call.blendMode = this.blendMode;
    call.filter = null;
    call.stencilMode = this.stencilMode = stencil;
    call.maskDepth = this.maskDepth;
    this.currentDrawCall = call;
    this.lastTexture = null;
  }

  private endDrawCall(): void {
    if (this.drawCallCount > 0)
      this.currentDrawCall.quadCount =
        this.quadBuffer.usedFloatCount / FLOATS_PER_QUAD - this.currentDrawCall.firstQuadIndex;
  }
}

/**
 * Whether a rectangle is outside -1..1 on one axis. `doubleCenter` is twice the position of its centre, and the other
 * arguments are the extents of its sides along this axis.
 */
function isOutsideClipSpace(doubleCenter: number, sideExtent1: number, sideExtent2: number): boolean {
  return Math.abs(doubleCenter) > 2 + Math.abs(sideExtent1) + Math.abs(sideExtent2);
}
