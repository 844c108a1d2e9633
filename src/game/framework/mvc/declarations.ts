import { classByName } from '#engine';
import { BaseView } from './BaseView';
import { DefaultTransition } from './DefaultTransition';
import { eUILayer, eUIQueue } from './places';

type ViewClass = abstract new (...args: never[]) => BaseView;
type TransitionClass = new () => DefaultTransition;

/** What view classes declare of themselves. A view is known by its root node's name: its class's or a given one. */
class Registry<T> {
  private readonly byName = new Map<string, T>();
  private readonly byClass = new Map<unknown, T>();

  declare(value: T, name?: string) {
    return (view: ViewClass): void => {
      if (name) this.byName.set(name, value);
      else this.byClass.set(view, value);
    };
  }

  knows(name: string): boolean {
    return this.byName.has(name);
  }

  named(name: string): T | undefined {
    return this.byName.get(name) ?? this.byClass.get(classByName(name));
  }

  of(view: BaseView): T | undefined {
    return this.named(view.name.split('<', 1)[0]);
  }
}

const layers = new Registry<eUILayer>();
const queues = new Registry<eUIQueue>();
const transitions = new Registry<TransitionClass>();

/** Whether a view's root may have the name: nobody would know the layer and the animation of any other. */
export const isViewName = (name: string): boolean =>
  classByName(name)?.prototype instanceof BaseView ||
  [layers, queues, transitions].some((declared) => declared.knows(name));

/** Whether somebody said on which layer the view of this name stands: on none in particular, fights run beneath the lobby. */
export const hasLayer = (name: string): boolean => layers.named(name) !== undefined;

/** Class decorators: the layer a view stands on, its queue, and how it comes and goes. */
export const uilayer = (layer: eUILayer, name?: string) => layers.declare(layer, name);
export const uiqueue = (queue: eUIQueue, name?: string) => queues.declare(queue, name);
export const transition = (type: TransitionClass, name?: string) => transitions.declare(type, name);

export const getUILayerByView = (view: BaseView): eUILayer => layers.of(view) ?? eUILayer.Main;
export const getUIQueueByView = (view: BaseView): eUIQueue => queues.of(view) ?? eUIQueue.None;
export const getTransitionByView = (view: BaseView): TransitionClass =>
  transitions.of(view) ?? DefaultTransition;
/** No view declares its music: it sets `_viewBgm` itself. */
export const getViewBgmByView = (_view: BaseView): number => 0;
