export { Affine } from './affine';
export { Color } from './color';
export { Rect } from './rect';
export { Size } from './size';
export { type Point, Vec2 } from './vec2';
export { Mat4, Vec3 } from './vec3';
