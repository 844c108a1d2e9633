import type { BLEND_MODES } from 'pixi.js';
import { Color } from '../core/color';
import type { MaterialInstance } from '../core/material';
import { type Shade, shadeOf } from './shades';

/** What the screen does for a material beyond white flash and grey. */
export interface MaterialEffects {
  blend: BLEND_MODES;
  shade: Shade | null;
  /** Width in world units, tint without opacity. */
  outline: { width: number; tint: number } | null;
}

const BLENDS = new Set<string>(['add', 'multiply', 'screen'] satisfies BLEND_MODES[]);
/** Widths are given as parts of a picture about this large. */
const PICTURE_SIZE = 1000;
const WIDEST = 8;
const ELITE = new Color(255, 196, 48);

/** Null when the material has nothing that this screen can show. */
export function effectsOf(material: MaterialInstance): MaterialEffects | null {
  const name = material.material?.name ?? '';
  const blend = BLENDS.has(name) ? (name as BLEND_MODES) : 'normal';
  const shade = shadeOf(material);
  const width = Number(material.getProperty('outlineWidth') ?? material.getProperty('radius') ?? 0);
  const outline = width > 0 ? outlineOf(width, material.getProperty('imgColor')) : null;
  return blend === 'normal' && !outline && !shade ? null : { blend, shade, outline };
}

function outlineOf(width: number, color: unknown): MaterialEffects['outline'] {
  const { r, g, b } = color instanceof Color ? color : ELITE;
  return { width: Math.min(width * PICTURE_SIZE, WIDEST), tint: (b << 16) | (g << 8) | r };
}
