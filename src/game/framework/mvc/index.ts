export { BaseController } from './BaseController';
export { BaseModel } from './BaseModel';
export { BaseView } from './BaseView';
export { ControllerContainer } from './ControllerContainer';
export { DefaultTransition } from './DefaultTransition';
export { eLoadState, eUILayer, eUIQueue } from './layers';
export { MController } from './MController';
export { OpenArgs, openArgs, type ViewParam, type Views } from './OpenArgs';
export { ViewHandler } from './ViewHandler';
export {
  getTransitionByView,
  getUILayerByView,
  getUIQueueByView,
  getViewBgmByView,
  isLayerDeclaredForView,
  isViewName,
  transition,
  uilayer,
  uiqueue,
} from './viewDecorators';
