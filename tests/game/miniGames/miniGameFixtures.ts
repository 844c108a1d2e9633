import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { GAME_MODES, getModeViewPaths, type Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { CONTROLLER_CLASSES } from '#game/launch/ModuleLauncher';
import { modeCodeLoader } from '#game/launch/modeCodeLoader';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { LevelHud } from '#game/module/miniGames/LevelHud';
import type { LevelResult } from '#game/module/miniGames/LevelResult';
import type { LevelWorld } from '#game/module/miniGames/LevelWorld';
import { registerLevelController } from '#game/module/miniGames/registerLevelController';
import { FCollider } from '#game/util/collider-system/FCollider';
import { createGameForChapters } from '../chains/chapterFixtures';

/**
 * Creates a headless game in which the levels of a mini-game can be played, with the same views as in the real game.
 */
export async function createGameForMiniGame(mode: Mode): Promise<HeadlessGame> {
  const { folder } = GAME_MODES[mode]!;
  await modeCodeLoader.load(folder);
  const Controller = CONTROLLER_CLASSES.find(({ name }) => folder.endsWith(name.replace('Controller', '')));
  if (Controller) return createGameForChapters(Controller);
  const game = await createGameForChapters();
  registerLevelController(mode);
  return game;
}

/** Opens a level in the same way as the mini-game menu does, and waits until its fight is running. */
export async function openLevel<W = LevelWorld>(game: HeadlessGame, mode: Mode, id: number): Promise<W> {
  Notifier.send(ListenID.Game_Load, mode, MVC.openArgs().setParam({ id }));
  return waitForLevelStart(game);
}

export async function waitForLevelStart<W = LevelWorld>(game: HeadlessGame): Promise<W> {
  for (let frame = 0; Game.mgr?.gameState !== Game.State.START; frame++) {
    if (frame > 600) throw new Error("The level didn't start");
    await game.runFrame();
  }
  return Game.mgr as unknown as W;
}

/** Returns the result view of the current mode, or null if it isn't open. */
export const getResultView = (): LevelResult | null =>
  UIManager.getView<LevelResult>(getModeViewPaths(Game.getCutMode()).result);

/** Waits until the level has ended, and returns its result view. */
export async function waitForResultView(game: HeadlessGame): Promise<LevelResult> {
  for (let tick = 0; !getResultView(); tick++) {
    if (tick > 200) throw new Error("The level doesn't end");
    await game.runSeconds(0.1);
  }
  return getResultView()!;
}

/** Returns the names of gates and other colliders that are covered by the text with the level's goal. */
export function findNodesCoveredByGoalText(): string[] {
  const { goal } = UIManager.getView<LevelHud>(getModeViewPaths(Game.getCutMode()).hud)!;
  const goalBounds = goal!.getWorldBounds();
  const { _mapNode, _topEffectNode } = Game.mgr!;
  return [_mapNode, _topEffectNode]
    .flatMap((layer) => layer.getComponentsInChildren(FCollider))
    .filter(({ node }) => node.activeInHierarchy && node.getWorldBounds().intersects(goalBounds))
    .map(({ node }) => node.name);
}

/** Closes the result view and returns to the lobby. Tests call this in `afterEach`. */
export async function leaveLevel(game: HeadlessGame): Promise<void> {
  const { result } = getModeViewPaths(Game.getCutMode());
  if (UIManager.isOpenOrLoading(result)) UIManager.Close(result);
  Notifier.send(ListenID.Fight_BackToMain);
  await game.runSeconds(1);
}
