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
import { ShadeShader } from './batchShader';

const BLACK: [number, number, number, number] = [0, 0, 0, 1];
const TIDYING_MS = 30_000;
const UNSEEN_MS = 1000;
let nextTidying = TIDYING_MS;

/** Most textures that one draw call takes on any device. */
export const MOST_TEXTURES = 16;
const SLOTS = Int32Array.from({ length: MOST_TEXTURES }, (_, slot) => slot);

/** Tells each program its texture slots. PixiJS would write code for it at run time, which strict hosts forbid. */
class SlotShaderSystem extends GlShaderSystem {
  override _generateShaderSync(): ShaderSyncFunction {
    let textures: WebGLUniformLocation | null = null;
    let shade: WebGLUniformLocation | null = null;
    return ({ gl }, shader) => {
      if (!textures) {
        const program = gl.getParameter(gl.CURRENT_PROGRAM);
        textures = gl.getUniformLocation(program, 'uTextures');
        shade = gl.getUniformLocation(program, 'uShade');
      }
      gl.uniform1iv(textures, SLOTS);
      if (shader instanceof ShadeShader) gl.uniform4fv(shade, shader.values);
    };
  }
}

/** Some old devices can't remember how a program's vertices lie: they are told whenever it changes. */
class VertexSystem extends GlGeometrySystem {
  private remembers = true;

  constructor(private readonly gpu: WebGLRenderer) {
    super(gpu);
  }

  protected override contextChange(): void {
    const { context, gl } = this.gpu;
    this.remembers = context.webGLVersion === 2 || !!context.extensions.vertexArrayObject;
    if (!this.remembers) {
      context.supports.vertexArrayObject = true;
      Object.assign(gl, { createVertexArray: () => ({}), bindVertexArray() {}, deleteVertexArray() {} });
    }
    super.contextChange();
  }

  override bind(geometry: Geometry, program: GlProgram): void {
    super.bind(geometry, program);
    if (!this.remembers) this.activateVao(geometry, program);
  }
}

/** In the order in which they start. */
const SYSTEMS = [
  ViewSystem,
  GCSystem,
  BackgroundSystem,
  GlContextSystem,
  GlLimitsSystem,
  GlBufferSystem,
  GlTextureSystem,
  GlRenderTargetSystem,
  VertexSystem,
  SlotShaderSystem,
  GlEncoderSystem,
  GlStateSystem,
  GlStencilSystem,
  GlColorMaskSystem,
];

type Systems = Pick<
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
 * PixiJS's renderer without its scene graph and ticker: it keeps the GPU context, textures, buffers, shaders and state
 * for our own batch.
 */
class GpuRenderer extends AbstractRenderer<never, WebGLOptions, HTMLCanvasElement> {
  /** Set by its context system. */
  declare readonly gl: WebGLRenderingContext;

  constructor() {
    super({
      name: 'webgl',
      type: RendererType.WEBGL,
      systems: SYSTEMS.map((value) => ({ value: value as never, name: value.extension.name })),
      renderPipes: [],
      renderPipeAdaptors: [],
    });
  }

  /** Nothing here needs code that is written at run time. */
  override _unsafeEvalCheck(): void {}
}

export type Gpu = GpuRenderer & Systems;

/** Textures that were not drawn for so many seconds leave the GPU. */
export async function openGpu(canvas: HTMLCanvasElement, secondsUnseen: number): Promise<Gpu> {
  const gpu = new GpuRenderer() as Gpu;
  await gpu.init({
    canvas,
    skipExtensionImports: true,
    gcActive: false,
    gcMaxUnusedTime: secondsUnseen * 1000,
    powerPreference: 'high-performance',
  });
  return gpu;
}

/** Whether the canvas has the buffer in which masks are cut: not every host gives it one. */
export const hasStencil = ({ gl }: Gpu): boolean => gl.getParameter(gl.STENCIL_BITS) > 0;

/**
 * Runs one picture's draw calls on the cleared canvas, or within a part of it. Textures that were not drawn for a while
 * leave the GPU.
 */
export function drawPicture(
  gpu: Gpu,
  draw: () => void,
  frame?: Rectangle,
  target = gpu.view.renderTarget,
): void {
  const { gc, renderTarget } = gpu;
  gc.now = performance.now();
  renderTarget.renderStart({ target, frame, clear: true, clearColor: BLACK });
  draw();
  renderTarget.finishRenderPass();
  renderTarget.postrender();
  if (gc.now < nextTidying) return;
  nextTidying = gc.now + TIDYING_MS;
  gc.run();
}

/** Lets all textures go that the last pictures had no use for. */
export function freeUnseen({ gc }: Gpu): void {
  const { maxUnusedTime } = gc;
  // A picture that still stands was drawn some time ago.
  gc.maxUnusedTime = performance.now() - gc.now + UNSEEN_MS;
  gc.run();
  gc.maxUnusedTime = maxUnusedTime;
}
