import { findClass } from '#engine';
import { BaseView } from './BaseView';
import { DefaultTransition } from './DefaultTransition';
import { eUILayer, eUIQueue } from './layers';

type ViewClass = abstract new (...args: never[]) => BaseView;
type TransitionClass = new () => DefaultTransition;

/**
 * Stores the values that view classes declare with a decorator. A view is identified by the name of its root node,
 * which is either the name of its class or the name that was passed to the decorator.
 */
class ViewMetadataRegistry<T> {
  private readonly valuesByViewName = new Map<string, T>();
  private readonly valuesByViewClass = new Map<unknown, T>();

  createDecorator(value: T, name?: string) {
    return (view: ViewClass): void => {
      if (name) this.valuesByViewName.set(name, value);
      else this.valuesByViewClass.set(view, value);
    };
  }

  hasView(name: string): boolean {
    return this.valuesByViewName.has(name);
  }

  getByViewName(name: string): T | undefined {
    return this.valuesByViewName.get(name) ?? this.valuesByViewClass.get(findClass(name));
  }

  of(view: BaseView): T | undefined {
    return this.getByViewName(view.name.split('<', 1)[0]);
  }
}

const layerByView = new ViewMetadataRegistry<eUILayer>();
const queueByView = new ViewMetadataRegistry<eUIQueue>();
const transitionByView = new ViewMetadataRegistry<TransitionClass>();

/** Whether a node with this name is the root of a view. The view's layer and transition are looked up by the name. */
export const isViewName = (name: string): boolean =>
  findClass(name)?.prototype instanceof BaseView ||
  [layerByView, queueByView, transitionByView].some((declared) => declared.hasView(name));

/**
 * Whether a layer was declared for the view with this name. Fights need one, because the lobby would hide them on the
 * default layer.
 */
export const isLayerDeclaredForView = (name: string): boolean =>
  layerByView.getByViewName(name) !== undefined;

/** Class decorator that sets the layer of a view. */
export const uilayer = (layer: eUILayer, name?: string) => layerByView.createDecorator(layer, name);
export const uiqueue = (queue: eUIQueue, name?: string) => queueByView.createDecorator(queue, name);
export const transition = (type: TransitionClass, name?: string) =>
  transitionByView.createDecorator(type, name);

export const getUILayerByView = (view: BaseView): eUILayer => layerByView.of(view) ?? eUILayer.Main;
export const getUIQueueByView = (view: BaseView): eUIQueue => queueByView.of(view) ?? eUIQueue.None;
export const getTransitionByView = (view: BaseView): TransitionClass =>
  transitionByView.of(view) ?? DefaultTransition;
/** Always returns 0, because views set `_viewBgm` instead of declaring their music. */
export const getViewBgmByView = (_view: BaseView): number => 0;
