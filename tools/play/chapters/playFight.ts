import { Game } from '#game/module/fight/Game';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';
import { PassType } from '#game/module/ModeChains/game/kinds';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import type { Page } from '../Page';
import { Hand } from './Hand';
import { type Manner, manners } from './manners';
import { wear } from './outfit';
import type { Outcome, Plan } from './plan';
import { isDecided, type Mood, nextTap, openPopUps } from './popUps';

/** As on a slow phone. */
const STEP = 1 / 20;
/** While the fight stands still. */
const LONG_STEP = 0.1;
/** Seconds between two looks at the field. */
const LOOK = 0.2;
/** Seconds for which the player thinks about a choice, or about his first move. */
const THOUGHT = 1.2;
/** Seconds after which a fight is stuck, or a pop-up that can't be answered. */
const LONGEST_FIGHT = 900;
const LONGEST_WAIT = 15;
/** In one of so many fights he comes back whenever he falls. */
const REVIVES = 4;

/** Plays the level from the lobby and back to it. */
export async function playFight(page: Page, plan: Plan): Promise<Outcome> {
  const { lvid, seed, first, toughness = 1 } = plan;
  wear(plan);
  ModeChainsModel.instance.gmDiff = toughness - 1;
  const world = await page.enter<ChainsWorld>(Game.Mode.CHAINS, lvid, seed);
  const manner = manners[plan.manner];
  return new Fight(page, { world, manner, first, revives: seed % REVIVES === 0 }).play();
}

class Fight {
  private readonly hand: Hand;
  private readonly start: number;
  private outcome: Outcome | null = null;
  private firstKill = 0;
  private weapon = 0;
  private untilLook = 0;
  private goal: ReturnType<Manner['steer']> = null;
  private waited = 0;
  private fought = 0;
  private choices = 0;
  private near = 0;
  private glow = 0;

  constructor(
    private readonly page: Page,
    private readonly mood: Mood,
  ) {
    this.hand = new Hand(page.stage);
    this.start = page.stage.now;
  }

  async play(): Promise<Outcome> {
    const { page } = this;
    const { world } = this.mood;
    while (Game.mgr === world || openPopUps().length > 0) {
      if (this.seconds > LONGEST_FIGHT || this.waited > LONGEST_WAIT) {
        page.errors.push(`Stuck: ${this.situation}`);
        await page.leave();
        break;
      }
      if (Game.mgr === world && world.gameState === Game.State.START) await this.fightOn();
      else await this.answer();
    }
    return { ...(this.outcome ?? this.result), errors: [...page.errors] };
  }

  private get seconds(): number {
    return (this.page.stage.now - this.start) / 1000;
  }

  private get result(): Outcome {
    const { progress, chainsList } = this.mood.world;
    const { seconds, weapon, firstKill, fought, choices, glow } = this;
    const near = this.near / Math.max(fought, 1);
    return {
      won: chainsList.length === 0,
      progress,
      seconds,
      weapon,
      firstKill,
      fought,
      choices,
      near,
      glow,
      errors: [],
    };
  }

  private get situation(): string {
    const { gameState, chainsList } = this.mood.world;
    const views = openPopUps().map(([path]) => path);
    return [Game.State[gameState], `${chainsList.length} dragons`, ...views].join(', ');
  }

  private async fightOn(): Promise<void> {
    const { mood, hand, page } = this;
    this.waited = 0;
    this.fought += STEP;
    this.untilLook -= STEP;
    if (this.untilLook <= 0) this.look();
    if (this.goal && this.fought > THOUGHT) hand.steer(mood.world, this.goal, STEP);
    await page.stage.frame(STEP);
    if (mood.world.killMonsterNum > 0) this.firstKill ||= this.fought;
  }

  private look(): void {
    const { world, manner } = this.mood;
    this.untilLook = LOOK;
    this.goal = manner.steer(world);
    if (isNear(world)) this.near += LOOK;
    const glow = world.gameNode.getComponentInChildren(DangerLight)!.node.opacity / 255;
    this.glow = Math.max(this.glow, glow);
    this.weapon ||= world.mainRole?.skillMgr?.skills[0]?.skillCfg.equipId ?? 0;
  }

  /** Something is open, or comes. */
  private async answer(): Promise<void> {
    const { page, hand, mood } = this;
    hand.lift();
    if (isDecided()) this.outcome ??= this.result;
    if (!nextTap(mood)) return this.wait(LONG_STEP);
    await this.wait(THOUGHT);
    // It may have gone meanwhile.
    const target = nextTap(mood);
    if (!target) return;
    if (openPopUps().some(([path]) => path.includes('FightBuff'))) this.choices++;
    await page.stage.tap(target);
  }

  private async wait(seconds: number): Promise<void> {
    this.waited += seconds;
    await this.page.stage.frames(Math.round(seconds / LONG_STEP), LONG_STEP);
  }
}

/** The first section of some dragon is below the screen's upper third, or as near where he stands in the middle. */
function isNear({ chainsList, passType, field }: ChainsWorld): boolean {
  const third = field.height / 6;
  return chainsList.some(({ bodyList: [front] }) => {
    if (!front || front.curIndex <= 0) return false;
    const { x, y } = front.position;
    return passType === PassType.D360 ? Math.hypot(x, y) < 2 * third : y < third;
  });
}
