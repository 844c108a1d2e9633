import type { MaterialInstance } from '../core/material';
import { Vec2 } from '../core/vec2';

/** Most lights that one picture shows. */
const LIGHTS = 16;
/** `uShade`: the picture's place in its texture, the clock, and what the material says. */
export const SHADE_VECTORS = 3 + LIGHTS;
const FIRST = 2 * 4;

/** A way to bend, blur or light a picture. */
export interface Shade {
  /** Body of `vec4 shade(vec2 at)`; `at` runs from (0, 0) to (1, 1) over the picture, and `look(at)` reads it. */
  readonly glsl: string;
  /** Names of the material's values, in the order in which they stand from `uShade[2]` on. */
  readonly values: readonly string[];
  /** It changes by itself. */
  readonly isMoving?: boolean;
}

/** By the value with which a material asks for it. */
const SHADES: Record<string, Shade> = {
  /** A blur whose pixels count parts of this resolution. */
  resolution: {
    values: ['resolution'],
    glsl: `
      vec4 sum = 2.0 * look(at);
      for (int i = 0; i < 18; i++) {
        float ring = float(i / 6 + 1);
        float turn = float(i) * 1.0472 + ring;
        sum += look(at + vec2(cos(turn), sin(turn)) * ring * 1.6 / uShade[2].xy);
      }
      return sum / 20.0;`,
  },
  /** Only what lies below a wave shows. */
  amplitude: {
    values: ['amplitude', 'angularVelocity', 'frequency', 'offset', 'toLeft'],
    isMoving: true,
    glsl: `
      vec4 wave = uShade[2];
      float way = uShade[3].x > 0.5 ? 1.0 : -1.0;
      float crest = wave.w + wave.x * sin(wave.z * at.x + way * wave.y * uShade[1].x);
      return at.y < crest ? vec4(0.0) : look(at);`,
  },
  /** Ripples as of heat or water. */
  time: {
    values: ['time'],
    glsl: `
      float time = uShade[2].x;
      return look(at + 0.012 * vec2(sin(24.0 * at.y + time), cos(24.0 * at.x + time)));`,
  },
  /** A dark picture with holes of light. */
  lights: {
    values: ['widthAndHeight', 'lights'],
    glsl: `
      float dark = 1.0;
      for (int i = 0; i < ${LIGHTS}; i++) {
        vec4 light = uShade[3 + i];
        vec2 gap = (at - 0.5 + vec2(light.z, 0.5 * light.w)) * uShade[2].xy;
        if (light.x > 0.0) dark *= smoothstep(60.0 * light.x, 160.0 * light.x, length(gap));
      }
      return look(at) * dark;`,
  },
  /** The picture wanders inside its frame. */
  dir: { values: ['dir'], glsl: 'return look(fract(at + uShade[2].xy));' },
};

export function shadeOf(material: MaterialInstance): Shade | null {
  for (const name in SHADES) if (material.values.has(name)) return SHADES[name];
  return null;
}

/** Writes what the material says; a list begins a vector of its own. */
export function writeShade(shade: Shade, material: MaterialInstance, out: Float32Array): void {
  out.fill(0);
  let at = FIRST;
  for (const name of shade.values) {
    const value = material.values.get(name);
    if (value instanceof Vec2) {
      out[at++] = value.x;
      out[at++] = value.y;
    } else if (value instanceof Float32Array) {
      out.set(value.subarray(0, 4 * LIGHTS), Math.ceil(at / 4) * 4);
    } else {
      out[at++] = Number(value ?? 0);
    }
  }
}
