import { loaderAdapter } from '#game/adapter/LoaderAdapter';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';

/** Builds the root of all views and tells the view framework how to load them. */
export function UILauncher(): void {
  UIManager.Init();
  MVC.ViewHandler.initAssetHandler(loaderAdapter.loadRes, (asset) => loaderAdapter.releaseAsset(asset));
}
