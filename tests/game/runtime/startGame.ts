import { vi } from 'vitest';
import type { Stage, StageOptions } from '#engine/headless/stage';

/** A game that was just started, in modules of its own, and what it broadcast on the way. */
export interface StartedGame {
  stage: Stage;
  engine: typeof import('#engine');
  launcher: import('#game/launch/Launcher').Launcher;
  Manager: typeof import('#game/manager/Manager').Manager;
  /** Names and arguments of the broadcasts of interest. */
  heard: unknown[][];
  /** Frames until the login has ended. */
  finish(): Promise<void>;
}

/**
 * Opens the start scene on a fresh device, or on one with what an earlier game stored. The start stands alone: of the
 * features there are only those that a test gives, unless it asks for the whole game.
 */
export async function startGame(
  options: StageOptions = {},
  stored?: Map<string, string>,
  controllers: (new () => unknown)[] | 'all' = [],
): Promise<StartedGame> {
  vi.resetModules();
  const { Stage } = await import('#engine/headless/stage');
  const engine = await import('#engine');
  const { Launcher } = await import('#game/launch/Launcher');
  const { Notifier } = await import('#game/framework/notify/Notifier');
  const { ListenID } = await import('#game/ListenID');
  const { NotifyID } = await import('#game/NotifyID');
  const { Manager } = await import('#game/manager/Manager');
  // The launcher asks for them in the middle of the start; here they would cost thousands of empty frames.
  await Promise.all([import('#game/launch/features'), import('#game/launch/modes/ModeChains')]);
  const { CONTROLLERS } = await import('#game/launch/ModuleLauncher');
  if (controllers !== 'all') CONTROLLERS.splice(0, CONTROLLERS.length, ...controllers);

  const stage = Stage.create({ resources: 'built', ...options });
  for (const [key, value] of stored ?? []) stage.store.set(key, value);

  const heard: unknown[][] = [];
  const { Login_Finish, Game_SecondDay, BottomBar_OpenView, M20_CheckEnergy, Game_Load } = ListenID;
  for (const id of [Login_Finish, Game_SecondDay, BottomBar_OpenView, M20_CheckEnergy, Game_Load] as const)
    Notifier.addListener(id, (...args: unknown[]) => heard.push([ListenID[id], ...args]));
  for (const id of [NotifyID.Time_NewDay, NotifyID.Game_Pause] as const)
    Notifier.addListener(id, (...args: unknown[]) => heard.push([NotifyID[id], ...args]));

  const scene = engine.assets.load('scenes/Start', engine.Prefab);
  await stage.idle();
  engine.director.runScene(await scene);
  const launcher = engine.find('Canvas')!.getComponent(Launcher)!;

  const finish = async () => {
    while (!heard.some(([name]) => name === 'BottomBar_OpenView')) await stage.frame();
  };
  return { stage, engine, launcher, Manager, heard, finish };
}
