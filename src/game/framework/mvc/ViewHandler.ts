import type { Asset, AssetClass, Loaded, Prefab } from '#engine';
import type { BaseView } from './BaseView';

type LoadAsset = (path: string, type: AssetClass<Prefab>, done: Loaded<Prefab>) => void;
type UnloadAsset = (asset: Asset) => void;
type ViewEvent = (view: BaseView) => void;

/** Where the asset loader and the UI manager are plugged into the view framework. */
export class ViewHandler {
  static loadAssetHandler: LoadAsset | null = null;
  static unloadAssetHandler: UnloadAsset | null = null;
  static onOpenEvent: ViewEvent | null = null;
  static onCloseEvent: ViewEvent | null = null;

  static initAssetHandler(load: LoadAsset, unload: UnloadAsset): void {
    ViewHandler.loadAssetHandler = load;
    ViewHandler.unloadAssetHandler = unload;
  }

  static initUIEvent(open: ViewEvent, close: ViewEvent): void {
    ViewHandler.onOpenEvent = open;
    ViewHandler.onCloseEvent = close;
  }
}
