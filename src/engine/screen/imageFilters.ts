import type { MaterialInstance } from '../core/material';
import { Vec2 } from '../core/vec2';

const MAX_LIGHTS = 16;
/**
 * Number of vectors in the shader's `uFilter`. They contain the image's area in its texture, the time, and the values
 * of the material.
 */
export const UNIFORM_VECTORS_PER_FILTER = 3 + MAX_LIGHTS;
const FIRST_MATERIAL_VALUE_INDEX = 2 * 4;

/** A shader effect that distorts, blurs or lights an image. */
export interface ImageFilter {
  /**
   * Body of `vec4 applyFilter(vec2 at)`, which returns the colour of a pixel. `at` ranges from (0, 0) to (1, 1) within
   * the image, and `look(at)` reads the original colour there.
   */
  readonly shaderFunctionBody: string;
  /** Names of the material's values, in the order in which they are stored in `uFilter`, starting at `uFilter[2]`. */
  readonly materialPropertyNames: readonly string[];
  /** True if the effect changes over time, even if its values stay the same. */
  readonly isAnimated?: boolean;
}

/** The image filters. Each key is the name of a material value, and a material that has this value uses the filter. */
const FILTERS_BY_MATERIAL_PROPERTY: Record<string, ImageFilter> = {
  /** Blurs the image. A lower resolution makes it more blurred. */
  resolution: {
    materialPropertyNames: ['resolution'],
    shaderFunctionBody: `
      vec4 sum = 2.0 * look(at);
      for (int i = 0; i < 18; i++) {
        float ring = float(i / 6 + 1);
        float turn = float(i) * 1.0472 + ring;
        sum += look(at + vec2(cos(turn), sin(turn)) * ring * 1.6 / uFilter[2].xy);
      }
      return sum / 20.0;`,
  },
  /** Hides the part of the image above a moving wave. */
  amplitude: {
    materialPropertyNames: ['amplitude', 'angularVelocity', 'frequency', 'offset', 'toLeft'],
    isAnimated: true,
    shaderFunctionBody: `
      vec4 wave = uFilter[2];
      float direction = uFilter[3].x > 0.5 ? 1.0 : -1.0;
      float crest = wave.w + wave.x * sin(wave.z * at.x + direction * wave.y * uFilter[1].x);
      return at.y < crest ? vec4(0.0) : look(at);`,
  },
  /** Distorts the image with ripples, as in hot air or water. */
  time: {
    materialPropertyNames: ['time'],
    shaderFunctionBody: `
      float time = uFilter[2].x;
      return look(at + 0.012 * vec2(sin(24.0 * at.y + time), cos(24.0 * at.x + time)));`,
  },
  /** Makes the image transparent around each light, for example to light up parts of a dark scene. */
  lights: {
    materialPropertyNames: ['widthAndHeight', 'lights'],
    shaderFunctionBody: `
      float dark = 1.0;
      for (int i = 0; i < ${MAX_LIGHTS}; i++) {
        vec4 light = uFilter[3 + i];
        vec2 gap = (at - 0.5 + vec2(light.z, 0.5 * light.w)) * uFilter[2].xy;
        if (light.x > 0.0) dark *= smoothstep(60.0 * light.x, 160.0 * light.x, length(gap));
      }
      return look(at) * dark;`,
  },
  /** Scrolls an image that repeats at its edges. */
  dir: { materialPropertyNames: ['dir'], shaderFunctionBody: 'return look(fract(at + uFilter[2].xy));' },
};

export function findFilter(material: MaterialInstance): ImageFilter | null {
  for (const name in FILTERS_BY_MATERIAL_PROPERTY)
    if (material.propertyValues.has(name)) return FILTERS_BY_MATERIAL_PROPERTY[name];
  return null;
}

/** Copies the material's values to `out` in the order that the shader expects. An array always starts at a new vec4. */
export function writeFilterValues(filter: ImageFilter, material: MaterialInstance, out: Float32Array): void {
  out.fill(0);
  let at = FIRST_MATERIAL_VALUE_INDEX;
  for (const name of filter.materialPropertyNames) {
    const value = material.propertyValues.get(name);
    if (value instanceof Vec2) {
      out[at++] = value.x;
      out[at++] = value.y;
    } else if (value instanceof Float32Array) {
      out.set(value.subarray(0, 4 * MAX_LIGHTS), Math.ceil(at / 4) * 4);
    } else {
      out[at++] = Number(value ?? 0);
    }
  }
}
