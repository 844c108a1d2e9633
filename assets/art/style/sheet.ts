/** Contact sheet for whoever draws: `npx tsx assets/art/style/sheet.ts <name part> <out.png> [scale] [background]`. */
import sharp from 'sharp';
import { readPictures } from './readPictures';

const [wanted = '', out = 'sheet.png', scale = '1', background = '#6f9f6a'] = process.argv.slice(2);
const WIDTH = 1400;
const GAP = 8;

const tiles: { input: Buffer; left: number; top: number }[] = [];
let x = 0;
let y = 0;
let rowHeight = 0;
for (const [path, text] of Object.entries(await readPictures()).filter(([path]) =>
  new RegExp(wanted).test(path),
)) {
  const picture = sharp(Buffer.from(text), { density: 72 * Number(scale) });
  const { width, height } = await picture.metadata();
  if (width > WIDTH) throw new Error(`${path} is wider than the sheet: give a smaller scale`);
  if (x + width > WIDTH) {
    x = 0;
    y += rowHeight + GAP;
    rowHeight = 0;
  }
  tiles.push({ input: await picture.png().toBuffer(), left: x, top: y });
  x += width + GAP;
  rowHeight = Math.max(rowHeight, height);
}
await sharp({ create: { width: WIDTH, height: y + rowHeight, channels: 3, background } })
  .composite(tiles)
  .png()
  .toFile(out);
