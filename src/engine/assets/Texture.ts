import { Asset } from './Asset';

/** A decoded image. Its actual type depends on the platform. */
export interface TextureSource {
  readonly width: number;
  readonly height: number;
}

/** An image that can be uploaded to the GPU, such as a texture atlas. */
export class Texture extends Asset {
  source: unknown;
  width: number;
  height: number;

  constructor(source?: TextureSource) {
    super();
    this.source = source;
    this.width = source?.width ?? 0;
    this.height = source?.height ?? 0;
  }
}
