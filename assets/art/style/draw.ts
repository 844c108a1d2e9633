import { type Hue, hues, INK_COLOR } from './palette';
import { curvedLine, ellipse, type Points, translatePath } from './path';

/** Default width of outlines in design pixels. */
export const DEFAULT_PEN_WIDTH = 4;

/**
 * Width of outlines at the current scale. `place` adapts it, so that outlines have the same width in drawings of any
 * scale.
 */
let penWidth = DEFAULT_PEN_WIDTH;

export interface PictureOptions {
  /** Insets for nine-slice scaling. A single number applies to all sides. */
  border?: { left: number; right: number; top: number; bottom: number } | number;
  /** Whether the picture is left out of the texture atlases. Set this for large pictures. */
  excludeFromAtlas?: boolean;
  /** Texture pixels per design pixel. Set it if the default resolution is too low, or makes the download too large. */
  scale?: number;
}

/** Returns the SVG markup of a picture of `width` × `height` design pixels. */
export function createPicture(
  width: number,
  height: number,
  body: string,
  options: PictureOptions = {},
): string {
  const b = options.border;
  const insets = typeof b === 'number' ? [b, b, b, b] : b && [b.left, b.right, b.top, b.bottom];
  const extra =
    (insets ? ` data-border="${insets.join(' ')}"` : '') +
    (options.excludeFromAtlas ? ' data-pack="alone"' : '') +
    (options.scale ? ` data-scale="${options.scale}"` : '');
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ` +
    `viewBox="0 0 ${width} ${height}"${extra}>${body}</svg>`
  );
}

/** Draws `art` at (x, y), scaled and rotated by `angle` degrees. The outlines keep their usual width. */
export function place(
  x: number,
  y: number,
  scale: number,
  art: () => string,
  angle = 0,
  isFlipped = false,
): string {
  const previousPenWidth = penWidth;
  penWidth = previousPenWidth / scale;
  const body = art();
  penWidth = previousPenWidth;
  const rotation = angle ? ` rotate(${angle})` : '';
  return `<g transform="translate(${x} ${y})${rotation} scale(${isFlipped ? -scale : scale} ${scale})">${body}</g>`;
}

/** Draws `art` with outlines of a different width, for tiny symbols or distant scenery. */
export function withPenWidth(width: number, art: () => string): string {
  const previousPenWidth = penWidth;
  penWidth = (width * previousPenWidth) / DEFAULT_PEN_WIDTH;
  const body = art();
  penWidth = previousPenWidth;
  return body;
}

export interface ShapeOptions {
  /** Width of the shade along the lower right edge. 0 = no shade. */
  shadeWidth?: number;
  /** Width of the highlight along the upper left edge. 0 = no highlight. */
  highlightWidth?: number;
  line?: boolean;
  /** Details inside the shape, such as spots, belts or cracks. They are drawn below its outline. */
  innerDrawing?: string;
}

/**
 * Draws a shape in the style of the game: a flat colour with a shade at the lower right, a highlight at the upper left,
 * and a dark outline.
 */
export function drawShadedShape(d: string, hue: Hue, options: ShapeOptions = {}): string {
  const { shadeWidth = 6, highlightWidth = 3, line = true, innerDrawing = '' } = options;
  let body = fillPath(d, hue.base);
  if (shadeWidth) body += fillOutside(translatePath(d, -shadeWidth * 0.7, -shadeWidth), hue.dark);
  if (highlightWidth) body += fillOutside(translatePath(d, highlightWidth * 0.8, highlightWidth), hue.light);
  return clip(d, body + innerDrawing) + (line ? strokePath(d) : '');
}

/** Fills everything except the shape `d`. */
function fillOutside(d: string, color: string): string {
  return `<path d="M-999 -999L3000 -999L3000 3000L-999 3000Z${d}" fill="${color}" fill-rule="evenodd"/>`;
}

export function fillPath(d: string, color: string, opacity = 1): string {
  return `<path d="${d}" fill="${color}"${opacity < 1 ? ` fill-opacity="${opacity}"` : ''}/>`;
}

export function strokePath(d: string, color = INK_COLOR, width = penWidth): string {
  return (
    `<path d="${d}" fill="none" stroke="${color}" stroke-width="${Math.round(width * 100) / 100}" ` +
    `stroke-linejoin="round" stroke-linecap="round"/>`
  );
}

/** Draws an open, smooth line through the points. */
export function line(points: Points, color = INK_COLOR, width = penWidth): string {
  return strokePath(curvedLine(points), color, width);
}

/** Draws a thick line with a dark outline, for handles, strings and arms. */
export function drawThickLine(points: Points, hue: Hue, width: number): string {
  const d = curvedLine(points);
  return (
    strokePath(d, INK_COLOR, width + penWidth * 2) +
    strokePath(d, hue.dark, width) +
    strokePath(translatePath(d, -width * 0.1, -width * 0.12), hue.base, width * 0.72)
  );
}

export function clip(d: string, body: string): string {
  const id = `c${hashText(d)}`;
  return `<clipPath id="${id}"><path d="${d}"/></clipPath><g clip-path="url(#${id})">${body}</g>`;
}

/** Returns an id that only depends on the content, so that a new picture never changes the markup of another one. */
function hashText(text: string): string {
  let h = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) h = Math.imul(h ^ text.charCodeAt(i), 0x01000193);
  return (h >>> 0).toString(36);
}

/** Fills `d` with a linear gradient from (x1, y1) to (x2, y2). Each stop is [offset from 0 to 1, colour, opacity]. */
export function fillWithGradient(
  d: string,
  [x1, y1, x2, y2]: readonly [number, number, number, number],
  stops: readonly (readonly [number, string, number?])[],
): string {
  const id = `g${hashText(d + x1 + y1 + x2 + y2 + stops.join())}`;
  return (
    `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}">` +
    `${formatGradientStops(stops)}</linearGradient><path d="${d}" fill="url(#${id})"/>`
  );
}

/** Draws a soft, round glow. Each stop is [offset from 0 to 1, colour, opacity]. */
export function drawGlow(
  cx: number,
  cy: number,
  r: number,
  stops: readonly (readonly [number, string, number?])[],
): string {
  const id = `r${hashText(`${cx} ${cy} ${r} ${stops.join()}`)}`;
  return (
    `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${cx}" cy="${cy}" r="${r}">` +
    `${formatGradientStops(stops)}</radialGradient><path d="${ellipse(cx, cy, r)}" fill="url(#${id})"/>`
  );
}

function formatGradientStops(stops: readonly (readonly [number, string, number?])[]): string {
  return stops
    .map(
      ([at, color, opacity = 1]) => `<stop offset="${at}" stop-color="${color}" stop-opacity="${opacity}"/>`,
    )
    .join('');
}

/** Draws the small white highlight that all shiny objects have. */
export function drawHighlight(
  x: number,
  y: number,
  rx: number,
  ry: number,
  angle = -35,
  opacity = 0.85,
): string {
  return `<g transform="translate(${x} ${y}) rotate(${angle})">${fillPath(ellipse(0, 0, rx, ry), hues.white.light, opacity)}</g>`;
}

export function rotate(angle: number, x: number, y: number, body: string): string {
  return `<g transform="rotate(${angle} ${x} ${y})">${body}</g>`;
}

/**
 * Creates a collection for the pictures of a folder. Its `draw` function adds a picture whose origin is in the middle.
 */
export function createPictureSet(folder: string) {
  const pictures: Record<string, string> = {};
  const draw = (
    name: string,
    width: number,
    height: number,
    art: () => string,
    options?: PictureOptions,
  ): void => {
    pictures[`${folder}/${name}`] = createPicture(
      width,
      height,
      place(width / 2, height / 2, 1, art),
      options,
    );
  };
  return { pictures, draw };
}
