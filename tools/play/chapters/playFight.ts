import { Game } from '#game/module/fight/Game';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { PassType } from '#game/module/ModeChains/game/enums';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import { getSecondsPerFrame } from '../frameRates';
import type { SimulatedGame } from '../SimulatedGame';
import { applyPlayerProgress } from './applyPlayerProgress';
import type { FightOutcome, FightPlan } from './fightPlan';
import { type PlayStyle, playStyles } from './playStyles';
import {
  findNextTapTarget,
  getOpenPopUpEntries,
  isFightEndOrRevivePopUpOpen,
  type PlayerContext,
} from './popUps';
import { SimulatedFinger } from './SimulatedFinger';

/** Seconds per frame while the fight is paused. */
const PAUSED_FRAME_SECONDS = 0.1;
/** Interval in seconds at which the player looks at the field and reacts. */
const REACTION_INTERVAL_SECONDS = 0.2;
/** Seconds that the player needs to think about a choice, or about the first move. */
const THINKING_SECONDS = 1.2;
/** A fight that takes longer than this many seconds is considered stuck. */
const MAX_FIGHT_SECONDS = 900;
/** A fight is considered stuck if the player can't close a pop-up within this many seconds. */
const MAX_SECONDS_PER_POP_UP = 15;
/** The player watches an ad to revive the hero in only one of this many fights. */
const FIGHTS_PER_REVIVE_AD = 4;

/** Simulates a fight in a chapter, from the lobby until the player is back there. */
export async function playFight(game: SimulatedGame, plan: FightPlan): Promise<FightOutcome> {
  const { lvid, seed, preferredWeaponId, enemyHpFactor = 1 } = plan;
  applyPlayerProgress(plan);
  ModeChainsModel.instance.gmDiff = enemyHpFactor - 1;
  const world = await game.openLevel<ChapterWorld>(Game.Mode.CHAINS, lvid, seed);
  const style = playStyles[plan.style];
  const watchesReviveAd = seed % FIGHTS_PER_REVIVE_AD === 0;
  const context = { world, style, preferredWeaponId, watchesReviveAd };
  return new Fight(game, context, getSecondsPerFrame(seed)).play();
}

class Fight {
  private readonly finger: SimulatedFinger;
  private readonly startTime: number;
  private outcome: FightOutcome | null = null;
  private secondsUntilFirstKill = 0;
  private startingWeaponId = 0;
  private secondsUntilPlayerReacts = 0;
  private heroDestination: ReturnType<PlayStyle['steer']> = null;
  private secondsWithoutProgress = 0;
  private fightSeconds = 0;
  private cardChoiceCount = 0;
  private secondsNearDragon = 0;
  private maxWarningBrightness = 0;

  constructor(
    private readonly game: SimulatedGame,
    private readonly context: PlayerContext,
    private readonly secondsPerFrame: number,
  ) {
    this.finger = new SimulatedFinger(game.headlessGame);
    this.startTime = game.headlessGame.currentTimeMs;
  }

  async play(): Promise<FightOutcome> {
    const { game } = this;
    const { world } = this.context;
    while (Game.mgr === world || getOpenPopUpEntries().length > 0) {
      if (this.seconds > MAX_FIGHT_SECONDS || this.secondsWithoutProgress > MAX_SECONDS_PER_POP_UP) {
        game.errors.push(`Stuck: ${this.stateDescription}`);
        await game.leaveFight();
        break;
      }
      if (Game.mgr === world && world.gameState === Game.State.START) await this.runFightFrame();
      else await this.handlePopUp();
    }
    return { ...(this.outcome ?? this.result), errors: [...game.errors] };
  }

  private get seconds(): number {
    return (this.game.headlessGame.currentTimeMs - this.startTime) / 1000;
  }

  private get result(): FightOutcome {
    const { progress, chainsList } = this.context.world;
    const {
      seconds,
      startingWeaponId,
      secondsUntilFirstKill,
      fightSeconds,
      cardChoiceCount,
      maxWarningBrightness,
    } = this;
    const near = this.secondsNearDragon / Math.max(fightSeconds, 1);
    return {
      isWon: chainsList.length === 0,
      progress,
      seconds,
      startingWeaponId,
      secondsUntilFirstKill,
      fightSeconds,
      cardChoiceCount,
      fractionOfTimeNearDragon: near,
      maxWarningBrightness,
      errors: [],
    };
  }

  private get stateDescription(): string {
    const { gameState, chainsList } = this.context.world;
    const views = getOpenPopUpEntries().map(([path]) => path);
    return [Game.State[gameState], `${chainsList.length} dragons`, ...views].join(', ');
  }

  private async runFightFrame(): Promise<void> {
    const { context, finger, game, secondsPerFrame } = this;
    this.secondsWithoutProgress = 0;
    this.fightSeconds += secondsPerFrame;
    this.secondsUntilPlayerReacts -= secondsPerFrame;
    if (this.secondsUntilPlayerReacts <= 0) this.decideNextMove();
    if (this.heroDestination && this.fightSeconds > THINKING_SECONDS)
      finger.steerHero(context.world, this.heroDestination, secondsPerFrame);
    await game.headlessGame.runFrame(secondsPerFrame);
    if (context.world.killMonsterNum > 0) this.secondsUntilFirstKill ||= this.fightSeconds;
  }

  private decideNextMove(): void {
    const { world, style } = this.context;
    this.secondsUntilPlayerReacts = REACTION_INTERVAL_SECONDS;
    this.heroDestination = style.steer(world);
    if (isDragonNearHero(world)) this.secondsNearDragon += REACTION_INTERVAL_SECONDS;
    const glow = world.gameNode.getComponentInChildren(DangerLight)!.node.opacity / 255;
    this.maxWarningBrightness = Math.max(this.maxWarningBrightness, glow);
    this.startingWeaponId ||= world.mainRole?.skillMgr?.skills[0]?.skillCfg.equipId ?? 0;
  }

  /** Taps a button or a card in the open pop-up. If there is nothing to tap, waits for the next pop-up. */
  private async handlePopUp(): Promise<void> {
    const { game, finger, context } = this;
    finger.liftFinger();
    if (isFightEndOrRevivePopUpOpen()) this.outcome ??= this.result;
    if (!findNextTapTarget(context)) return this.wait(PAUSED_FRAME_SECONDS);
    await this.wait(THINKING_SECONDS);
    // The pop-up may have closed while the player was thinking.
    const target = findNextTapTarget(context);
    if (!target) return;
    if (getOpenPopUpEntries().some(([path]) => path.includes('FightBuff'))) this.cardChoiceCount++;
    await game.headlessGame.tap(target);
  }

  private async wait(seconds: number): Promise<void> {
    this.secondsWithoutProgress += seconds;
    await this.game.headlessGame.runFrames(Math.round(seconds / PAUSED_FRAME_SECONDS), PAUSED_FRAME_SECONDS);
  }
}

/**
 * Whether a dragon is close to the hero. Its first segment has to be below the upper third of the screen. If the hero
 * stands in the middle, the segment has to be closer to him than a third of the screen's height.
 */
function isDragonNearHero({ chainsList, passType, battlefield }: ChapterWorld): boolean {
  const sixthOfHeight = battlefield.height / 6;
  return chainsList.some(({ bodyList: [front] }) => {
    if (!front || front.curIndex <= 0) return false;
    const { x, y } = front.position;
    return passType === PassType.D360 ? Math.hypot(x, y) < 2 * sixthOfHeight : y < sixthOfHeight;
  });
}
