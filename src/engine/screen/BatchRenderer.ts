import { type BLEND_MODES, type Shader, STENCIL_MODES, State, type TextureSource } from 'pixi.js';
import { createBatchShaders, createFilterShader, type FilterShader } from './batchShader';
import { type Gpu, MAX_TEXTURES_PER_DRAW_CALL } from './Gpu';
import { type ImageFilter, UNIFORM_VECTORS_PER_FILTER } from './imageFilters';
import type { QuadBuffer } from './QuadBuffer';

/** A group of quads that the GPU draws at once. */
export class DrawCall {
  firstQuadIndex = 0;
  quadCount = 0;
  readonly textures: TextureSource[] = [];
  blendMode: BLEND_MODES = 'normal';
  stencilMode = STENCIL_MODES.DISABLED;
  maskDepth = 0;
  filter: ImageFilter | null = null;
  /** The filter's values, in the order that its shader expects. */
  readonly filterUniformValues = new Float32Array(4 * UNIFORM_VECTORS_PER_FILTER);
}

/** Draws the collected quads with PixiJS's renderer, which manages the textures and the state of the GPU. */
export class BatchRenderer {
  /** Number of textures that one draw call can use. */
  readonly maxTexturesPerDrawCall: number;
  private readonly batchShaders: ReturnType<typeof createBatchShaders>;
  private readonly state = State.for2d();
  private readonly filterShaders = new Map<ImageFilter, FilterShader>();

  constructor(private readonly gpu: Gpu) {
    this.maxTexturesPerDrawCall = Math.min(MAX_TEXTURES_PER_DRAW_CALL, gpu.limits.maxBatchableTextures);
    this.batchShaders = createBatchShaders(this.maxTexturesPerDrawCall);
    // Compile the shaders while the first files are loading. Otherwise, there would be a delay when the first scene or
    // the first mask is drawn.
    setTimeout(() => {
      for (const shader of Object.values(this.batchShaders)) gpu.shader.bind(shader);
    });
  }

  send(quads: QuadBuffer, calls: readonly DrawCall[]): void {
    const { gpu } = this;
    let boundShader: Shader | null = null;
    quads.upload();
    for (const call of calls) {
      if (call.quadCount === 0) continue;
      const { RENDERING_MASK_ADD, RENDERING_MASK_REMOVE } = STENCIL_MODES;
      const isStencil = call.stencilMode === RENDERING_MASK_ADD || call.stencilMode === RENDERING_MASK_REMOVE;
      const shader = isStencil
        ? this.batchShaders.stencil
        : call.filter
          ? this.prepareFilterShader(call)
          : this.batchShaders.paint;
      if (shader !== boundShader || call.filter) {
        boundShader = shader;
        gpu.shader.bind(shader);
        gpu.geometry.bind(quads.geometry, shader.glProgram);
      }
      for (let slot = 0; slot < call.textures.length; slot++) {
        gpu.texture.bindSource(call.textures[slot], slot);
      }
      gpu.stencil.setStencilMode(call.stencilMode, call.maskDepth);
      gpu.colorMask.setMask(isStencil ? 0 : 0xf);
      this.state.blendMode = call.blendMode;
      gpu.state.set(this.state);
      gpu.geometry.draw('triangle-list', call.quadCount * 6, call.firstQuadIndex * 6);
    }
    gpu.stencil.setStencilMode(STENCIL_MODES.DISABLED, 0);
    gpu.colorMask.setMask(0xf);
  }

  /** Returns the shader of the draw call's filter. It is created on first use, because filters are rare. */
  private prepareFilterShader({ filter, filterUniformValues }: DrawCall): FilterShader {
    const shader =
      this.filterShaders.get(filter!) ?? createFilterShader(this.maxTexturesPerDrawCall, filter!);
    this.filterShaders.set(filter!, shader);
    shader.filterUniformValues = filterUniformValues;
    return shader;
  }
}
