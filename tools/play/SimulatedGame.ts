import { assets, director, log, Prefab } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { createSeededRandom } from '#engine/headless/seededRandom';
import '#game/launch/Launcher';
import '#game/launch/features';
import '#game/launch/modes/ModeChains';
import { GAME_MODES, type Mode } from '#game/config/modes';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { modeCodeLoader } from '#game/launch/modeCodeLoader';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { loadMode } from '#game/module/fight/loadMode';
import { GuideStep } from '#game/vo/GuideStep';

/**
 * Maximum milliseconds of real time to wait for something. Simulated time can't be used, because loading takes equally
 * long no matter how many frames are simulated meanwhile.
 */
const LOADING_TIMEOUT_MS = 60_000;

/**
 * The complete game for simulated players, without graphics and sound. There can be only one instance in each process.
 */
export class SimulatedGame {
  /** Errors that were logged since the last fight was opened. */
  readonly errors: string[] = [];

  private constructor(readonly headlessGame: HeadlessGame) {
    log.error = (...parts) => {
      this.errors.push(parts.map(formatLogArgument).join(' '));
    };
  }

  /** Starts the game as a new player, skips the first fight, and opens the lobby. */
  static async open(): Promise<SimulatedGame> {
    const game = new SimulatedGame(HeadlessGame.create({ resources: 'built' }));
    const scene = assets.load('scenes/Start', Prefab);
    await game.headlessGame.runUntilIdle();
    director.runScene(await scene);
    await game.waitUntil(() => !!Game.mgr?.mainRole, 'the first fight');
    Manager.vo.userVo.guideIndex = GuideStep.End;
    // Disable damage numbers, because there would be hundreds of them per second, and they are never displayed here.
    AlertManager.showHurtTips = () => {};
    await game.leaveFight();
    return game;
  }

  /** Ends the fight early and returns to the lobby. */
  async leaveFight(): Promise<void> {
    Notifier.send(ListenID.Fight_BackToMain);
    await this.headlessGame.runSeconds(2);
  }

  /** Opens a level of the mode as the lobby does. `seed` determines all random numbers. */
  async openLevel<World>(mode: Mode, id: number, seed: number): Promise<World> {
    this.errors.length = 0;
    this.headlessGame.platform.random = createSeededRandom(seed);
    Manager.random.seed = seed;
    // Load the mode's code first. Simulated frames run faster than files are read, so the game itself would give up
    // before the code is loaded.
    await modeCodeLoader.load(GAME_MODES[mode]?.folder ?? '');
    if (!(await this.runUntilSettled(loadMode(mode)))) throw new Error(`Mode ${mode} can't be played`);
    Game.openFight(mode, { id, Lv: id });
    const hasHero = !!GAME_MODES[mode]?.heroPrefabPath;
    const hasStarted = () => Game.mgr?.gameState === Game.State.START && (!hasHero || !!Game.mgr?.mainRole);
    await this.waitUntil(hasStarted, `level ${id}`);
    return Game.mgr as unknown as World;
  }

  /** Runs frames until the promise is settled, because loads only finish within frames. */
  private async runUntilSettled<T>(loading: Promise<T>): Promise<T> {
    let isSettled = false;
    const result = loading.finally(() => {
      isSettled = true;
    });
    await this.waitUntil(() => isSettled, 'something to load');
    return result;
  }

  private async waitUntil(isSettled: () => boolean, description: string): Promise<void> {
    const startTime = performance.now();
    while (!isSettled()) {
      if (performance.now() - startTime > LOADING_TIMEOUT_MS) {
        throw new Error(`Timed out waiting for ${description}\n${this.errors.join('\n')}`);
      }
      await this.headlessGame.runFrame();
    }
  }
}

const formatLogArgument = (part: unknown): string =>
  part instanceof Error ? (part.stack ?? part.message) : String(part);
