import { Camera, director, Node } from '#engine';
import type { HeadlessGame, HeadlessGameOptions } from '#engine/headless/HeadlessGame';
import { Notifier } from '#game/framework/notify/Notifier';
import { ModuleLauncher } from '#game/launch/features';
import '#game/launch/modes/ModeChains';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { showPostponedPopups } from '#game/module/lobby/startupPopups';
import { StorageID } from '#game/StorageID';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { GuideStep } from '#game/vo/GuideStep';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { UserVo } from '#game/vo/UserVo';
import { closeViews } from '../kit/closeViews';
import { createGameWithAllClasses } from '../kit/createGameWithAllClasses';

const NODE_GROUPS_VISIBLE_IN_FIGHT = [
  'default',
  'Game',
  'Role',
  'Monsetr',
  'Bullet',
  'Goods',
  'Neutrality',
  'Wall',
];

export const progress = ModeBackpackHeroModel.instance;

/** Creates a `HeadlessGame` with the whole game, but doesn't start the game. `simulateLogin` simulates the start. */
export async function createGameWithLobby(options?: HeadlessGameOptions): Promise<HeadlessGame> {
  const game = await createGameWithAllClasses('zh', options);
  const cameraContainer = new Node('GameCameraBox');
  for (const [name, groups] of Object.entries({
    GameCamera: NODE_GROUPS_VISIBLE_IN_FIGHT,
    UICamera: ['UI'],
  })) {
    cameraContainer.addChild(new Node(name)).addComponent(Camera).visibleGroups = groups;
  }
  cameraContainer.position = director.screenCenter;
  director.addPersistentNode(cameraContainer);
  ModuleLauncher();
  SdkAlertAdapter.setAdapter(AlertManager);
  return game;
}

/**
 * Simulates starting the game, which loads everything from storage. If storage is empty, the first day of a new player
 * begins.
 */
export function simulateLogin(): void {
  const { vo, storage } = Manager;
  // After a restart, the game only knows what was saved.
  Object.assign(vo.userVo, new UserVo());
  const record = storage.getObject(StorageID.UserData);
  if (record) vo.userVo.updatetUserVo(record);
  vo.knapsackVo = new KnapsackVo.Mgr(true, StorageID.VIruRiza);
  Notifier.send(ListenID.Login_Finish);
}

/**
 * Opens the lobby for a new player who has finished the tutorial. Closes all views and deletes all progress of the
 * previous test. Tests call this in `beforeEach`.
 */
export async function openLobbyAsNewPlayer(game: HeadlessGame): Promise<void> {
  if (Game.getCutMode() !== Game.Mode.NONE) Notifier.send(ListenID.Fight_BackToMain);
  // Pop-ups that were postponed because of a fight would otherwise open in the new lobby.
  showPostponedPopups();
  await closeViews(game);
  Manager.storage.clear();
  simulateLogin();
  Manager.vo.userVo.guideIndex = GuideStep.End;
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await game.runUntilIdle();
  await game.runSeconds(1);
}

/** Returns the amount of an item in the main bag. */
export const getItemCount = (item: number): number => Manager.vo.knapsackVo.has(item);
