import {
  type BLEND_MODES,
  type Shader,
  STENCIL_MODES,
  State,
  type TextureSource,
  type WebGLRenderer,
} from 'pixi.js';
import { batchShaders } from './batchShader';
import type { QuadBuffer } from './QuadBuffer';

const MOST_TEXTURES = 16;

/** Quads that go to the GPU together. */
export class DrawCall {
  first = 0;
  quads = 0;
  readonly textures: TextureSource[] = [];
  textureCount = 0;
  blend: BLEND_MODES = 'normal';
  stencil = STENCIL_MODES.DISABLED;
  /** How many masks lie around these quads. */
  level = 0;
}

/** Gives collected quads to the GPU through PixiJS's renderer, which keeps its state and its textures. */
export class BatchSender {
  /** What one draw call can show. */
  readonly mostTextures: number;
  private readonly shaders: ReturnType<typeof batchShaders>;
  private readonly state = State.for2d();

  constructor(private readonly renderer: WebGLRenderer) {
    this.mostTextures = Math.min(MOST_TEXTURES, renderer.limits.maxBatchableTextures);
    this.shaders = batchShaders(this.mostTextures);
  }

  send(quads: QuadBuffer, calls: readonly DrawCall[], count: number): void {
    const { renderer } = this;
    let bound: Shader | null = null;
    quads.upload();
    for (let index = 0; index < count; index++) {
      const call = calls[index]!;
      if (call.quads === 0) continue;
      const { RENDERING_MASK_ADD, RENDERING_MASK_REMOVE } = STENCIL_MODES;
      const isStencil = call.stencil === RENDERING_MASK_ADD || call.stencil === RENDERING_MASK_REMOVE;
      const shader = isStencil ? this.shaders.stencil : this.shaders.paint;
      if (shader !== bound) {
        bound = shader;
        renderer.shader.bind(shader);
        renderer.geometry.bind(quads.geometry, shader.glProgram);
      }
      for (let slot = 0; slot < call.textureCount; slot++) {
        renderer.texture.bindSource(call.textures[slot]!, slot);
      }
      renderer.stencil.setStencilMode(call.stencil, call.level);
      renderer.colorMask.setMask(isStencil ? 0 : 0xf);
      this.state.blendMode = call.blend;
      renderer.state.set(this.state);
      renderer.geometry.draw('triangle-list', call.quads * 6, call.first * 6);
    }
    renderer.stencil.setStencilMode(STENCIL_MODES.DISABLED, 0);
    renderer.colorMask.setMask(0xf);
  }
}
