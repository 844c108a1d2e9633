import {
  AbstractRenderer,
  BackgroundSystem,
  GCSystem,
  type Geometry,
  GlBufferSystem,
  GlColorMaskSystem,
  GlContextSystem,
  GlEncoderSystem,
  GlGeometrySystem,
  GlLimitsSystem,
  type GlProgram,
  GlRenderTargetSystem,
  GlShaderSystem,
  GlStateSystem,
  GlStencilSystem,
  GlTextureSystem,
  type Rectangle,
  RendererType,
  type ShaderSyncFunction,
  ViewSystem,
  type WebGLOptions,
  type WebGLRenderer,
} from 'pixi.js';
import { FilterShader } from './batchShader';

const CLEAR_COLOR: [number, number, number, number] = [0, 0, 0, 1];
const TEXTURE_CLEANUP_INTERVAL_MS = 30_000;
const UNUSED_TEXTURE_LIFETIME_MS = 1000;
let nextTextureCleanupTime = TEXTURE_CLEANUP_INTERVAL_MS;

/** Maximum number of textures per draw call, even if the device supports more. */
export const MAX_TEXTURES_PER_DRAW_CALL = 16;
const TEXTURE_SLOT_INDICES = Int32Array.from({ length: MAX_TEXTURES_PER_DRAW_CALL }, (_, slot) => slot);

/**
 * Sets the texture slots and filter values of each shader. PixiJS would generate code for this at run time, but some
 * platforms don't allow that.
 */
class BatchShaderSystem extends GlShaderSystem {
  override _generateShaderSync(): ShaderSyncFunction {
    let textures: WebGLUniformLocation | null = null;
    let filterValues: WebGLUniformLocation | null = null;
    return ({ gl }, shader) => {
      if (!textures) {
        const program = gl.getParameter(gl.CURRENT_PROGRAM);
        textures = gl.getUniformLocation(program, 'uTextures');
        filterValues = gl.getUniformLocation(program, 'uFilter');
      }
      gl.uniform1iv(textures, TEXTURE_SLOT_INDICES);
      if (shader instanceof FilterShader) gl.uniform4fv(filterValues, shader.filterUniformValues);
    };
  }
}

/**
 * Supports old devices without vertex array objects. On these devices, the vertex layout has to be set again whenever
 * the shader changes.
 */
class LegacyGeometrySystem extends GlGeometrySystem {
  private supportsVertexArrays = true;

  constructor(private readonly gpu: WebGLRenderer) {
    super(gpu);
  }

  protected override contextChange(): void {
    const { context, gl } = this.gpu;
    this.supportsVertexArrays = context.webGLVersion === 2 || !!context.extensions.vertexArrayObject;
    if (!this.supportsVertexArrays) {
      context.supports.vertexArrayObject = true;
      Object.assign(gl, { createVertexArray: () => ({}), bindVertexArray() {}, deleteVertexArray() {} });
    }
    super.contextChange();
  }

  override bind(geometry: Geometry, program: GlProgram): void {
    super.bind(geometry, program);
    if (!this.supportsVertexArrays) this.activateVao(geometry, program);
  }
}

/** The parts of PixiJS that the game uses, in the order in which they are initialised. */
const RENDERER_SYSTEMS = [
  ViewSystem,
  GCSystem,
  BackgroundSystem,
  GlContextSystem,
  GlLimitsSystem,
  GlBufferSystem,
  GlTextureSystem,
  GlRenderTargetSystem,
  LegacyGeometrySystem,
  BatchShaderSystem,
  GlEncoderSystem,
  GlStateSystem,
  GlStencilSystem,
  GlColorMaskSystem,
];

type RendererSystems = Pick<
  WebGLRenderer,
  | 'gc'
  | 'context'
  | 'limits'
  | 'texture'
  | 'renderTarget'
  | 'geometry'
  | 'shader'
  | 'state'
  | 'stencil'
  | 'colorMask'
>;

/**
 * PixiJS's renderer without its scene graph and ticker. It manages the GPU context, textures, buffers, shaders and
 * state for `BatchRenderer`.
 */
class MinimalWebGlRenderer extends AbstractRenderer<never, WebGLOptions, HTMLCanvasElement> {
  /** Set by PixiJS's context system. */
  declare readonly gl: WebGLRenderingContext;

  constructor() {
    super({
      name: 'webgl',
      type: RendererType.WEBGL,
      systems: RENDERER_SYSTEMS.map((value) => ({ value: value as never, name: value.extension.name })),
      renderPipes: [],
      renderPipeAdaptors: [],
    });
  }

  /** Disables PixiJS's check for `eval`, because nothing here generates code at run time. */
  override _unsafeEvalCheck(): void {}
}

export type Gpu = MinimalWebGlRenderer & RendererSystems;

/**
 * Creates the renderer and its GPU context. Textures that haven't been drawn for `maxUnusedSeconds` are removed from
 * the GPU.
 */
export async function createGpuRenderer(canvas: HTMLCanvasElement, maxUnusedSeconds: number): Promise<Gpu> {
  const gpu = new MinimalWebGlRenderer() as Gpu;
  await gpu.init({
    canvas,
    skipExtensionImports: true,
    gcActive: false,
    gcMaxUnusedTime: maxUnusedSeconds * 1000,
    powerPreference: 'high-performance',
  });
  return gpu;
}

/** Whether the canvas has a stencil buffer, which masks need. Some platforms don't provide one. */
export const hasStencilBuffer = ({ gl }: Gpu): boolean => gl.getParameter(gl.STENCIL_BITS) > 0;

/**
 * Clears the canvas and draws one frame. If `frame` is given, only this part of the canvas is used. From time to time,
 * unused textures are also removed from the GPU.
 */
export function drawFrame(
  gpu: Gpu,
  draw: () => void,
  frame?: Rectangle,
  target = gpu.view.renderTarget,
): void {
  const { gc, renderTarget } = gpu;
  gc.now = performance.now();
  renderTarget.renderStart({ target, frame, clear: true, clearColor: CLEAR_COLOR });
  draw();
  renderTarget.finishRenderPass();
  renderTarget.postrender();
  if (gc.now < nextTextureCleanupTime) return;
  nextTextureCleanupTime = gc.now + TEXTURE_CLEANUP_INTERVAL_MS;
  gc.run();
}

/** Removes all textures from the GPU except those that the latest frames used. */
export function freeUnusedTextures({ gc }: Gpu): void {
  const { maxUnusedTime } = gc;
  // Measure the time from the latest frame. That frame may be old, because nothing is drawn while nothing changes.
  gc.maxUnusedTime = performance.now() - gc.now + UNUSED_TEXTURE_LIFETIME_MS;
  gc.run();
  gc.maxUnusedTime = maxUnusedTime;
}
