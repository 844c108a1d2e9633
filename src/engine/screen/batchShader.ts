import { GlProgram, Shader } from 'pixi.js';
import { type ImageFilter, UNIFORM_VECTORS_PER_FILTER } from './imageFilters';

/**
 * `aPosition` is in clip space. `aEffects` contains the texture slot and the strengths of white flash, greyscale and
 * silhouette. The code works in WebGL 1 and 2, because PixiJS translates the keywords for WebGL 1.
 */
const vertexShaderCode = `in vec2 aPosition;
in vec2 aUV;
in vec4 aTint;
in vec4 aEffects;
out vec2 vUV;
out vec4 vTint;
out vec3 vColorEffects;
out float vTextureSlot;

void main() {
  gl_Position = vec4(aPosition, 0.0, 1.0);
  vUV = aUV;
  vTint = vec4(aTint.rgb * aTint.a, aTint.a);
  vColorEffects = aEffects.yzw;
  vTextureSlot = aEffects.x * 255.0;
}`;

/**
 * Calculates the colour of a pixel. At full strength, the silhouette effect replaces the image's colours with the tint.
 * The white flash brightens colours but keeps dark lines, so that an enemy remains recognisable even if it is hit all
 * the time.
 */
const colorEffectsShaderCode = `
  color.rgb = mix(color.rgb, vec3(color.a), vColorEffects.z);
  color *= vTint;
  float light = dot(color.rgb, vec3(0.299, 0.587, 0.114));
  color.rgb = mix(color.rgb, vec3(light), vColorEffects.y);
  vec3 pure = color.rgb / max(color.a, 0.001);
  vec3 shining = mix(pure * (2.0 - pure), vec3(1.0), 0.4);
  float isColour = smoothstep(0.3, 0.6, max(pure.r, max(pure.g, pure.b)));
  color.rgb = mix(color.rgb, shining * color.a, vColorEffects.x * isColour);`;

/** Draws the shape of a mask. `vColorEffects.z` contains the minimum opacity of the pixels that belong to the mask. */
const stencilShaderCode = `
  if (color.a < vColorEffects.z) discard;`;

function createFragmentShader(textureCount: number, main: string, filter?: ImageFilter): string {
  const textureLookups = Array.from(
    { length: textureCount },
    (_, slot) => `if (vTextureSlot < ${slot}.5) return texture(uTextures[${slot}], uv);`,
  );
  return `in highp vec2 vUV;
in vec4 vTint;
in vec3 vColorEffects;
in float vTextureSlot;
out vec4 finalColor;
uniform sampler2D uTextures[${textureCount}];

vec4 pick(highp vec2 uv) {
  ${textureLookups.join('\n  ')}
  return vec4(1.0);
}
${filter ? createFilterShaderCode(filter) : 'vec4 pictureColor() { return pick(vUV); }'}

void main() {
  vec4 color = pictureColor();${main}
  finalColor = color;
}`;
}

const createFilterShaderCode = (filter: ImageFilter): string => `
uniform vec4 uFilter[${UNIFORM_VECTORS_PER_FILTER}];
vec4 look(vec2 at) { return pick(uFilter[0].xy + clamp(at, 0.0, 1.0) * uFilter[0].zw); }
vec4 applyFilter(vec2 at) {${filter.shaderFunctionBody}
}
vec4 pictureColor() { return applyFilter((vUV - uFilter[0].xy) / uFilter[0].zw); }`;

/** The shader of an image filter. Its values are sent to the GPU whenever it is used. */
export class FilterShader extends Shader {
  filterUniformValues = new Float32Array(4 * UNIFORM_VECTORS_PER_FILTER);
}

function createProgram(name: string, textureCount: number, main: string, filter?: ImageFilter): GlProgram {
  const fragment = createFragmentShader(textureCount, main, filter);
  return GlProgram.from({ name, vertex: vertexShaderCode, fragment });
}

export function createFilterShader(textureCount: number, filter: ImageFilter): FilterShader {
  const name = `filter ${filter.materialPropertyNames[0]}`;
  const glProgram = createProgram(name, textureCount, colorEffectsShaderCode, filter);
  return new FilterShader({ glProgram, resources: {} });
}

/** Creates the shaders that draw quads and masks. `textureCount` is the number of textures that a draw call can use. */
export function createBatchShaders(textureCount: number): { paint: Shader; stencil: Shader } {
  const shader = (name: string, main: string) =>
    new Shader({ glProgram: createProgram(name, textureCount, main), resources: {} });
  return { paint: shader('paint', colorEffectsShaderCode), stencil: shader('stencil', stencilShaderCode) };
}
