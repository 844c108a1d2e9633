import { Asset } from './Asset';

/** What the host made of a picture. */
export interface TextureSource {
  readonly width: number;
  readonly height: number;
}

/** A picture as the GPU takes it: an atlas page, or a picture of its own. */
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
