import { type Asset, Component, component } from '#engine';
import { HeadlessGame, type HeadlessGameOptions } from '#engine/headless/HeadlessGame';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';
import { UILauncher } from '#game/launch/UILauncher';
import { UIManager } from '#game/manager/UIManager';

/** Updates the game's timers and views in each frame, as the launcher does. */
@component('FrameUpdater', { order: -1 })
class FrameUpdater extends Component {
  override update(dt: number): void {
    Time.update(dt);
    UIManager.update(dt);
  }
}

/** Creates a `HeadlessGame` in which views can be opened by path. */
export function createGameWithViews(
  resources: 'built' | Record<string, Asset>,
  options: HeadlessGameOptions = {},
): HeadlessGame {
  const game = HeadlessGame.create({ resources, ...options });
  UILauncher();
  UIManager.layerRoots(MVC.eUILayer.Scene).addComponent(FrameUpdater);
  return game;
}
