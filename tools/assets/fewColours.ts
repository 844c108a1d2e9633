import sharp, { type Sharp } from 'sharp';

/** The page in 256 colours of its own: flat art stays sharper so than in a lossy format, and smaller. */
export const fewColours = (page: Sharp): Promise<Buffer> =>
  page.clone().png({ palette: true, quality: 90, effort: 8 }).toBuffer();

/** How far an encoded page is from the drawn one, of 255, on average where anything is seen. */
export async function grain(page: Sharp, encoded: Buffer): Promise<number> {
  const [drawn, shown] = await Promise.all(
    [page.clone(), sharp(encoded)].map((picture) => picture.ensureAlpha().raw().toBuffer()),
  );
  let sum = 0;
  let seen = 0;
  for (let i = 0; i < drawn!.length; i += 4) {
    const alpha = drawn![i + 3]!;
    const shownAlpha = shown![i + 3]!;
    if (alpha === 0) continue;
    seen++;
    sum += (alpha - shownAlpha) ** 2;
    for (let c = i; c < i + 3; c++) sum += ((drawn![c]! * alpha - shown![c]! * shownAlpha) / 255) ** 2;
  }
  return seen && Math.sqrt(sum / seen);
}
