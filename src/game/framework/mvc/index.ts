export { BaseController } from './BaseController';
export { BaseModel } from './BaseModel';
export { BaseView } from './BaseView';
export { ControllerContainer } from './ControllerContainer';
export { DefaultTransition } from './DefaultTransition';
export {
  getTransitionByView,
  getUILayerByView,
  getUIQueueByView,
  getViewBgmByView,
  hasLayer,
  isViewName,
  transition,
  uilayer,
  uiqueue,
} from './declarations';
export { MController } from './MController';
export { OpenArgs, openArgs, type ParamOf, type Views } from './OpenArgs';
export { eLoadState, eUILayer, eUIQueue } from './places';
export { ViewHandler } from './ViewHandler';
