import sharp, { type Sharp } from 'sharp';
import { encodeWithPalette, measureEncodingError } from './encodeWithPalette';

interface EncodedPage {
  extension: string;
  content: Uint8Array;
}

export interface AtlasFormat {
  name: string;
  /**
   * Encodes an atlas page. `isForTitleScreen` is true for pages that have to load before the player sees anything. If
   * `isAlone` is true, the page contains one large picture instead of many small pictures.
   */
  encode(page: Sharp, about: { isForTitleScreen: boolean; isAlone: boolean }): Promise<EncodedPage>;
}

/** Maximum difference between a page and its version with 256 colours. Above this value, soft glows look grainy. */
const MAX_COLOR_DIFFERENCE = 6;

/** The format for browsers, which uses WebP because its files are the smallest. */
export const browserAtlasFormat: AtlasFormat = {
  name: 'web',
  async encode(page, { isForTitleScreen, isAlone }) {
    const extension = 'webp';
    if (!(await isOpaque(page))) {
      const picture = await encodeWithPalette(page);
      if ((await measureEncodingError(page, picture)) < MAX_COLOR_DIFFERENCE) {
        return { extension, content: await sharp(picture).webp({ lossless: true }).toBuffer() };
      }
    }
    const content = page.webp({
      effort: 5,
      quality: isForTitleScreen ? 76 : 85,
      // Prevent visible blocks in backgrounds with wide gradients.
      smartSubsample: true,
      preset: isAlone ? 'photo' : 'default',
    });
    return { extension, content: await content.toBuffer() };
  },
};

/** The format for mini-app platforms such as WeChat, which only support JPEG and PNG. */
export const miniAppAtlasFormat: AtlasFormat = {
  name: 'mini-app',
  encode: async (page) =>
    (await isOpaque(page))
      ? { extension: 'jpg', content: await page.jpeg({ quality: 84, mozjpeg: true }).toBuffer() }
      : { extension: 'png', content: await encodeWithPalette(page) },
};

const isOpaque = async (page: Sharp): Promise<boolean> => (await page.clone().stats()).isOpaque;
