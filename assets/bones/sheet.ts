/**
 * Moments of skeletons side by side, one animation a row:
 * `npx tsx assets/bones/sheet.ts <skeleton name part> <out.png> [animation name part] [moments] [their size]`.
 */
import { readdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import sharp from 'sharp';
import { SkeletonData, SpriteFrame } from '#engine';
import { Affine } from '#engine/core/affine';
import { Pose } from '#engine/ui/skeleton/Pose';
import { rigOf } from '#engine/ui/skeleton/Rig';
import { readPictures } from '../art/style/readPictures';
import type { Rig } from './rig';

const [wanted = '', out = 'sheet.png', wantedAnimation = '', moments = '6', size = '200'] =
  process.argv.slice(2);
const CELL = Number(size);

const pictures = await readPictures();
const drawn = new Map<string, string>();

/** The picture as an `<image>` around (0, 0). */
async function image(path: string): Promise<string> {
  const ready = drawn.get(path);
  if (ready !== undefined) return ready;
  const svg = pictures[path];
  if (!svg) throw new Error(`there is no picture ${path}`);
  const { data, info } = await sharp(Buffer.from(svg)).png().toBuffer({ resolveWithObject: true });
  const { width, height } = info;
  const text =
    `<image x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" ` +
    `href="data:image/png;base64,${data.toString('base64')}"/>`;
  drawn.set(path, text);
  return text;
}

const matrix = ({ a, b, c, d, tx, ty }: Affine): string => `matrix(${[a, b, c, d, tx, ty].join(' ')})`;

/** A skeleton whose pictures are known by path only. */
class SheetData extends SkeletonData {
  override used(path: string): never {
    return Object.assign(new SpriteFrame(), { path }) as never;
  }
}

async function moment(source: Rig, animation: string, part: number): Promise<string> {
  const rig = rigOf(dataOf(source));
  const pose = new Pose(rig);
  const motion = rig.motions.get(animation)!;
  pose.rest(rig.skins.get('')!);
  pose.add(motion, motion.length * part, 1);
  pose.settle();
  let body = '';
  for (let slot = 0; slot < rig.slotNames.length; slot++) {
    const frame = pose.pictures[slot];
    if (!frame) continue;
    const place = `${matrix(pose.bone(rig.slotBones[slot], new Affine()))} ${matrix(rig.slotPlaces[slot])}`;
    body += `<g transform="${place} scale(1 -1)" opacity="${pose.alphas[slot]}">${await image(frame.path)}</g>`;
  }
  const scale = (CELL * 0.62) / Math.max(...source.size);
  return `<g transform="scale(${scale} ${-scale})">${body}</g>`;
}

const known = new Map<Rig, SheetData>();
function dataOf(source: Rig): SheetData {
  const data = known.get(source) ?? new SheetData(source as never);
  known.set(source, data);
  return data;
}

const folder = dirname(fileURLToPath(import.meta.url));
const rigs: Record<string, Rig> = {};
for (const name of readdirSync(folder).filter((file) => file.endsWith('.bones.ts'))) {
  Object.assign(rigs, (await import(pathToFileURL(join(folder, name)).href)).default);
}

const count = Number(moments);
let rows = 0;
let body = '';
for (const [name, rig] of Object.entries(rigs).filter(([name]) => new RegExp(wanted).test(name))) {
  for (const animation of Object.keys(rig.animations).filter((name) => name.includes(wantedAnimation))) {
    for (let i = 0; i < count; i++) {
      const at = `translate(${(i + 0.5) * CELL} ${(rows + (rig.centred ? 0.54 : 0.85)) * CELL})`;
      body += `<g transform="${at}">${await moment(rig, animation, i / count)}</g>`;
    }
    body += `<text x="6" y="${rows * CELL + 16}" font-size="14">${name} ${animation}</text>`;
    rows++;
  }
}
if (rows === 0) throw new Error(`no skeleton fits "${wanted}"`);
const area = `width="${count * CELL}" height="${rows * CELL}"`;
const sheet = `<svg xmlns="http://www.w3.org/2000/svg" ${area}><rect ${area} fill="#6f9f6a"/>${body}</svg>`;
await sharp(Buffer.from(sheet), { unlimited: true }).png().toFile(out);
