import './extensions';

export { BlockInput } from './blockInput';
export { Camera } from './camera';
export { type AnyFields, Component, type ComponentClass } from './component';
export { director, type PerFrame } from './director';
export type { Easing } from './easings';
export { EventHandler } from './eventHandler';
export { EventHub, type Handler, system } from './events';
export { groups } from './groups';
export { type Host, type HttpRequest, host, type TextStyle } from './host';
export { instantiate } from './instantiate';
export { log } from './log';
export { MaterialInstance } from './material';
export * from './math';
export { native } from './native';
export { isValid, Node } from './node';
export type { Painter } from './painter';
export {
  type ComponentOptions,
  classByName,
  classNameOf,
  component,
  type FieldType,
  field,
  registerClass,
} from './registry';
export { RenderComponent } from './renderComponent';
export { find } from './scene';
export { Scheduler } from './scheduler';
export { storage } from './storage';
export { TouchEvent } from './touchEvent';
export { touches } from './touches';
export { type ShakeOptions, Tween, type TweenFields, type TweenOptions, tween } from './tween';
