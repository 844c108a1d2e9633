import { Buffer, BufferUsage, Geometry } from 'pixi.js';

/** Number of 32-bit values per vertex. These are x, y, u, v, the tint and the effects. */
export const FLOATS_PER_VERTEX = 6;
export const FLOATS_PER_QUAD = FLOATS_PER_VERTEX * 4;
const INITIAL_QUAD_CAPACITY = 4096;
/** Number of vertices that a 16-bit index can address. */
const MAX_VERTICES_FOR_16_BIT_INDICES = 65_536;

/** The vertices of a whole frame. Every four vertices form a quad, so the indices never change. */
export class QuadBuffer {
  readonly geometry: Geometry;
  /** The data of all vertices as floating-point numbers. */
  vertexDataAsFloats!: Float32Array;
  /** The same memory as `vertexDataAsFloats`, but as integers. */
  vertexDataAsIntegers!: Uint32Array;
  /** Number of 32-bit values that were written in this frame. */
  usedFloatCount = 0;
  private readonly vertexBuffer: Buffer;
  private readonly indexBuffer: Buffer;

  constructor() {
    this.allocate(INITIAL_QUAD_CAPACITY);
    this.vertexBuffer = new Buffer({
      data: this.vertexDataAsFloats,
      usage: BufferUsage.VERTEX | BufferUsage.COPY_DST,
      shrinkToFit: false,
    });
    this.indexBuffer = new Buffer({
      data: createQuadIndices(INITIAL_QUAD_CAPACITY),
      usage: BufferUsage.INDEX | BufferUsage.COPY_DST | BufferUsage.STATIC,
    });
    const stride = FLOATS_PER_VERTEX * 4;
    const buffer = this.vertexBuffer;
    this.geometry = new Geometry({
      attributes: {
        aPosition: { buffer, format: 'float32x2', stride, offset: 0 },
        aUV: { buffer, format: 'float32x2', stride, offset: 8 },
        aTint: { buffer, format: 'unorm8x4', stride, offset: 16 },
        aEffects: { buffer, format: 'unorm8x4', stride, offset: 20 },
      },
      indexBuffer: this.indexBuffer,
    });
  }

  /** Makes space for additional 32-bit values. Existing values are kept. */
  reserveSpace(floatCount: number): void {
    if (this.usedFloatCount + floatCount <= this.vertexDataAsIntegers.length) return;
    const { vertexDataAsIntegers: written } = this;
    this.allocate(2 ** Math.ceil(Math.log2((this.usedFloatCount + floatCount) / FLOATS_PER_QUAD)));
    this.vertexDataAsIntegers.set(written);
  }

  /** Uploads the frame's vertices to the GPU. */
  upload(): void {
    const quads = this.vertexDataAsIntegers.length / FLOATS_PER_QUAD;
    if (this.indexBuffer.data.length < quads * 6) this.indexBuffer.data = createQuadIndices(quads);
    this.vertexBuffer.setDataWithSize(this.vertexDataAsFloats, this.usedFloatCount, false);
  }

  private allocate(quads: number): void {
    this.vertexDataAsFloats = new Float32Array(quads * FLOATS_PER_QUAD);
    this.vertexDataAsIntegers = new Uint32Array(this.vertexDataAsFloats.buffer);
  }
}

/**
 * Returns the vertex indices of the quads. Each quad consists of two triangles, with the corners 0, 1, 2 and 0, 2, 3.
 * Small buffers use 16-bit indices, because some old devices don't support 32-bit indices.
 */
function createQuadIndices(quads: number): Uint16Array | Uint32Array {
  const indices = new (quads * 4 > MAX_VERTICES_FOR_16_BIT_INDICES ? Uint32Array : Uint16Array)(quads * 6);
  for (let at = 0, corner = 0; at < indices.length; at += 6, corner += 4) {
    indices[at] = indices[at + 3] = corner;
    indices[at + 1] = corner + 1;
    indices[at + 2] = indices[at + 4] = corner + 2;
    indices[at + 5] = corner + 3;
  }
  return indices;
}
