/**
 * Creates a contact sheet of animations, with one animation per row and its frames side by side: `npx tsx
 * assets/bones/contactSheet.ts <skeleton name part> <out.png> [animation name part] [number of frames] [frame size]`.
 */
import { readdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import sharp from 'sharp';
import { SkeletonData, SpriteFrame } from '#engine';
import { Matrix } from '#engine/core/matrix';
import { getCompiledRig } from '#engine/ui/skeleton/CompiledRig';
import { Pose } from '#engine/ui/skeleton/Pose';
import { readPictures } from '../art/style/readPictures';
import type { Rig } from './rig';

const [wanted = '', out = 'sheet.png', wantedAnimation = '', moments = '6', size = '200'] =
  process.argv.slice(2);
const ANIMATION_FRAME_SIZE = Number(size);

const picturesByPath = await readPictures();
const imageCache = new Map<string, string>();

/** Returns the picture as an SVG `<image>` element around (0, 0). */
async function image(path: string): Promise<string> {
  const cachedText = imageCache.get(path);
  if (cachedText !== undefined) return cachedText;
  const svg = picturesByPath[path];
  if (!svg) throw new Error(`the picture ${path} doesn't exist`);
  const { data, info } = await sharp(Buffer.from(svg)).png().toBuffer({ resolveWithObject: true });
  const { width, height } = info;
  const text =
    `<image x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" ` +
    `href="data:image/png;base64,${data.toString('base64')}"/>`;
  imageCache.set(path, text);
  return text;
}

const formatMatrix = ({ a, b, c, d, tx, ty }: Matrix): string => `matrix(${[a, b, c, d, tx, ty].join(' ')})`;

/** Skeleton data that only stores the paths of its pictures, instead of loading the pictures. */
class SkeletonDataWithoutPictures extends SkeletonData {
  override findDependency(path: string): never {
    return Object.assign(new SpriteFrame(), { path }) as never;
  }
}

async function drawFrame(source: Rig, animation: string, progress: number): Promise<string> {
  const rig = getCompiledRig(getSkeletonData(source));
  const pose = new Pose(rig);
  const motion = rig.animations.get(animation)!;
  pose.reset(rig.imagesBySkin.get('')!);
  pose.applyAnimation(motion, motion.length * progress, 1);
  pose.calculateTransforms();
  let body = '';
  for (let slot = 0; slot < rig.slotNames.length; slot++) {
    const frame = pose.slotImages[slot];
    if (!frame) continue;
    const position = `${formatMatrix(pose.getBoneTransform(rig.slotBoneIndices[slot], new Matrix()))} ${formatMatrix(rig.slotTransforms[slot])}`;
    body += `<g transform="${position} scale(1 -1)" opacity="${pose.slotAlphas[slot]}">${await image(frame.path)}</g>`;
  }
  const scale = (ANIMATION_FRAME_SIZE * 0.62) / Math.max(...source.size);
  return `<g transform="scale(${scale} ${-scale})">${body}</g>`;
}

const skeletonDataCache = new Map<Rig, SkeletonDataWithoutPictures>();
function getSkeletonData(source: Rig): SkeletonDataWithoutPictures {
  const data = skeletonDataCache.get(source) ?? new SkeletonDataWithoutPictures(source as never);
  skeletonDataCache.set(source, data);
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
      const at = `translate(${(i + 0.5) * ANIMATION_FRAME_SIZE} ${(rows + (rig.hasCenteredOrigin ? 0.54 : 0.85)) * ANIMATION_FRAME_SIZE})`;
      body += `<g transform="${at}">${await drawFrame(rig, animation, i / count)}</g>`;
    }
    body += `<text x="6" y="${rows * ANIMATION_FRAME_SIZE + 16}" font-size="14">${name} ${animation}</text>`;
    rows++;
  }
}
if (rows === 0) throw new Error(`no skeleton matches "${wanted}"`);
const area = `width="${count * ANIMATION_FRAME_SIZE}" height="${rows * ANIMATION_FRAME_SIZE}"`;
const contactSheetSvg = `<svg xmlns="http://www.w3.org/2000/svg" ${area}><rect ${area} fill="#6f9f6a"/>${body}</svg>`;
await sharp(Buffer.from(contactSheetSvg), { unlimited: true }).png().toFile(out);
