import { assets, director, log, Prefab } from '#engine';
import { seededRandom } from '#engine/headless/seededRandom';
import { Stage } from '#engine/headless/stage';
import '#game/launch/Launcher';
import '#game/launch/features';
import '#game/launch/modes/ModeChains';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { GUIDE_END } from '#game/module/guides/BeginnerGuide';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';

const MOST_FRAMES = 1000;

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
    Manager.vo.userVo.guideIndex = GUIDE_END;
    // Hundreds of numbers a second that nobody reads.
    AlertManager.showHurtTips = () => {};
    Notifier.send(ListenID.Fight_BackToMain);
    await page.stage.seconds(2);
    return page;
  }

  /** Opens the level as the lobby does. The seed is the player's luck. */
  async enter(lvid: number, seed: number): Promise<ChainsWorld> {
    this.errors.length = 0;
    this.stage.host.random = seededRandom(seed);
    Manager.random.seed = seed;
    Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, MVC.openArgs().setParam({ id: lvid }));
    await this.until(() => !!Game.mgr?.mainRole, `Level ${lvid}`);
    return Game.mgr as ChainsWorld;
  }

  private async until(isThere: () => boolean, what: string): Promise<void> {
    for (let frame = 0; !isThere(); frame++) {
      if (frame > MOST_FRAMES) throw new Error(`${what} didn't come\n${this.errors.join('\n')}`);
      await this.stage.frame();
    }
  }
}

const asText = (part: unknown): string =>
  part instanceof Error ? (part.stack ?? part.message) : String(part);
