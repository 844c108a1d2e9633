import { findClass } from '#engine';
import { BaseView } from './BaseView';
import { DefaultTransition } from './DefaultTransition';
import { eUILayer, eUIQueue } from './layers';

type ViewClass = abstract new (...args: never[]) => BaseView;
type TransitionClass = new () => DefaultTransition;

/**
 * Stores what view classes declare with their decorators. A view is identified by the name of its root node, which is
 * either the name of its class or one that was passed to the decorator.
 */
class ViewRegistry<T> {
  private readonly valuesByName = new Map<string, T>();
  private readonly valuesByClass = new Map<unknown, T>();

  createDecorator(value: T, name?: string) {
    return (view: ViewClass): void => {
      if (name) this.valuesByName.set(name, value);
      else this.valuesByClass.set(view, value);
    };
  }

  hasName(name: string): boolean {
    return this.valuesByName.has(name);
  }

  getByNodeName(name: string): T | undefined {
    return this.valuesByName.get(name) ?? this.valuesByClass.get(findClass(name));
  }

  of(view: BaseView): T | undefined {
    return this.getByNodeName(view.name.split('<', 1)[0]);
  }
}

const declaredLayers = new ViewRegistry<eUILayer>();
const declaredQueues = new ViewRegistry<eUIQueue>();
const declaredTransitions = new ViewRegistry<TransitionClass>();

/** Whether this is a valid name for the root node of a view. The view's layer and transition are looked up by it. */
export const isViewName = (name: string): boolean =>
  findClass(name)?.prototype instanceof BaseView ||
  [declaredLayers, declaredQueues, declaredTransitions].some((declared) => declared.hasName(name));

/**
 * Whether a layer was declared for the view with this name. On the default layer, a fight would be hidden by the lobby.
 */
export const hasDeclaredLayer = (name: string): boolean => declaredLayers.getByNodeName(name) !== undefined;

/** Class decorators for the layer, the queue and the transition of a view. */
export const uilayer = (layer: eUILayer, name?: string) => declaredLayers.createDecorator(layer, name);
export const uiqueue = (queue: eUIQueue, name?: string) => declaredQueues.createDecorator(queue, name);
export const transition = (type: TransitionClass, name?: string) =>
  declaredTransitions.createDecorator(type, name);

export const getUILayerByView = (view: BaseView): eUILayer => declaredLayers.of(view) ?? eUILayer.Main;
export const getUIQueueByView = (view: BaseView): eUIQueue => declaredQueues.of(view) ?? eUIQueue.None;
export const getTransitionByView = (view: BaseView): TransitionClass =>
  declaredTransitions.of(view) ?? DefaultTransition;
/** Always 0, because views don't declare their music but set `_viewBgm`. */
export const getViewBgmByView = (_view: BaseView): number => 0;
