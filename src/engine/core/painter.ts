import type { Texture } from '../assets/Texture';
import type { MaterialInstance } from './material';
import type { Matrix } from './matrix';
import type { Quad } from './quad';

/** The interface that components draw with. It copies its arguments, so callers may reuse their objects afterwards. */
export interface Painter {
  /**
   * Draws a textured rectangle that was made with `packQuad()`. The tint is 0xAABBGGRR, not premultiplied. The effects
   * are 0x00GGWW00, with the strengths of grey and white flash.
   */
  rect(texture: Texture, matrix: Matrix, quad: Quad, tint: number, effects: number): void;
  /** Draws triangles. Each vertex consists of x, y, u and v. Without a texture, they have a plain colour. */
  triangles(
    texture: Texture | null,
    matrix: Matrix,
    xyuv: Float32Array,
    vertexCount: number,
    indexes: ArrayLike<number>,
    indexCount: number,
    tint: number,
    effects: number,
  ): void;
  /** Clips everything until `popMask` to the shape that the callback draws or, if inverted, to the area outside it. */
  pushMask(inverted: boolean, draw: (painter: Painter) => void, alphaThreshold?: number): void;
  popMask(): void;
  /** Sets the blend mode and special effects for everything that follows. Null restores normal drawing. */
  setMaterial(material: MaterialInstance | null): void;
}
