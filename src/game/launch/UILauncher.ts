import type { AssetClass, Loaded, Prefab } from '#engine';
import { loaderAdapter } from '#game/adapter/LoaderAdapter';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { attempt } from './attempt';
import { modeCode } from './modeCode';

/** Builds the root of all views and tells the view framework how to load them. */
export function UILauncher(): void {
  UIManager.Init();
  Manager.code = modeCode;
  Manager.testPanel = { open: () => void attempt('test panel', () => modeCode.load('test')) };
  MVC.ViewHandler.initAssetHandler(loadView, (asset) => loaderAdapter.releaseAsset(asset));
}

/** A prefab finds its components by name, so their code comes first. */
function loadView(path: string, type: AssetClass<Prefab>, done: Loaded<Prefab>): void {
  const load = () => loaderAdapter.loadRes(path, type, done);
  const code = modeCode.loadFor(path);
  if (code) code.then(load, (error) => done(error, null!));
  else load();
}
