import type { Texture } from '../assets/Texture';
import type { MaterialInstance } from './material';
import type { Matrix } from './matrix';
import type { Quad } from './quad';

/** The interface through which components draw. All arguments are copied, so callers may reuse them afterwards. */
export interface Painter {
  /**
   * Draws a textured rectangle from `setTempQuad()`. The tint is 0xAABBGGRR without premultiplied alpha. The effects
   * are 0x00GGWW00, where GG is the strength of the greyscale and WW that of the white flash.
   */
  drawQuad(texture: Texture, matrix: Matrix, quad: Quad, tint: number, effects: number): void;
  /**
   * Draws triangles. Each vertex consists of x, y, u and v. Without a texture, the triangles are filled with the tint.
   */
  drawTriangles(
    texture: Texture | null,
    matrix: Matrix,
    xyuv: Float32Array,
    indices: ArrayLike<number>,
    indexCount: number,
    tint: number,
    effects: number,
  ): void;
  /**
   * Clips everything that is drawn until `popMask` to the shape that the callback draws. If `inverted` is true, only
   * the area outside the shape is visible.
   */
  pushMask(inverted: boolean, draw: (painter: Painter) => void, alphaThreshold?: number): void;
  popMask(): void;
  /** Sets the blend mode and special effects for everything that is drawn next. Null restores normal drawing. */
  setMaterial(material: MaterialInstance | null): void;
}
