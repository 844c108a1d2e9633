/**
 * Saves all pictures whose path contains `name part` side by side in one image, with their names, so that artists can
 * find and check them: `npx tsx assets/art/style/contactSheet.ts <name part> <out.png> [scale] [background]`.
 */
import { basename } from 'node:path/posix';
import sharp from 'sharp';
import { readPictures } from './readPictures';

const [wanted = '', out = 'sheet.png', scale = '1', background = '#6f9f6a'] = process.argv.slice(2);
const SHEET_WIDTH = 1400;
const PICTURE_GAP = 8;
const NAME_HEIGHT = 14;
const LETTER_WIDTH = 7;

const placedPictures: { input: Buffer; left: number; top: number }[] = [];
let x = 0;
let y = 0;
let rowHeight = 0;
for (const [path, text] of Object.entries(await readPictures()).filter(([path]) =>
  new RegExp(wanted).test(path),
)) {
  const picture = sharp(Buffer.from(text), { density: 72 * Number(scale) });
  const { width, height } = await picture.metadata();
  if (width > SHEET_WIDTH) throw new Error(`${path} is wider than the sheet. Use a smaller scale.`);
  const name = basename(path);
  const columnWidth = Math.max(width, LETTER_WIDTH * name.length);
  if (x + columnWidth > SHEET_WIDTH) {
    x = 0;
    y += rowHeight + PICTURE_GAP;
    rowHeight = 0;
  }
  placedPictures.push({ input: await picture.png().toBuffer(), left: x, top: y });
  const caption = `<svg width="${columnWidth}" height="${NAME_HEIGHT}"><text y="11" font-size="11">${name}</text></svg>`;
  placedPictures.push({ input: Buffer.from(caption), left: x, top: y + height });
  x += columnWidth + PICTURE_GAP;
  rowHeight = Math.max(rowHeight, height + NAME_HEIGHT);
}
await sharp({ create: { width: SHEET_WIDTH, height: y + rowHeight, channels: 3, background } })
  .composite(placedPictures)
  .png()
  .toFile(out);
