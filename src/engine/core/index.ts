import './extensions';

export { Camera } from './camera';
export { Color } from './color';
export { type AnyFields, Component, type ComponentClass } from './component';
export { director, type Updatable } from './director';
export type { Easing } from './easings';
export { EventHandler } from './eventHandler';
export { type EventCallback, EventEmitter, system } from './events';
export { nodeGroups } from './groups';
export { instantiate } from './instantiate';
export { log, runSafely } from './log';
export { MaterialInstance } from './material';
export { Matrix } from './matrix';
export { nativeBridge } from './nativeBridge';
export { isValid, Node } from './node';
export type { Painter } from './painter';
export {
  ENGINE_STORAGE_KEY_PREFIX,
  type HttpRequest,
  type HttpResponse,
  isMissingFileError,
  MissingFileError,
  type Platform,
  platform,
  type SocketConnection,
  type SocketEvents,
  type TextStyle,
} from './platform';
export { Rect } from './rect';
export {
  type ComponentOptions,
  component,
  type FieldType,
  field,
  findClass,
  getClassName,
  getPrefabFields,
  registerClass,
} from './registry';
export { RenderComponent } from './renderComponent';
export { ReusableNodePool } from './reusableNodePool';
export { RepeatCount } from './scheduler';
export { Size } from './size';
export { storage } from './storage';
export { TouchBlocker } from './touchBlocker';
export { GameTouchEvent } from './touchEvent';
export { touchInput } from './touchInput';
export { type ShakeOptions, Tween, type TweenFields, type TweenOptions, tween } from './tween';
export { type Point, Vec2 } from './vec2';
export { Mat4, Vec3 } from './vec3';
