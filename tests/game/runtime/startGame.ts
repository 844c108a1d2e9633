import { vi } from 'vitest';
import type { Stage, StageOptions } from '#engine/headless/stage';

/** A game that was just started, with its own instances of all modules. */
export interface StartedGame {
  stage: Stage;
  engine: typeof import('#engine');
  launcher: import('#game/launch/Launcher').Launcher;
  Manager: typeof import('#game/manager/Manager').Manager;
  /** Names and arguments of the relevant broadcasts. */
  broadcasts: unknown[][];
  /** Runs frames until the login has ended. */
  finish(): Promise<void>;
}

/**
 * Opens the start scene on a new device, or on one with the data that an earlier game has stored. Only the features
 * whose controllers are passed are included, or the whole game with 'all'.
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
  // The launcher loads these modules in the middle of the start. Waiting for them there would take thousands of empty
  // frames.
  await Promise.all([import('#game/launch/features'), import('#game/launch/modes/ModeChains')]);
  const { CONTROLLERS } = await import('#game/launch/ModuleLauncher');
  if (controllers !== 'all') CONTROLLERS.splice(0, CONTROLLERS.length, ...controllers);

  const stage = Stage.create({ resources: 'built', ...options });
  for (const [key, value] of stored ?? []) stage.store.set(key, value);

  const broadcasts: unknown[][] = [];
  const { Login_Finish, Game_SecondDay, BottomBar_OpenView, M20_CheckEnergy, Game_Load } = ListenID;
  for (const id of [Login_Finish, Game_SecondDay, BottomBar_OpenView, M20_CheckEnergy, Game_Load] as const)
    Notifier.addListener(id, (...args: unknown[]) => broadcasts.push([ListenID[id], ...args]));
  for (const id of [NotifyID.Time_NewDay, NotifyID.Game_Pause] as const)
    Notifier.addListener(id, (...args: unknown[]) => broadcasts.push([NotifyID[id], ...args]));

  const scene = engine.assets.load('scenes/Start', engine.Prefab);
  await stage.idle();
  engine.director.runScene(await scene);
  const launcher = engine.find('Canvas')!.getComponent(Launcher)!;

  const finish = async () => {
    while (!broadcasts.some(([name]) => name === 'BottomBar_OpenView')) await stage.frame();
  };
  return { stage, engine, launcher, Manager, broadcasts, finish };
}
