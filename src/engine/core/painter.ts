import type { Texture } from '../assets/Texture';
import type { Affine } from './affine';
import type { MaterialInstance } from './material';
import type { Quad } from './quad';

/** What components draw with. It copies what it is given before it returns. */
export interface Painter {
  /**
   * Textured rectangle under `matrix`, from `quad()`. Tint = 0xAABBGGRR, not premultiplied; effects = 0x00GGWW00,
   * grey and white flash.
   */
  rect(texture: Texture, matrix: Affine, quad: Quad, tint: number, effects: number): void;
  /** Free triangles: xyuv quadruples and indexes; without a texture in plain colour. */
  triangles(
    texture: Texture | null,
    matrix: Affine,
    xyuv: Float32Array,
    vertexCount: number,
    indexes: ArrayLike<number>,
    indexCount: number,
    tint: number,
    effects: number,
  ): void;
  /** Everything until `popMask` is clipped to what the callback draws, or to the rest when inverted. */
  pushMask(inverted: boolean, draw: (painter: Painter) => void, alphaThreshold?: number): void;
  popMask(): void;
  /** Blend mode and special effects of what follows; null = normal. */
  setMaterial(material: MaterialInstance | null): void;
}
