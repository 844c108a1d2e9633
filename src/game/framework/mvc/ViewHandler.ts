import type { Asset, AssetClass, LoadCallback, Prefab } from '#engine';
import type { BaseView } from './BaseView';

type LoadAsset = (path: string, type: AssetClass<Prefab>, done: LoadCallback<Prefab>) => void;
type UnloadAsset = (asset: Asset) => void;
type ViewCallback = (view: BaseView) => void;

/** Callbacks that connect the view framework to the asset loader and the UI manager. */
export class ViewHandler {
  static loadAssetHandler: LoadAsset | null = null;
  static unloadAssetHandler: UnloadAsset | null = null;
  static onOpenEvent: ViewCallback | null = null;
  static onCloseEvent: ViewCallback | null = null;

  static initAssetHandler(load: LoadAsset, unload: UnloadAsset): void {
    ViewHandler.loadAssetHandler = load;
    ViewHandler.unloadAssetHandler = unload;
  }

  static initUIEvent(open: ViewCallback, close: ViewCallback): void {
    ViewHandler.onOpenEvent = open;
    ViewHandler.onCloseEvent = close;
  }
}
