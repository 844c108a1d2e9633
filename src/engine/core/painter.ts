import type { Texture } from '../assets/Texture';
import type { Affine } from './affine';
import type { MaterialInstance } from './material';

/** What components draw with. It copies what it is given before it returns. */
export interface Painter {
  /**
   * Textured rectangle in local space under `matrix`. (u0, v0) is the picture's upper left, (u1, v1) its lower
   * right. Tint = 0xAABBGGRR, not premultiplied; white (flash) and grey 0..1.
   */
  rect(
    texture: Texture,
    u0: number,
    v0: number,
    u1: number,
    v1: number,
    matrix: Affine,
    left: number,
    bottom: number,
    right: number,
    top: number,
    tint: number,
    white: number,
    grey: number,
  ): void;
  /** Free triangles: xyuv quadruples and indexes; without a texture in plain colour. */
  triangles(
    texture: Texture | null,
    matrix: Affine,
    xyuv: Float32Array,
    vertexCount: number,
    indexes: ArrayLike<number>,
    indexCount: number,
    tint: number,
    white: number,
    grey: number,
  ): void;
  /** Everything until `popMask` is clipped to what the callback draws, or to the rest when inverted. */
  pushMask(inverted: boolean, draw: (painter: Painter) => void, alphaThreshold?: number): void;
  popMask(): void;
  /** Blend mode and special effects of what follows; null = normal. */
  setMaterial(material: MaterialInstance | null): void;
}
