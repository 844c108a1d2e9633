import { type GlTexture, GlTextureSystem, ImageSource, type TextureSource } from 'pixi.js';
import { log } from '../core/log';
import { type MiniImage, mini } from './api';
import { bring } from './files';

/** PixiJS's name of our way to upload. */
const AGAIN = 'again';
const SECONDS_TO_RETRY = 3;

/** From where each picture comes: once the GPU has it, nobody else keeps its pixels. */
const origins = new WeakMap<TextureSource, string>();

export async function readPicture(src: string): Promise<TextureSource> {
  await bring(src);
  const resource = (await readImage(src)) as unknown as HTMLImageElement;
  const picture = new ImageSource({
    resource,
    alphaMode: 'premultiply-alpha-on-upload',
    autoGenerateMipmaps: true,
  });
  origins.set(picture, src);
  return picture;
}

/** To be called when the GPU has the picture. */
export function dropPixels(picture: TextureSource): void {
  picture.resource = null;
  picture.uploadMethodId = AGAIN;
}

/** Draws pictures anew that were read a second time. */
export function watchPictures(refresh: () => void): void {
  /** The GPU forgot a picture, since it wasn't seen for long or since all was lost: it is empty until it is read again. */
  const upload = (picture: TextureSource, texture: GlTexture, gl: WebGLRenderingContext) => {
    const { internalFormat, format, type } = texture;
    gl.texImage2D(gl.TEXTURE_2D, 0, internalFormat, 1, 1, 0, format, type, null);
    readAgain(picture).then(refresh);
  };
  Object.assign(GlTextureSystem.uploadExtensions, { [AGAIN]: { id: AGAIN, upload } });
}

async function readAgain(picture: TextureSource): Promise<void> {
  const src = origins.get(picture)!;
  try {
    picture.resource = await readImage(src);
  } catch (error) {
    log.warn('A picture is missing', error);
    await new Promise((done) => setTimeout(done, SECONDS_TO_RETRY * 1000));
    return picture.destroyed ? undefined : readAgain(picture);
  }
  if (picture.destroyed) return;
  picture.uploadMethodId = 'image';
  picture.update();
  dropPixels(picture);
}

function readImage(src: string): Promise<MiniImage> {
  return new Promise((done, failed) => {
    const image = mini.createImage();
    image.onload = () => done(image);
    image.onerror = () => failed(new Error(`${src} is no picture`));
    image.src = src;
  });
}
