import { type Hue, hues, INK } from './palette';
import { curve, ellipse, type Points, shift } from './path';

/** Width of every outline in design pixels. */
export const PEN = 4;

/** Outline width inside the current `place`, so that scaled parts keep lines of one width. */
let pen = PEN;

export interface PictureOptions {
  /** Nine-slice insets. */
  border?: { left: number; right: number; top: number; bottom: number } | number;
  /** Large pictures stay out of the atlases. */
  alone?: boolean;
  /** Texture pixels a design pixel, where the usual sharpness would cost too much to download. */
  scale?: number;
}

/** A whole picture of `width` × `height` design pixels. */
export function picture(width: number, height: number, body: string, options: PictureOptions = {}): string {
  const b = options.border;
  const insets = typeof b === 'number' ? [b, b, b, b] : b && [b.left, b.right, b.top, b.bottom];
  const extra =
    (insets ? ` data-border="${insets.join(' ')}"` : '') +
    (options.alone ? ' data-pack="alone"' : '') +
    (options.scale ? ` data-scale="${options.scale}"` : '');
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ` +
    `viewBox="0 0 ${width} ${height}"${extra}>${body}</svg>`
  );
}

/** Draws `art` at (x, y), scaled and turned, with outlines as wide as everywhere. */
export function place(
  x: number,
  y: number,
  scale: number,
  art: () => string,
  angle = 0,
  flip = false,
): string {
  const before = pen;
  pen = before / scale;
  const body = art();
  pen = before;
  const turn = angle ? ` rotate(${angle})` : '';
  return `<g transform="translate(${x} ${y})${turn} scale(${flip ? -scale : scale} ${scale})">${body}</g>`;
}

/** Everything `art` draws has outlines of another width: tiny signs, or scenery far away. */
export function withPen(width: number, art: () => string): string {
  const before = pen;
  pen = (width * before) / PEN;
  const body = art();
  pen = before;
  return body;
}

export interface ToonOptions {
  /** How far the shade reaches in from the lower right; 0 = flat. */
  shade?: number;
  /** Width of the light rim along the upper left. */
  rim?: number;
  line?: boolean;
  /** Drawn inside the shape, under its outline: spots, belts, cracks. */
  inside?: string;
}

/** The house style: a flat shape with a shade from the lower right, a light rim and a dark outline. */
export function toon(d: string, hue: Hue, options: ToonOptions = {}): string {
  const { shade = 6, rim = 3, line = true, inside = '' } = options;
  let body = fill(d, hue.base);
  if (shade) body += hole(shift(d, -shade * 0.7, -shade), hue.dark);
  if (rim) body += hole(shift(d, rim * 0.8, rim), hue.light);
  return clip(d, body + inside) + (line ? outline(d) : '');
}

/** Everything except the shape `d`. */
function hole(d: string, colour: string): string {
  return `<path d="M-999 -999L3000 -999L3000 3000L-999 3000Z${d}" fill="${colour}" fill-rule="evenodd"/>`;
}

export function fill(d: string, colour: string, opacity = 1): string {
  return `<path d="${d}" fill="${colour}"${opacity < 1 ? ` fill-opacity="${opacity}"` : ''}/>`;
}

export function outline(d: string, colour = INK, width = pen): string {
  return (
    `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${Math.round(width * 100) / 100}" ` +
    `stroke-linejoin="round" stroke-linecap="round"/>`
  );
}

/** An open line through the points. */
export function line(points: Points, colour = INK, width = pen): string {
  return outline(curve(points), colour, width);
}

/** A stroke with an outline of its own: handles, strings, arms. */
export function tube(points: Points, hue: Hue, width: number): string {
  const d = curve(points);
  return (
    outline(d, INK, width + pen * 2) +
    outline(d, hue.dark, width) +
    outline(shift(d, -width * 0.1, -width * 0.12), hue.base, width * 0.72)
  );
}

export function clip(d: string, body: string): string {
  const id = `c${hash(d)}`;
  return `<clipPath id="${id}"><path d="${d}"/></clipPath><g clip-path="url(#${id})">${body}</g>`;
}

/** A name that depends on the content only: a new picture never changes the text of another. */
function hash(text: string): string {
  let h = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) h = Math.imul(h ^ text.charCodeAt(i), 0x01000193);
  return (h >>> 0).toString(36);
}

/** Straight colour run from (x1, y1) to (x2, y2); stops are [place 0..1, colour, opacity]. */
export function gradient(
  d: string,
  [x1, y1, x2, y2]: readonly [number, number, number, number],
  stops: readonly (readonly [number, string, number?])[],
): string {
  const id = `g${hash(d + x1 + y1 + x2 + y2 + stops.join())}`;
  return (
    `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}">` +
    `${stopTags(stops)}</linearGradient><path d="${d}" fill="url(#${id})"/>`
  );
}

/** A soft round light. */
export function glow(
  cx: number,
  cy: number,
  r: number,
  stops: readonly (readonly [number, string, number?])[],
): string {
  const id = `r${hash(`${cx} ${cy} ${r} ${stops.join()}`)}`;
  return (
    `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${cx}" cy="${cy}" r="${r}">` +
    `${stopTags(stops)}</radialGradient><path d="${ellipse(cx, cy, r)}" fill="url(#${id})"/>`
  );
}

function stopTags(stops: readonly (readonly [number, string, number?])[]): string {
  return stops
    .map(
      ([at, colour, opacity = 1]) =>
        `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
    )
    .join('');
}

/** Small white glint; the sign of everything shiny. */
export function shine(x: number, y: number, rx: number, ry: number, angle = -35, opacity = 0.85): string {
  return `<g transform="translate(${x} ${y}) rotate(${angle})">${fill(ellipse(0, 0, rx, ry), hues.white.light, opacity)}</g>`;
}

export function turned(angle: number, x: number, y: number, body: string): string {
  return `<g transform="rotate(${angle} ${x} ${y})">${body}</g>`;
}

/** Collects the pictures of a folder, each drawn around its middle. */
export function album(folder: string) {
  const pictures: Record<string, string> = {};
  const draw = (
    name: string,
    width: number,
    height: number,
    art: () => string,
    options?: PictureOptions,
  ): void => {
    pictures[`${folder}/${name}`] = picture(width, height, place(width / 2, height / 2, 1, art), options);
  };
  return { pictures, draw };
}
