import { type GlTexture, GlTextureSystem, ImageSource, type TextureSource } from 'pixi.js';
import { log } from '../core/log';
import { type MiniAppImage, miniAppApi } from './api';
import { loadPackageContaining } from './files';

/** The name under which our own upload method is registered in PixiJS. */
const IMAGE_UPLOAD_METHOD_NAME = 'again';
const RETRY_DELAY_SECONDS = 3;

/**
 * The file path of each image. If the GPU loses an image, its file has to be loaded again, because no copy is kept in
 * main memory.
 */
const imagePathsBySource = new WeakMap<TextureSource, string>();

export async function loadTextureSource(src: string): Promise<TextureSource> {
  await loadPackageContaining(src);
  const resource = (await loadImage(src)) as unknown as HTMLImageElement;
  const source = new ImageSource({
    resource,
    alphaMode: 'premultiply-alpha-on-upload',
    autoGenerateMipmaps: true,
  });
  imagePathsBySource.set(source, src);
  return source;
}

/** Frees the pixels of an image in main memory. This must be called after the image has been uploaded to the GPU. */
export function releasePixels(source: TextureSource): void {
  source.resource = null;
  source.uploadMethodId = IMAGE_UPLOAD_METHOD_NAME;
}

/** Reloads images that are no longer on the GPU, and calls `refresh` after each of them. */
export function enableImageReloading(refresh: () => void): void {
  /**
   * PixiJS calls this for an image that is no longer on the GPU. Either the image wasn't visible for a long time, or
   * the GPU context was lost. The image stays empty until its file has been loaded again.
   */
  const upload = (source: TextureSource, texture: GlTexture, gl: WebGLRenderingContext) => {
    const { internalFormat, format, type } = texture;
    gl.texImage2D(gl.TEXTURE_2D, 0, internalFormat, 1, 1, 0, format, type, null);
    reloadImage(source).then(refresh);
  };
  Object.assign(GlTextureSystem.uploadExtensions, {
    [IMAGE_UPLOAD_METHOD_NAME]: { id: IMAGE_UPLOAD_METHOD_NAME, upload },
  });
}

async function reloadImage(source: TextureSource): Promise<void> {
  const src = imagePathsBySource.get(source)!;
  try {
    source.resource = await loadImage(src);
  } catch (error) {
    log.warn('An image could not be reloaded', error);
    await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_SECONDS * 1000));
    return source.destroyed ? undefined : reloadImage(source);
  }
  if (source.destroyed) return;
  source.uploadMethodId = 'image';
  source.update();
  releasePixels(source);
}

function loadImage(src: string): Promise<MiniAppImage> {
  return new Promise((resolve, reject) => {
    const image = miniAppApi.createImage();
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error(`${src} is not a valid image`));
    image.src = src;
  });
}
