import './copies';
import { Mat4, Rect, Vec2, Vec3 } from '#engine';

export { CCTool } from './CCTool';
export * from './classCache';
export * as GameUtil from './functions';
export { Mat4 as MyMat4, Rect as MyRect, Vec2 as MyVec2, Vec3 as MyVec3 };
