import type { AssetClass, LoadCallback, Prefab } from '#engine';
import { gameAssetLoader } from '#game/adapter/LoaderAdapter';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { modeCodeLoader } from './modeCodeLoader';
import { runStartupStep } from './runStartupStep';

/** Creates the root node of all views, and connects the view framework to the asset loader. */
export function UILauncher(): void {
  UIManager.Init();
  Manager.code = modeCodeLoader;
  Manager.testPanel = { open: () => void runStartupStep('test panel', () => modeCodeLoader.load('test')) };
  MVC.ViewHandler.initAssetHandler(loadView, (asset) => gameAssetLoader.releaseAsset(asset));
}

/** Loads a view's prefab. The view's code is loaded first, because prefabs look up their components by name. */
function loadView(path: string, type: AssetClass<Prefab>, done: LoadCallback<Prefab>): void {
  const load = () => gameAssetLoader.loadRes(path, type, done);
  const code = modeCodeLoader.loadForView(path);
  if (code) code.then(load, (error) => done(error, null!));
  else load();
}
