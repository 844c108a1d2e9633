import sharp, { type Sharp } from 'sharp';
import { fewColours, grain } from './fewColours';

export interface PageFile {
  extension: string;
  content: Uint8Array;
}

export interface PageFormat {
  name: string;
  /** `isFirst`: the player waits for it before anything shows. `isAlone`: a large picture, not many small ones. */
  encode(page: Sharp, about: { isFirst: boolean; isAlone: boolean }): Promise<PageFile>;
}

/** Above it, soft lights look sandy. */
const MOST_GRAIN = 6;

/** For browsers: the smallest files. */
export const webPages: PageFormat = {
  name: 'web',
  async encode(page, { isFirst, isAlone }) {
    const extension = 'webp';
    if (!(await isOpaque(page))) {
      const picture = await fewColours(page);
      if ((await grain(page, picture)) < MOST_GRAIN) {
        return { extension, content: await sharp(picture).webp({ lossless: true }).toBuffer() };
      }
    }
    const content = page.webp({
      effort: 5,
      quality: isFirst ? 76 : 85,
      // Smooths the wide gradients of backgrounds, which would show blocks.
      smartSubsample: true,
      preset: isAlone ? 'photo' : 'default',
    });
    return { extension, content: await content.toBuffer() };
  },
};

/** For mini-game hosts, which take the old kinds only. */
export const hostPages: PageFormat = {
  name: 'host',
  encode: async (page) =>
    (await isOpaque(page))
      ? { extension: 'jpg', content: await page.jpeg({ quality: 84, mozjpeg: true }).toBuffer() }
      : { extension: 'png', content: await fewColours(page) },
};

const isOpaque = async (page: Sharp): Promise<boolean> => (await page.clone().stats()).isOpaque;
