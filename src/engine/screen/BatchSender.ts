import { type BLEND_MODES, type Shader, STENCIL_MODES, State, type TextureSource } from 'pixi.js';
import { batchShaders, type ShadeShader, shadeShader } from './batchShader';
import { type Gpu, MOST_TEXTURES } from './Gpu';
import type { QuadBuffer } from './QuadBuffer';
import { SHADE_VECTORS, type Shade } from './shades';

/** Quads that go to the GPU together. */
export class DrawCall {
  first = 0;
  quads = 0;
  readonly textures: TextureSource[] = [];
  blend: BLEND_MODES = 'normal';
  stencil = STENCIL_MODES.DISABLED;
  /** How many masks lie around these quads. */
  level = 0;
  shade: Shade | null = null;
  /** What the shade's program gets. */
  readonly values = new Float32Array(4 * SHADE_VECTORS);
}

/** Gives collected quads to the GPU through PixiJS's renderer, which keeps its state and its textures. */
export class BatchSender {
  /** What one draw call can show. */
  readonly mostTextures: number;
  private readonly shaders: ReturnType<typeof batchShaders>;
  private readonly state = State.for2d();
  private readonly shades = new Map<Shade, ShadeShader>();

  constructor(private readonly gpu: Gpu) {
    this.mostTextures = Math.min(MOST_TEXTURES, gpu.limits.maxBatchableTextures);
    this.shaders = batchShaders(this.mostTextures);
    // While the first files are on their way: else the first scene waits for one, and the first list for the other.
    setTimeout(() => {
      for (const shader of Object.values(this.shaders)) gpu.shader.bind(shader);
    });
  }

  send(quads: QuadBuffer, calls: readonly DrawCall[]): void {
    const { gpu } = this;
    let bound: Shader | null = null;
    quads.upload();
    for (const call of calls) {
      if (call.quads === 0) continue;
      const { RENDERING_MASK_ADD, RENDERING_MASK_REMOVE } = STENCIL_MODES;
      const isStencil = call.stencil === RENDERING_MASK_ADD || call.stencil === RENDERING_MASK_REMOVE;
      const shader = isStencil ? this.shaders.stencil : call.shade ? this.shaderOf(call) : this.shaders.paint;
      if (shader !== bound || call.shade) {
        bound = shader;
        gpu.shader.bind(shader);
        gpu.geometry.bind(quads.geometry, shader.glProgram);
      }
      for (let slot = 0; slot < call.textures.length; slot++) {
        gpu.texture.bindSource(call.textures[slot], slot);
      }
      gpu.stencil.setStencilMode(call.stencil, call.level);
      gpu.colorMask.setMask(isStencil ? 0 : 0xf);
      this.state.blendMode = call.blend;
      gpu.state.set(this.state);
      gpu.geometry.draw('triangle-list', call.quads * 6, call.first * 6);
    }
    gpu.stencil.setStencilMode(STENCIL_MODES.DISABLED, 0);
    gpu.colorMask.setMask(0xf);
  }

  /** Made at the first use: few pictures have one. */
  private shaderOf({ shade, values }: DrawCall): ShadeShader {
    const shader = this.shades.get(shade!) ?? shadeShader(this.mostTextures, shade!);
    this.shades.set(shade!, shader);
    shader.values = values;
    return shader;
  }
}
