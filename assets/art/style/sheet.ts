/** Contact sheet for whoever draws: `npx tsx assets/art/style/sheet.ts <name part> <out.png> [scale] [background]`. */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { Resvg } from '@resvg/resvg-js';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
const [wanted = '', out = 'sheet.png', scale = '1', background = '#6f9f6a'] = process.argv.slice(2);
const WIDTH = 1400;

const pictures: Record<string, string> = {};
for (const entry of readdirSync(root, { recursive: true, withFileTypes: true })) {
  const file = join(entry.parentPath, entry.name);
  if (/\.svg\.tsx?$/.test(file)) Object.assign(pictures, (await import(pathToFileURL(file).href)).default);
  else if (file.endsWith('.svg')) pictures[relative(root, file).slice(0, -4)] = readFileSync(file, 'utf8');
}

let x = 0;
let y = 0;
let rowHeight = 0;
let body = '';
for (const [path, text] of Object.entries(pictures).filter(([path]) => new RegExp(wanted).test(path))) {
  const size = /width="([\d.]+)" height="([\d.]+)"/.exec(text);
  if (!size) throw new Error(`${path} states no size`);
  const [width, height] = [Number(size[1]) * Number(scale), Number(size[2]) * Number(scale)];
  if (x + width > WIDTH) {
    x = 0;
    y += rowHeight + 8;
    rowHeight = 0;
  }
  const png = new Resvg(text, { fitTo: { mode: 'zoom', value: Number(scale) } }).render().asPng();
  body += `<image x="${x}" y="${y}" width="${width}" height="${height}" href="data:image/png;base64,${png.toString('base64')}"/>`;
  x += width + 8;
  rowHeight = Math.max(rowHeight, height);
}
const sheet = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${y + rowHeight}"><rect width="100%" height="100%" fill="${background}"/>${body}</svg>`;
writeFileSync(out, new Resvg(sheet).render().asPng());
