import { Asset } from './Asset';

/** A decoded image. Only the host knows its actual type. */
export interface TextureSource {
  readonly width: number;
  readonly height: number;
}

/** An image that can be uploaded to the GPU, such as an atlas page. */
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
