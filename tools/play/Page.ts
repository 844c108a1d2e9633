import { assets, director, log, Prefab } from '#engine';
import { seededRandom } from '#engine/headless/seededRandom';
import { Stage } from '#engine/headless/stage';
import '#game/launch/Launcher';
import '#game/launch/features';
import '#game/launch/modes/ModeChains';
import { MODES, type Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { modeCode } from '#game/launch/modeCode';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { GuideStep } from '#game/vo/GuideStep';

/** Files and code come in their own time, however many frames pass meanwhile. */
const PATIENCE_MS = 60_000;

/** A page with the whole game on it, but without picture and sound. There is one a process. */
export class Page {
  /** What was logged since the last fight began. */
  readonly errors: string[] = [];

  private constructor(readonly stage: Stage) {
    log.error = (...parts) => {
      this.errors.push(parts.map(asText).join(' '));
    };
  }

  /** Opens the game, and leads past a new player's first fight into the lobby. */
  static async open(): Promise<Page> {
    const page = new Page(Stage.create({ resources: 'built' }));
    const scene = assets.load('scenes/Start', Prefab);
    await page.stage.idle();
    director.runScene(await scene);
    await page.until(() => !!Game.mgr?.mainRole, 'The first fight');
    Manager.vo.userVo.guideIndex = GuideStep.End;
    // Hundreds of numbers a second that nobody reads.
    AlertManager.showHurtTips = () => {};
    await page.leave();
    return page;
  }

  /** Breaks the fight off. */
  async leave(): Promise<void> {
    Notifier.send(ListenID.Fight_BackToMain);
    await this.stage.seconds(2);
  }

  /** Opens the mode's level as the lobby does. The seed is the player's luck. */
  async enter<World>(mode: Mode, id: number, seed: number): Promise<World> {
    this.errors.length = 0;
    this.stage.host.random = seededRandom(seed);
    Manager.random.seed = seed;
    // Frames pass here faster than files are read: the game would give the code up.
    await modeCode.load(MODES[mode]?.folder ?? '');
    if (!(await this.ready(Game.prepare(mode)))) throw new Error(`Mode ${mode} can't be played`);
    Notifier.send(ListenID.Game_Load, mode, MVC.openArgs().setParam({ id, Lv: id }));
    const hasHero = !!MODES[mode]?.hero;
    const begins = () => Game.mgr?.gameState === Game.State.START && (!hasHero || !!Game.mgr?.mainRole);
    await this.until(begins, `Level ${id}`);
    return Game.mgr as unknown as World;
  }

  /** What loads arrives with the frames. */
  private async ready<T>(loading: Promise<T>): Promise<T> {
    let isThere = false;
    const answer = loading.finally(() => {
      isThere = true;
    });
    await this.until(() => isThere, 'What loads');
    return answer;
  }

  private async until(isThere: () => boolean, what: string): Promise<void> {
    const begin = performance.now();
    while (!isThere()) {
      if (performance.now() - begin > PATIENCE_MS) {
        throw new Error(`${what} didn't come\n${this.errors.join('\n')}`);
      }
      await this.stage.frame();
    }
  }
}

const asText = (part: unknown): string =>
  part instanceof Error ? (part.stack ?? part.message) : String(part);
