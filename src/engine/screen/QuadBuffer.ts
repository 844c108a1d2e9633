import { Buffer, BufferUsage, Geometry } from 'pixi.js';

/** x, y, u, v, tint, effects. */
export const VERTEX_WORDS = 6;
export const QUAD_WORDS = VERTEX_WORDS * 4;
const START_QUADS = 4096;
/** Vertices that an index of two bytes tells apart. */
const SHORT = 65_536;

/** The vertices of a whole frame: quads of four, joined by indexes that never change. */
export class QuadBuffer {
  readonly geometry: Geometry;
  /** The same memory as numbers and as packed words. */
  floats!: Float32Array;
  words!: Uint32Array;
  /** Words written in this frame. */
  used = 0;
  private readonly vertices: Buffer;
  private readonly indexes: Buffer;

  constructor() {
    this.allocate(START_QUADS);
    this.vertices = new Buffer({
      data: this.floats,
      usage: BufferUsage.VERTEX | BufferUsage.COPY_DST,
      shrinkToFit: false,
    });
    this.indexes = new Buffer({
      data: quadIndexes(START_QUADS),
      usage: BufferUsage.INDEX | BufferUsage.COPY_DST | BufferUsage.STATIC,
    });
    const stride = VERTEX_WORDS * 4;
    const buffer = this.vertices;
    this.geometry = new Geometry({
      attributes: {
        aPosition: { buffer, format: 'float32x2', stride, offset: 0 },
        aUV: { buffer, format: 'float32x2', stride, offset: 8 },
        aTint: { buffer, format: 'unorm8x4', stride, offset: 16 },
        aEffects: { buffer, format: 'unorm8x4', stride, offset: 20 },
      },
      indexBuffer: this.indexes,
    });
  }

  /** Makes room for this many more words, keeping what is written. */
  reserve(words: number): void {
    if (this.used + words <= this.words.length) return;
    const { words: written } = this;
    this.allocate(2 ** Math.ceil(Math.log2((this.used + words) / QUAD_WORDS)));
    this.words.set(written);
  }

  /** Hands the frame's vertices to the GPU. */
  upload(): void {
    const quads = this.words.length / QUAD_WORDS;
    if (this.indexes.data.length < quads * 6) this.indexes.data = quadIndexes(quads);
    this.vertices.setDataWithSize(this.floats, this.used, false);
  }

  private allocate(quads: number): void {
    this.floats = new Float32Array(quads * QUAD_WORDS);
    this.words = new Uint32Array(this.floats.buffer);
  }
}

/** Each quad is two triangles: corners 0 1 2 and 0 2 3. Not every old device counts further than a short one can. */
function quadIndexes(quads: number): Uint16Array | Uint32Array {
  const indexes = new (quads * 4 > SHORT ? Uint32Array : Uint16Array)(quads * 6);
  for (let at = 0, corner = 0; at < indexes.length; at += 6, corner += 4) {
    indexes[at] = indexes[at + 3] = corner;
    indexes[at + 1] = corner + 1;
    indexes[at + 2] = indexes[at + 4] = corner + 2;
    indexes[at + 5] = corner + 3;
  }
  return indexes;
}
