import { Camera, director, Node } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
// Importing these modules registers their component classes, so that prefabs can find the classes by name.
import '#game/launch/features';
import '#game/launch/modes/ModeChains';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import { Game } from '#game/module/fight/Game';
import { ModeBackpackHeroController } from '#game/module/lobby/ModeBackpackHeroController';
import type { ChapterParam, ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import type { MCDragon } from '#game/module/ModeChains/game/MCDragon';
import { ModeChainsController } from '#game/module/ModeChains/ModeChainsController';
import { createGameForFights } from '../fight/fightFixtures';

/**
 * Pop-ups that fights have requested, with the latest one last. They are only recorded, so that tests don't have to
 * close them.
 */
export const requestedPopUps: { view: string; param: Record<string, unknown> }[] = [];

const FIGHT_VIEW_PATHS = ['ui/ModeChains/M33_FightScene', 'ui/ModeChains/M33_FightUIView'];

/**
 * Creates a headless game in which a new player can play chapters. `controllers` adds further features of the game. For
 * example, fights have no rewards without the `ItemController`.
 */
export async function createGameForChapters(...controllers: (new () => unknown)[]): Promise<HeadlessGame> {
  const game = await createGameForFights();
  const uiCamera = new Node('UICamera');
  uiCamera.addComponent(Camera).visibleGroups = ['UI'];
  uiCamera.position = director.screenCenter;
  director.addPersistentNode(uiCamera);
  for (const Controller of [...controllers, ModeBackpackHeroController, ModeChainsController])
    new Controller();
  Notifier.send(ListenID.Login_Finish);
  return game;
}

/** Creates a headless game for chapters that records pop-ups in `requestedPopUps` instead of opening them. */
export async function createGameWithRecordedPopUps(): Promise<HeadlessGame> {
  const game = await createGameForChapters();
  const { Open } = UIManager;
  const recordPopUp = (view: string, args = MVC.openArgs()): void => {
    requestedPopUps.push({ view: view.split('/').at(-1)!, param: { ...(args.param as object) } });
  };
  UIManager.OpenInQueue = recordPopUp;
  UIManager.Open = (view, args) =>
    FIGHT_VIEW_PATHS.includes(view) ? Open.call(UIManager, view, args) : recordPopUp(view, args);
  return game;
}

/** Opens the level in the same way as the lobby does. Waits until the fight is running and its hero is loaded. */
export async function startChapter(game: HeadlessGame, param: ChapterParam): Promise<ChapterWorld> {
  requestedPopUps.length = 0;
  Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, MVC.openArgs().setParam(param));
  await game.runFrame();
  return waitForChapterStart(game);
}

/** Waits until the hero of the current fight is loaded, and returns the fight. */
export async function waitForChapterStart(game: HeadlessGame): Promise<ChapterWorld> {
  const getWorld = () => Game.mgr as ChapterWorld | null;
  for (let frame = 0; !getWorld()?.mainRole?.mySkeleton?.skeletonData; frame++) {
    if (frame > 600) throw new Error("The chapter didn't start");
    await game.runFrame();
  }
  return getWorld()!;
}

/** Returns to the lobby. Tests call this in `afterEach`. */
export async function leaveChapter(game: HeadlessGame): Promise<void> {
  Notifier.send(ListenID.Fight_BackToMain);
  await game.runFrames(2);
}

/** Removes the hero's skills, so that he doesn't shoot at anything by himself. */
export const disarmHero = (world: ChapterWorld): void => world.mainRole!.skillMgr!.clearAll();

/** Kills a segment as if the hero had shot it. */
export function killSegment(segment: DragonBody): void {
  segment.curHp = 0;
  segment.toDead();
}

export function killDragon(dragon: MCDragon): void {
  for (const segment of [...dragon.bodyList]) killSegment(segment);
}
