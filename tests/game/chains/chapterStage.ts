import { Camera, director, Node } from '#engine';
import type { Stage } from '#engine/headless/stage';
// Prefabs find their components by name.
import '#game/launch/features';
import '#game/launch/modes/ModeChains';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import { Game } from '#game/module/fight/Game';
import { ModeBackpackHeroController } from '#game/module/ModeBackpackHero/ModeBackpackHeroController';
import type { ChainsWorld, ChapterParam } from '#game/module/ModeChains/game/ChainsWorld';
import type { MCDragon } from '#game/module/ModeChains/game/MCDragon';
import { ModeChainsController } from '#game/module/ModeChains/ModeChainsController';
import { fightStage } from '../fight/fightStage';

/** Pop-ups that fights have asked for, latest last: they are noted, so that no choice has to be made. */
export const asked: { view: string; param: Record<string, unknown> }[] = [];

const FIGHT = ['ui/ModeChains/M33_FightScene', 'ui/ModeChains/M33_FightUIView'];

/** A stage on which chapters can be played by a player who has just come; other features come by their controllers. */
export async function playStage(...controllers: (new () => unknown)[]): Promise<Stage> {
  const stage = await fightStage();
  const eye = new Node('UICamera');
  eye.addComponent(Camera).cullGroups = ['UI'];
  eye.position = director.center;
  director.addPersistRootNode(eye);
  for (const Controller of [...controllers, ModeBackpackHeroController, ModeChainsController])
    new Controller();
  Notifier.send(ListenID.Login_Finish);
  return stage;
}

/** The same, but pop-ups are only noted. */
export async function chapterStage(): Promise<Stage> {
  const stage = await playStage();
  const { Open } = UIManager;
  const note = (view: string, args = MVC.openArgs()): void => {
    asked.push({ view: view.split('/').at(-1)!, param: { ...(args.param as object) } });
  };
  UIManager.OpenInQueue = note;
  UIManager.Open = (view, args) =>
    FIGHT.includes(view) ? Open.call(UIManager, view, args) : note(view, args);
  return stage;
}

/** Opens the level as the lobby does; the fight runs and its hero stands when it answers. */
export async function openChapter(stage: Stage, param: ChapterParam): Promise<ChainsWorld> {
  asked.length = 0;
  Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, MVC.openArgs().setParam(param));
  await stage.frame();
  return runningChapter(stage);
}

/** The fight that runs or is about to, when its hero stands. */
export async function runningChapter(stage: Stage): Promise<ChainsWorld> {
  const world = () => Game.mgr as ChainsWorld | null;
  for (let frame = 0; !world()?.mainRole?.mySkeleton?.skeletonData; frame++) {
    if (frame > 600) throw new Error('No chapter begins');
    await stage.frame();
  }
  return world()!;
}

/** Leaves the fight for the lobby; made for `afterEach`. */
export async function leaveChapter(stage: Stage): Promise<void> {
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.frames(2);
}

/** Nobody shoots: the test says what happens. */
export const disarm = (world: ChainsWorld): void => world.mainRole!.skillMgr!.clearAll();

/** As if the hero had shot it. */
export function kill(section: DragonBody): void {
  section.curHp = 0;
  section.toDead();
}

export function killAll(dragon: MCDragon): void {
  for (const section of [...dragon.bodyList]) kill(section);
}
