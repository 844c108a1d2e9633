import { vi } from 'vitest';
import type { HeadlessGame, HeadlessGameOptions } from '#engine/headless/HeadlessGame';

/** A newly started game with its own instances of all modules. */
export interface StartedGame {
  headlessGame: HeadlessGame;
  engine: typeof import('#engine');
  launcher: import('#game/launch/Launcher').Launcher;
  Manager: typeof import('#game/manager/Manager').Manager;
  /** Names and arguments of the recorded events, for example `Login_Finish`. */
  recordedEvents: unknown[][];
  /** Runs frames until the lobby opens. */
  waitForLobby(): Promise<void>;
}

/**
 * Opens the start scene on a simulated device. `storedData` is the data that an earlier game has saved there. Only the
 * features of the given controllers are included, or the whole game with 'all'.
 */
export async function startGame(
  options: HeadlessGameOptions = {},
  storedData?: Map<string, string>,
  controllers: (new () => unknown)[] | 'all' = [],
): Promise<StartedGame> {
  vi.resetModules();
  const { HeadlessGame } = await import('#engine/headless/HeadlessGame');
  const engine = await import('#engine');
  const { Launcher } = await import('#game/launch/Launcher');
  const { Notifier } = await import('#game/framework/notify/Notifier');
  const { ListenID } = await import('#game/ListenID');
  const { NotifyID } = await import('#game/NotifyID');
  const { Manager } = await import('#game/manager/Manager');
  // The launcher imports these modules during the start. Importing them first avoids thousands of empty frames.
  await Promise.all([
    import('#game/launch/features'),
    import('#game/launch/modes/ModeChains'),
    import('#game/language/traditional'),
  ]);
  const { CONTROLLER_CLASSES } = await import('#game/launch/ModuleLauncher');
  if (controllers !== 'all') CONTROLLER_CLASSES.splice(0, CONTROLLER_CLASSES.length, ...controllers);

  const headlessGame = HeadlessGame.create({ resources: 'built', ...options });
  for (const [key, value] of storedData ?? []) headlessGame.storedEntries.set(key, value);

  const recordedEvents: unknown[][] = [];
  const { Login_Finish, Game_SecondDay, BottomBar_OpenView, M20_CheckEnergy, Game_Load } = ListenID;
  for (const id of [Login_Finish, Game_SecondDay, BottomBar_OpenView, M20_CheckEnergy, Game_Load] as const)
    Notifier.addListener(id, (...args: unknown[]) => recordedEvents.push([ListenID[id], ...args]));
  for (const id of [NotifyID.Time_NewDay, NotifyID.Game_Pause] as const)
    Notifier.addListener(id, (...args: unknown[]) => recordedEvents.push([NotifyID[id], ...args]));

  const scene = engine.assets.load('scenes/Start', engine.Prefab);
  await headlessGame.runUntilIdle();
  engine.director.runScene(await scene);
  const launcher = engine.director.scene.getChildByName('Canvas')!.getComponent(Launcher)!;

  const waitForLobby = async () => {
    while (!recordedEvents.some(([name]) => name === 'BottomBar_OpenView')) await headlessGame.runFrame();
  };
  return { headlessGame, engine, launcher, Manager, recordedEvents, waitForLobby };
}
