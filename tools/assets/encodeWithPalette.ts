import sharp, { type Sharp } from 'sharp';

/**
 * Encodes the page as a PNG with 256 colours. For flat artwork, the result is sharper and smaller than with lossy
 * compression.
 */
export const encodeWithPalette = (page: Sharp): Promise<Buffer> =>
  page.clone().png({ palette: true, quality: 90, effort: 8 }).toBuffer();

/**
 * Returns how much an encoded page differs from the original. This is the root mean square error over all visible
 * pixels, on a scale of 0 to 255.
 */
export async function measureEncodingError(page: Sharp, encoded: Buffer): Promise<number> {
  const [originalPixels, encodedPixels] = await Promise.all(
    [page.clone(), sharp(encoded)].map((picture) => picture.ensureAlpha().raw().toBuffer()),
  );
  let sum = 0;
  let visiblePixels = 0;
  for (let i = 0; i < originalPixels!.length; i += 4) {
    const alpha = originalPixels![i + 3]!;
    const shownAlpha = encodedPixels![i + 3]!;
    if (alpha === 0) continue;
    visiblePixels++;
    sum += (alpha - shownAlpha) ** 2;
    for (let c = i; c < i + 3; c++)
      sum += ((originalPixels![c]! * alpha - encodedPixels![c]! * shownAlpha) / 255) ** 2;
  }
  return visiblePixels && Math.sqrt(sum / visiblePixels);
}
