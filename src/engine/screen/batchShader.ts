import { GlProgram, Shader } from 'pixi.js';
import { SHADE_VECTORS, type Shade } from './shades';

/**
 * Positions arrive in clip space; `aEffects` = texture slot, white flash, grey, shape (0..255 each). Written for WebGL 1
 * and 2: PixiJS gives the older one its own words.
 */
const vertex = `in vec2 aPosition;
in vec2 aUV;
in vec4 aTint;
in vec4 aEffects;
out vec2 vUV;
out vec4 vTint;
out vec3 vEffects;
out float vSlot;

void main() {
  gl_Position = vec4(aPosition, 0.0, 1.0);
  vUV = aUV;
  vTint = vec4(aTint.rgb * aTint.a, aTint.a);
  vEffects = aEffects.yzw;
  vSlot = aEffects.x * 255.0;
}`;

/**
 * With a full shape value only the picture's outline counts and the tint gives the whole colour. A flash makes colours
 * shine and leaves dark lines as they are: what is hit all the time stays a picture.
 */
const paint = `
  color.rgb = mix(color.rgb, vec3(color.a), vEffects.z);
  color *= vTint;
  float light = dot(color.rgb, vec3(0.299, 0.587, 0.114));
  color.rgb = mix(color.rgb, vec3(light), vEffects.y);
  vec3 pure = color.rgb / max(color.a, 0.001);
  vec3 shining = mix(pure * (2.0 - pure), vec3(1.0), 0.4);
  float isColour = smoothstep(0.3, 0.6, max(pure.r, max(pure.g, pure.b)));
  color.rgb = mix(color.rgb, shining * color.a, vEffects.x * isColour);`;

/** Here the shape value is the least opacity that still belongs to the stencil. */
const stencil = `
  if (color.a < vEffects.z) discard;`;

function fragment(textures: number, main: string, shade?: Shade): string {
  const picks = Array.from(
    { length: textures },
    (_, slot) => `if (vSlot < ${slot}.5) return texture(uTextures[${slot}], uv);`,
  );
  return `in highp vec2 vUV;
in vec4 vTint;
in vec3 vEffects;
in float vSlot;
out vec4 finalColor;
uniform sampler2D uTextures[${textures}];

vec4 pick(vec2 uv) {
  ${picks.join('\n  ')}
  return vec4(1.0);
}
${shade ? shadeCode(shade) : 'vec4 seen() { return pick(vUV); }'}

void main() {
  vec4 color = seen();${main}
  finalColor = color;
}`;
}

const shadeCode = (shade: Shade): string => `
uniform vec4 uShade[${SHADE_VECTORS}];
vec4 look(vec2 at) { return pick(uShade[0].xy + clamp(at, 0.0, 1.0) * uShade[0].zw); }
vec4 shade(vec2 at) {${shade.glsl}
}
vec4 seen() { return shade((vUV - uShade[0].xy) / uShade[0].zw); }`;

/** A program with numbers of its own, which are sent whenever it is bound. */
export class ShadeShader extends Shader {
  values = new Float32Array(4 * SHADE_VECTORS);
}

export function shadeShader(textures: number, shade: Shade): ShadeShader {
  const name = `shade ${shade.values[0]}`;
  return new ShadeShader({
    glProgram: GlProgram.from({ name, vertex, fragment: fragment(textures, paint, shade) }),
    resources: {},
  });
}

/** The programs of the batch for a device that takes this many textures in one draw call. */
export function batchShaders(textures: number): { paint: Shader; stencil: Shader } {
  const shader = (name: string, main: string) =>
    new Shader({
      glProgram: GlProgram.from({ name, vertex, fragment: fragment(textures, main) }),
      resources: {},
    });
  return { paint: shader('paint', paint), stencil: shader('stencil', stencil) };
}
