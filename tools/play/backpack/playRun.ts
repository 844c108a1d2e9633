/*
 * Plays one chapter from the first packing to the closing pop-ups and measures how it went. After
 * the player's progress and the enemies' health are set, a loop handles one thing at a time: the
 * topmost pop-up, else a frame of the running wave, else a short wait. The backpack pop-up leads
 * to packing moves and then to the start of a wave, whose frames record health loss and items that
 * stay unused. The first pop-up that announces an end fixes the outcome, while the loop goes on
 * until the world and all pop-ups are gone. Limits on waiting, fighting and packing moves stop a
 * run that hangs.
 */
import { type Node, touchInput } from '#engine';
import type { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import type { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { Game } from '#game/module/fight/Game';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { deleteSavedRun } from '#game/module/lobby/runs/startRun';
import { BackHeroProp } from '#game/module/ModeBackpackHero/game/BackHeroProp';
import type { BackpackWorld } from '#game/module/ModeBackpackHero/game/BackpackWorld';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';
import { BACKPACK_TUTORIAL_DONE_KEY } from '#game/module/ModeBackpackHero/view/pack/BackpackTutorial';
import { getToughnessExponent } from '../../../assets/tables/waves/backpack';
import { applyPlayerProgress } from '../chapters/applyPlayerProgress';
import { createButtonFinder, getOpenPopUpEntries, getPointOutsidePopUps } from '../chapters/popUps';
import { getSecondsPerFrame } from '../frameRates';
import type { SimulatedGame } from '../SimulatedGame';
import { BackpackPacker } from './BackpackPacker';
import { HealthLossTracker } from './HealthLossTracker';
import { rateCard } from './rating';
import type { RunOutcome, RunPlan } from './runPlan';

const BACKPACK_VIEW_FOLDER = 'ui/ModeBackpackHero/';
const BACKPACK_VIEW_PATH = `${BACKPACK_VIEW_FOLDER}M20_Fight_PackView`;
/** Seconds per frame while no wave is running. */
const FRAME_SECONDS_OUTSIDE_WAVES = 0.1;
/** A run without progress for this many seconds is considered stuck. */
const MAX_SECONDS_WITHOUT_PROGRESS = 20;
/** Number of seconds that all waves together may take. After them, the run is considered stuck. */
const MAX_RUN_SECONDS = 1800;
/**
 * An item is considered idle if it has had an enemy in range for longer than this without using its skill. The limit is
 * a number of the skill's cooldowns, plus some seconds in which other items may act first.
 */
const MAX_TIME_WITHOUT_SKILL_USE = { cooldowns: 3, extraSeconds: 5 };
/** Number of fights that the player has had before, so that the game doesn't start the tutorial. */
const FIGHT_COUNT_TO_SKIP_TUTORIAL = 10;

/**
 * Returns undefined if there is nothing to tap at the moment.
 */
type TapTargetFinder = (view: MVC.BaseView) => Node | undefined;

const createCardFinder =
  (isCareless: boolean): TapTargetFinder =>
  (view) => {
    const { itemList } = view as FightBuffView;
    // While any card can't be clicked yet, no target is returned, and `handlePopUp` waits and asks
    // again.
    if (!itemList.every(({ isCanClick }) => isCanClick)) return undefined;
    if (isCareless) return itemList[0]?.node;
    const packView = (Game.mgr as BackpackWorld).packView as M20_Fight_PackView;
    const ratings = itemList.map(({ config }) => rateCard(config, packView));
    // The first of equally rated cards wins: ratings of 2, 5 and 5 choose the second card. Without
    // cards, the index is -1 and the result undefined.
    return itemList[ratings.indexOf(Math.max(...ratings))]?.node;
  };

/** Simulates a player who plays a chapter as a backpack battle, using the touch screen and watching no rewarded ads. */
export async function playRun(game: SimulatedGame, plan: RunPlan): Promise<RunOutcome> {
  // Otherwise, the player would continue the previous run if it was left early.
  deleteSavedRun();
  applyPlayerProgress(plan);
  Manager.vo.userVo.gameCount = FIGHT_COUNT_TO_SKIP_TUTORIAL;
  ModeBackpackHeroModel.instance.fightinfopack.setVal(BACKPACK_TUTORIAL_DONE_KEY);
  const world = await game.openLevel<BackpackWorld>(Game.Mode.BACKPACKHERO, plan.lvid, plan.seed);
  // Health and shield are scaled before the first frame of the run is played. The exponent depends
  // on the round, so a factor of 2 gives 2 times the health where it is 1, but 4 times where it is
  // 2. Without a factor, the result is 1 and health stays the same.
  for (const row of world.bronMonsterMgr!.MonsterLv) {
    const factor = (plan.enemyHpFactor ?? 1) ** getToughnessExponent(row.round);
    row.hp *= factor;
    if (row.sheild) row.sheild = factor * Number(row.sheild);
  }
  return new SimulatedRun(
    game,
    world,
    plan.packingStyle === 'careless',
    getSecondsPerFrame(plan.seed),
  ).play();
}

class SimulatedRun {
  /**
   * Set once, by the first pop-up that tells how the run ended. Later pop-ups don't change it.
   */
  private outcome: RunOutcome | null = null;
  /**
   * Exists from the first look at the backpack until the first frame of the next wave, which
   * recognises by it that a wave has just begun.
   */
  private backpackPacker: BackpackPacker | null = null;
  private fightSeconds = 0;
  /**
   * Grows in `wait` and returns to 0 with every frame of a wave.
   */
  private secondsWithoutProgress = 0;
  private readonly itemsThatUsedSkill = collectItemsThatUseSkills();
  private readonly healthLossTracker = new HealthLossTracker();
  /**
   * Seconds for which each item has had an enemy in range. Only contains items that haven't used their skill in this
   * wave.
   */
  private readonly secondsWithEnemyInRangeByItem = new Map<BackHeroProp, number>();
  /**
   * Collected over the whole run, unlike the times above, which start again after each packing.
   */
  private readonly namesOfUnusedItems = new Set<string>();
  private readonly tapTargetFinders: Record<string, TapTargetFinder | undefined>;

  constructor(
    private readonly game: SimulatedGame,
    private readonly world: BackpackWorld,
    private readonly isCareless: boolean,
    private readonly secondsPerFrame: number,
  ) {
    this.tapTargetFinders = {
      [`${BACKPACK_VIEW_FOLDER}M20_FightBuffView`]: createCardFinder(isCareless),
      [`${BACKPACK_VIEW_FOLDER}M20_Fight_Equip5View`]: createButtonFinder('0'),
      [`${BACKPACK_VIEW_FOLDER}M20_Pop_Revive`]: createButtonFinder('onClickGiveUp'),
      [`${BACKPACK_VIEW_FOLDER}M20_Pop_GameWIn`]: createButtonFinder('onClickReward'),
      [`${BACKPACK_VIEW_FOLDER}M20_Pop_GameFail`]: createButtonFinder('onClickReward'),
      'ui/common/alert/SelectAlert': createButtonFinder('onConfirm'),
    };
  }

  async play(): Promise<RunOutcome> {
    const { game, world } = this;
    // Pop-ups may outlast the world, so both have to be gone.
    while (Game.mgr === world || getOpenPopUpEntries().length > 0) {
      if (
        this.secondsWithoutProgress > MAX_SECONDS_WITHOUT_PROGRESS ||
        this.fightSeconds > MAX_RUN_SECONDS ||
        this.backpackPacker?.hasReachedMoveLimit
      ) {
        // Describes the state before leaving, because leaving would change it.
        game.errors.push(`Stuck: ${this.stateDescription}`);
        await game.leaveFight();
        break;
      }
      const [path, view] = getOpenPopUpEntries().at(-1) ?? [];
      if (path && view) await this.handlePopUp(path, view);
      else if (Game.mgr === world && world.gameState === Game.State.START) await this.runWaveFrame();
      else await this.wait(FRAME_SECONDS_OUTSIDE_WAVES);
    }
    // A run that ends without a win or defeat pop-up, such as a stuck one, counts as lost. Errors
    // are copied last, so they include those raised after the outcome was fixed.
    return { ...(this.outcome ?? this.createOutcome(false)), errors: [...game.errors] };
  }

  private get stateDescription(): string {
    const { batchNum, gameState, monsterMap } = this.world;
    const views = getOpenPopUpEntries().map(([path]) => path);
    return [`wave ${batchNum}`, Game.State[gameState], `${monsterMap.size} monsters`, ...views].join(', ');
  }

  private createOutcome(isWon: boolean): RunOutcome {
    const { fightSeconds, namesOfUnusedItems, world, healthLossTracker } = this;
    const { healthLossPerWave, maxSuddenHealthLoss } = healthLossTracker;
    return {
      isWon,
      wave: world.batchNum,
      fightSeconds,
      healthLossPerWave,
      maxSuddenHealthLoss,
      namesOfUnusedItems: [...namesOfUnusedItems],
      errors: [],
    };
  }

  private async runWaveFrame(): Promise<void> {
    const { itemsThatUsedSkill, game, world, secondsPerFrame } = this;
    if (this.backpackPacker) {
      this.backpackPacker = null;
      // Cleared rather than replaced, because the patched `onSkill` keeps adding to this very set.
      itemsThatUsedSkill.clear();
      this.healthLossTracker.startTrackingWave(world.mainRole!, world.batchNum);
      this.secondsWithEnemyInRangeByItem.clear();
    }
    this.secondsWithoutProgress = 0;
    this.fightSeconds += secondsPerFrame;
    await game.headlessGame.runFrame(secondsPerFrame);
    if (world.mainRole) this.healthLossTracker.update(world.mainRole, this.fightSeconds);
    for (const item of world.curBackHeroProp) {
      const { firstSkill, mergeCfg } = item;
      if (!firstSkill || itemsThatUsedSkill.has(item)) continue;
      const hasTarget = world.getTarget({ target: item, radius: firstSkill.dis, maxNum: 1 }).length > 0;
      // Adds up over the wave, even if enemies come and go in between. With a cooldown of 2, an
      // item counts as unused after more than 3 * 2 + 5 = 11 seconds.
      const secondsWithTarget =
        (this.secondsWithEnemyInRangeByItem.get(item) ?? 0) + (hasTarget ? secondsPerFrame : 0);
      this.secondsWithEnemyInRangeByItem.set(item, secondsWithTarget);
      if (
        secondsWithTarget >
        MAX_TIME_WITHOUT_SKILL_USE.cooldowns * firstSkill.cutVo.cd + MAX_TIME_WITHOUT_SKILL_USE.extraSeconds
      )
        this.namesOfUnusedItems.add(mergeCfg.name);
    }
  }

  private async handlePopUp(path: string, view: MVC.BaseView): Promise<void> {
    if (path === BACKPACK_VIEW_PATH) {
      await this.packItemOrStartWave(view as M20_Fight_PackView);
      return;
    }
    if (path.endsWith('GameWIn')) this.outcome ??= this.createOutcome(true);
    // The player never revives, so the offer of a revive already means defeat.
    if (path.endsWith('Revive') || path.endsWith('GameFail')) this.outcome ??= this.createOutcome(false);
    const findTarget = this.tapTargetFinders[path];
    const target = (findTarget ?? createButtonFinder('close'))(view);
    // A pop-up with its own finder but no target yet is left alone until the next round. An
    // unknown one without a close button gets a tap outside instead. A target that can't be tapped
    // yet is also retried later.
    if (target ? touchInput.isTappable(target) : !findTarget)
      await this.game.headlessGame.tap(target ?? getPointOutsidePopUps());
    await this.wait(FRAME_SECONDS_OUTSIDE_WAVES);
  }

  private async packItemOrStartWave(view: M20_Fight_PackView): Promise<void> {
    // The same packer serves all moves of one packing phase, so `play` can check its move limit
    // between them.
    this.backpackPacker ??= new BackpackPacker(this.game.headlessGame, view, this.isCareless);
    if (await this.backpackPacker.makeNextMove()) return;
    await this.backpackPacker.startWave();
    // Half a second for the wave to start before the loop looks again.
    await this.wait(5 * FRAME_SECONDS_OUTSIDE_WAVES);
  }

  private async wait(seconds: number): Promise<void> {
    this.secondsWithoutProgress += seconds;
    await this.game.headlessGame.runFrames(
      Math.round(seconds / FRAME_SECONDS_OUTSIDE_WAVES),
      FRAME_SECONDS_OUTSIDE_WAVES,
    );
  }
}

/**
 * Taken when the module loads, before any run patches the prototype. Each later patch therefore
 * calls this method directly instead of wrapping the patch of the run before.
 */
const { onSkill } = BackHeroProp.prototype;

/** Returns a set to which every item is added when it uses its skill. */
function collectItemsThatUseSkills(): Set<BackHeroProp> {
  const usedItems = new Set<BackHeroProp>();
  // Patching the prototype also covers items that are created later in the run. It has to be a
  // `function`, as `this` is the item. Only the set of the latest run is filled, so runs in the
  // same process must follow one another.
  BackHeroProp.prototype.onSkill = function (skill) {
    usedItems.add(this);
    onSkill.call(this, skill);
  };
  return usedItems;
}
