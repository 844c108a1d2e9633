import type { Stage } from '#engine/headless/stage';
import { MODES, type Mode, viewsOf } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { CONTROLLERS } from '#game/launch/ModuleLauncher';
import { modeCode } from '#game/launch/modeCode';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { LevelHud } from '#game/module/smallModes/LevelHud';
import type { LevelWorld } from '#game/module/smallModes/LevelWorld';
import { openDoor } from '#game/module/smallModes/openDoor';
import { FCollider } from '#game/util/collider-system/FCollider';
import { playStage } from '../chains/chapterStage';

/** A stage on which the levels of a small mode can be played, with its views as players see them. */
export async function levelStage(mode: Mode): Promise<Stage> {
  const { folder } = MODES[mode]!;
  await modeCode.load(folder);
  const Controller = CONTROLLERS.find(({ name }) => folder.endsWith(name.replace('Controller', '')));
  if (Controller) return playStage(Controller);
  const stage = await playStage();
  openDoor(mode);
  return stage;
}

/** Opens the level as the hub does; its fight runs when it answers. */
export async function openLevel<W = LevelWorld>(stage: Stage, mode: Mode, id: number): Promise<W> {
  Notifier.send(ListenID.Game_Load, mode, MVC.openArgs().setParam({ id }));
  return runningLevel(stage);
}

export async function runningLevel<W = LevelWorld>(stage: Stage): Promise<W> {
  for (let frame = 0; Game.mgr?.gameState !== Game.State.START; frame++) {
    if (frame > 600) throw new Error('No level begins');
    await stage.frame();
  }
  return Game.mgr as unknown as W;
}

/** Gates and the like of the running level that lie beneath the words that say what wins. */
export function hiddenByGoal(): string[] {
  const { goal } = UIManager.getView<LevelHud>(viewsOf(Game.getCutMode()).hud)!;
  const words = goal!.worldBox();
  const { _mapNode, _topEffectNode } = Game.mgr!;
  return [_mapNode, _topEffectNode]
    .flatMap((layer) => layer.getComponentsInChildren(FCollider))
    .filter(({ node }) => node.activeInHierarchy && node.worldBox().intersects(words))
    .map(({ node }) => node.name);
}

/** Back to the lobby, as if the player had answered the result; made for `afterEach`. */
export async function leaveLevel(stage: Stage): Promise<void> {
  const { result } = viewsOf(Game.getCutMode());
  if (UIManager.isAsked(result)) UIManager.Close(result);
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(1);
}
