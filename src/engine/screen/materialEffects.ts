import type { BLEND_MODES } from 'pixi.js';
import { Color } from '../core/color';
import type { MaterialInstance } from '../core/material';
import { findFilter, type ImageFilter } from './imageFilters';

/**
 * The effects of a material that need their own draw calls. White flash and greyscale aren't included, because they are
 * stored in each vertex.
 */
export interface MaterialEffects {
  blendMode: BLEND_MODES;
  filter: ImageFilter | null;
  /** `width` is in world units, and `tint` has no alpha. */
  outline: { width: number; tint: number } | null;
}

const SUPPORTED_BLEND_MODES = new Set<string>(['add', 'multiply', 'screen'] satisfies BLEND_MODES[]);
/** Factor that converts the outline width of a material to world units. */
const OUTLINE_WIDTH_TO_WORLD_UNITS = 1000;
const MAX_OUTLINE_WIDTH = 8;
const DEFAULT_OUTLINE_COLOR = new Color(255, 196, 48);

/** Returns the effects of a material, or null if it has none that the screen supports. */
export function getMaterialEffects(material: MaterialInstance): MaterialEffects | null {
  const name = material.material?.name ?? '';
  const blendMode = SUPPORTED_BLEND_MODES.has(name) ? (name as BLEND_MODES) : 'normal';
  const filter = findFilter(material);
  const width = Number(material.getProperty('outlineWidth') ?? material.getProperty('radius') ?? 0);
  const outline = width > 0 ? createOutline(width, material.getProperty('imgColor')) : null;
  return blendMode === 'normal' && !outline && !filter ? null : { blendMode, filter, outline };
}

function createOutline(width: number, color: unknown): MaterialEffects['outline'] {
  const { r, g, b } = color instanceof Color ? color : DEFAULT_OUTLINE_COLOR;
  return {
    width: Math.min(width * OUTLINE_WIDTH_TO_WORLD_UNITS, MAX_OUTLINE_WIDTH),
    tint: (b << 16) | (g << 8) | r,
  };
}
