import type { Node, Point } from '#engine';
import { createSeededRandom } from '#engine/headless/seededRandom';
import { UIManager } from '#game/manager/UIManager';
import type { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { Game } from '#game/module/fight/Game';
import type { Commonguide } from '#game/module/guides/Commonguide';
import { GuidesModel } from '#game/module/guides/GuidesModel';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { deleteSavedRun } from '#game/module/lobby/runs/startRun';
import type { BackpackWorld } from '#game/module/ModeBackpackHero/game/BackpackWorld';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';
import { BACKPACK_TUTORIAL_DONE_KEY } from '#game/module/ModeBackpackHero/view/pack/BackpackTutorial';
import { applyPlayerProgress } from '../chapters/applyPlayerProgress';
import { createButtonFinder, getOpenPopUpEntries, getPointOutsidePopUps } from '../chapters/popUps';
import { getSecondsPerFrame } from '../frameRates';
import type { SimulatedGame } from '../SimulatedGame';
import { CRASHED_RUN_OUTCOME, type RunOutcome, type RunPlan } from './runPlan';

const TUTORIAL_VIEW_PATH = 'ui/common/alert/CommonGuide';
/** Seconds between two actions of the player. */
const ACTION_INTERVAL_SECONDS = 0.7;
/** Maximum number of random actions. After them, the player follows the instructions of the tutorial. */
const MAX_RANDOM_ACTIONS = 60;
/** Maximum number of actions for following the instructions. If the tutorial isn't over then, the player is stuck. */
const MAX_GUIDED_ACTIONS = 80;
/** Size of the area where the player drops items. It is centred on the table under the backpack. */
const ITEM_RELEASE_AREA_SIZE = { width: 700, height: 1200 };

/**
 * Simulates a new player's first backpack battle. It counts as won if the player completes the tutorial, whatever else
 * they do.
 */
export async function playTutorial(game: SimulatedGame, { seed, ...progress }: RunPlan): Promise<RunOutcome> {
  deleteSavedRun();
  applyPlayerProgress(progress);
  ModeBackpackHeroModel.instance.fightinfopack.del(BACKPACK_TUTORIAL_DONE_KEY);
  const world = await game.openLevel<BackpackWorld>(Game.Mode.BACKPACKHERO, 1, seed);
  const stuckStep = await new SimulatedNewcomer(
    game,
    world,
    createSeededRandom(seed),
    getSecondsPerFrame(seed),
  ).playTutorial();
  await game.leaveFight();
  const errors = stuckStep ? [...game.errors, `Stuck in the tutorial: ${stuckStep}`] : [...game.errors];
  return { ...CRASHED_RUN_OUTCOME, isWon: !stuckStep, errors };
}

/**
 * Click handlers of the buttons that close pop-ups, in the order in which they are tried. A defeated player gives up,
 * and continues the tutorial in the next battle.
 */
const CLOSE_BUTTON_HANDLER_NAMES = ['onClickGiveUp', 'onClickReward', 'close'];

class SimulatedNewcomer {
  /** Remaining number of actions that may be random. */
  private randomActionsLeft: number;
  /** Probability that the next action is random, as long as random actions remain. */
  private readonly randomActionChance: number;
  private guidedActionsLeft = MAX_GUIDED_ACTIONS;

  constructor(
    private readonly game: SimulatedGame,
    private readonly world: BackpackWorld,
    private readonly random: () => number,
    private readonly secondsPerFrame: number,
  ) {
    this.randomActionsLeft = MAX_RANDOM_ACTIONS * random();
    this.randomActionChance = random();
  }

  /** Plays the tutorial. Returns the step at which the player got stuck, or undefined if that didn't happen. */
  async playTutorial(): Promise<string | undefined> {
    const { game, world } = this;
    while (
      Game.mgr === world &&
      !ModeBackpackHeroModel.instance.fightinfopack.has(BACKPACK_TUTORIAL_DONE_KEY)
    ) {
      if (this.guidedActionsLeft < 0) return `step ${world.packView?.tutorial.step}`;
      const [path, view] = getOpenPopUpEntries().at(-1) ?? [];
      const isFighting = !view && world.gameState === Game.State.START;
      if (isFighting) await game.headlessGame.runFrame(this.secondsPerFrame);
      else if (GuidesModel.instance.beginnerGuide.text?.whereToTap === 'anywhere')
        await this.tap(getPointOutsidePopUps());
      else if (path?.endsWith('M20_Fight_PackView'))
        await this.performPackViewAction(view as M20_Fight_PackView);
      else if (path?.endsWith('M20_FightBuffView')) await this.tap((view as FightBuffView).itemList[0]?.node);
      else
        await this.tap(
          view &&
            CLOSE_BUTTON_HANDLER_NAMES.map((handler) => createButtonFinder(handler)(view)).find(
              (node) => node,
            ),
        );
    }
    return undefined;
  }

  private async performPackViewAction(view: M20_Fight_PackView): Promise<void> {
    this.randomActionsLeft--;
    if (this.randomActionsLeft > 0 && this.random() < this.randomActionChance)
      await this.performRandomAction(view);
    else await this.followInstruction();
  }

  private async performRandomAction(view: M20_Fight_PackView): Promise<void> {
    const items = [...view.allList, ...view.backpackExpansion.placedGridPieces];
    const buttons = view.btnLayout.children.filter(
      ({ active, name }) => active && !/video|Setting/.test(name),
    );
    const pickRandom = <T>(list: readonly T[]): T => list[Math.floor(this.random() * list.length)];
    if (buttons.length > 0 && this.random() < 0.2) {
      await this.tap(pickRandom(buttons));
    } else if (items.length > 0) {
      const x = (this.random() - 0.5) * ITEM_RELEASE_AREA_SIZE.width;
      const y = (this.random() - 0.5) * ITEM_RELEASE_AREA_SIZE.height;
      await this.drag(getCenter(pickRandom(items).node), view.table.localToWorld({ x, y }));
    }
  }

  /** Follows the current instruction of the tutorial. */
  private async followInstruction(): Promise<void> {
    this.guidedActionsLeft--;
    const { focus, handMovement } = GuidesModel.instance.beginnerGuide;
    const guideView = UIManager.getView<Commonguide>(TUTORIAL_VIEW_PATH);
    if (guideView?.box.active && focus?.enableclick) await this.tap(guideView.box);
    else if (guideView?.frame.node.active && focus) await this.tap(focus.targetNode!);
    else if (guideView?.box.active && handMovement) {
      const to = getCenter(handMovement.to);
      await this.drag(getCenter(handMovement.from), {
        x: to.x + handMovement.offset.x,
        y: to.y + handMovement.offset.y,
      });
    } else await this.wait(ACTION_INTERVAL_SECONDS);
  }

  private async tap(target: Node | Point = getPointOutsidePopUps()): Promise<void> {
    await this.game.headlessGame.tap(target);
    await this.wait(ACTION_INTERVAL_SECONDS);
  }

  private async drag(from: Point, to: Point): Promise<void> {
    const { headlessGame } = this.game;
    headlessGame.startTouch(from.x, from.y);
    await headlessGame.runFrame(this.secondsPerFrame);
    headlessGame.moveTouch((from.x + to.x) / 2, (from.y + to.y) / 2);
    await headlessGame.runFrame(this.secondsPerFrame);
    headlessGame.moveTouch(to.x, to.y);
    await headlessGame.runFrame(this.secondsPerFrame);
    headlessGame.endTouch();
    await this.wait(ACTION_INTERVAL_SECONDS);
  }

  private wait(seconds: number): Promise<void> {
    return this.game.headlessGame.runFrames(Math.round(seconds / this.secondsPerFrame), this.secondsPerFrame);
  }
}

const getCenter = (node: Node): Point => node.getWorldBounds().center.clone();
