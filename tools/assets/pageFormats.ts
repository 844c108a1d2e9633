import type { Sharp } from 'sharp';

export interface PageFile {
  extension: string;
  content: Uint8Array;
}

export interface PageFormat {
  name: string;
  /** `isFirst`: the player waits for it before anything shows. `isAlone`: a large picture, not many small ones. */
  encode(page: Sharp, about: { isFirst: boolean; isAlone: boolean }): Promise<PageFile>;
}

/** For browsers: the smallest files. */
export const webPages: PageFormat = {
  name: 'web',
  encode: async (page, { isFirst, isAlone }) => ({
    extension: 'webp',
    content: await page
      .webp({
        effort: 5,
        quality: isFirst ? 76 : 85,
        // Smooths the wide gradients of backgrounds, which would show blocks.
        smartSubsample: true,
        preset: isAlone ? 'photo' : 'default',
      })
      .toBuffer(),
  }),
};

/** For mini-game hosts, which take the old kinds only. */
export const hostPages: PageFormat = {
  name: 'host',
  async encode(page) {
    const { isOpaque } = await page.clone().stats();
    return isOpaque
      ? { extension: 'jpg', content: await page.jpeg({ quality: 84, mozjpeg: true }).toBuffer() }
      : { extension: 'png', content: await page.png({ palette: true, quality: 90, effort: 8 }).toBuffer() };
  },
};
