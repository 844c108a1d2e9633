/*
 * Plays a first run until the lesson's key is set, and reports whether he got stuck on the way.
 * The stored run and the key are cleared first, then level 1 is entered and a loop answers
 * whatever is on top: a frame of fighting, a tap or a drag. On the pack, random actions are mixed
 * with the ones that the guide shows, until a countdown leaves only the guide. A second countdown,
 * of guided turns, ends the attempt if the key still isn't set.
 */
import type { Node, Point } from '#engine';
import { seededRandom } from '#engine/headless/seededRandom';
import { UIManager } from '#game/manager/UIManager';
import type { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import { Game } from '#game/module/fight/Game';
import type { Commonguide } from '#game/module/guides/Commonguide';
import { GuidesModel } from '#game/module/guides/GuidesModel';
import type { PackWorld } from '#game/module/ModeBackpackHero/game/PackWorld';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { dropStoredRun } from '#game/module/ModeBackpackHero/runs/startRun';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';
import { LEARNED } from '#game/module/ModeBackpackHero/view/pack/PackLesson';
import { wear } from '../chapters/outfit';
import { beside, button, openPopUps } from '../chapters/popUps';
import type { Page } from '../Page';
import { LOST, type RunOutcome, type RunPlan } from './plan';

const GUIDE = 'ui/common/alert/CommonGuide';
const STEP = 1 / 20;
/** Seconds between two things that he does. */
const PAUSE = 0.7;
/** So many things he does as he likes at most. Then he follows, until he has had enough. */
const WILFUL = 60;
/**
 * Only turns that follow the guide count, not fights or other pop-ups. The loop gives up below
 * zero, so after the 81st such turn.
 */
const PATIENT = 80;
/** Where he drops things: on the pack and beside it, from the middle of its table. */
const FIELD = { width: 700, height: 1200 };

/** A new player's first run. It is won when he has been taught, whatever he has done meanwhile. */
export async function playLesson(page: Page, { seed, ...outfit }: RunPlan): Promise<RunOutcome> {
  dropStoredRun();
  wear(outfit);
  // If the key stayed, the loop in `learn` would end at once and the run would count as won.
  ModeBackpackHeroModel.instance.fightinfopack.del(LEARNED);
  const world = await page.enter<PackWorld>(Game.Mode.BACKPACKHERO, 1, seed);
  const stuckAt = await new Newcomer(page, world, seededRandom(seed)).learn();
  await page.leave();
  const errors = stuckAt ? [...page.errors, `Stuck in the lesson: ${stuckAt}`] : [...page.errors];
  // Wave, times and losses keep the zeros of `LOST`, as only the lesson counts here.
  return { ...LOST, won: !stuckAt, errors };
}

/** Of all other pop-ups. Who has lost is taught in the next run. */
const WAYS_OUT = ['onClickGiveUp', 'onClickReward', 'close'];

class Newcomer {
  /** How many things he still does as he likes, and how often he does then. */
  private wilful: number;
  private readonly will: number;
  private patience = PATIENT;

  constructor(
    private readonly page: Page,
    private readonly world: PackWorld,
    private readonly random: () => number,
  ) {
    // Both numbers come from the seeded generator, so their order is part of what a seed repeats.
    // A first number of 0.5 gives 30, which allows 29 random turns, because `pack` counts down
    // before it compares.
    this.wilful = WILFUL * random();
    this.will = random();
  }

  /** Answers where he was left alone, if he was. */
  async learn(): Promise<string | undefined> {
    const { page, world } = this;
    while (Game.mgr === world && !ModeBackpackHeroModel.instance.fightinfopack.has(LEARNED)) {
      if (this.patience < 0) return `step ${world.packView?.lesson.step}`;
      // Without a pop-up both are undefined. Outside a fight, `tap` then falls back to its
      // default, a point beside the pop-ups.
      const [path, view] = openPopUps().at(-1) ?? [];
      const isFighting = !view && world.gameState === Game.State.START;
      if (isFighting) await page.stage.frame(STEP);
      else if (GuidesModel.instance.beginner.text?.tap === 'anywhere') await this.tap(beside());
      else if (path?.endsWith('M20_Fight_PackView')) await this.pack(view as M20_Fight_PackView);
      else if (path?.endsWith('M20_FightBuffView')) await this.tap((view as FightBuffView).itemList[0]?.node);
      else await this.tap(view && WAYS_OUT.map((way) => button(way)(view)).find((node) => node));
    }
    // Also reached when the world is gone before the lesson is over, which doesn't count as stuck.
    return undefined;
  }

  private async pack(view: M20_Fight_PackView): Promise<void> {
    // Guided turns count too, so the random part ends however small or large `will` is.
    this.wilful--;
    if (this.wilful > 0 && this.random() < this.will) await this.doAnything(view);
    else await this.follow();
  }

  private async doAnything(view: M20_Fight_PackView): Promise<void> {
    const things = [...view.allList, ...view.building.laid];
    const buttons = view.btnLayout.children.filter(
      ({ active, name }) => active && !/video|Setting/.test(name),
    );
    const pick = <T>(list: readonly T[]): T => list[Math.floor(this.random() * list.length)];
    // If this draw picks dragging and there is nothing to drag, the turn passes without a frame,
    // but `pack` has already counted it.
    if (buttons.length > 0 && this.random() < 0.2) {
      await this.tap(pick(buttons));
    } else if (things.length > 0) {
      // From -350 to 350, and `y` from -600 to 600, around the origin of the table.
      const x = (this.random() - 0.5) * FIELD.width;
      const y = (this.random() - 0.5) * FIELD.height;
      await this.drag(middleOf(pick(things).node), view.table.toWorld({ x, y }));
    }
  }

  /** Does what he is shown. */
  private async follow(): Promise<void> {
    // Turns that merely wait count as well, or a guide that shows nothing would keep him here for
    // ever.
    this.patience--;
    const { focus, hand } = GuidesModel.instance.beginner;
    const guide = UIManager.getView<Commonguide>(GUIDE);
    if (guide?.box.active && focus?.enableclick) await this.tap(guide.box);
    else if (guide?.frame.node.active && focus) await this.tap(focus.targetNode!);
    else if (guide?.box.active && hand) {
      const to = middleOf(hand.to);
      await this.drag(middleOf(hand.from), { x: to.x + hand.offset.x, y: to.y + hand.offset.y });
    } else await this.wait(PAUSE);
  }

  private async tap(target: Node | Point = beside()): Promise<void> {
    await this.page.stage.tap(target);
    await this.wait(PAUSE);
  }

  private async drag(from: Point, to: Point): Promise<void> {
    const { stage } = this.page;
    stage.touchStart(from.x, from.y);
    // Each stage of the touch gets its own frame, so that the game can react to the press and the
    // halfway point before the release.
    await stage.frame(STEP);
    stage.touchMove((from.x + to.x) / 2, (from.y + to.y) / 2);
    await stage.frame(STEP);
    stage.touchMove(to.x, to.y);
    await stage.frame(STEP);
    stage.touchEnd();
    await this.wait(PAUSE);
  }

  /**
   * Rounded to whole frames: 0.7 seconds make 14 of 0.05.
   */
  private wait(seconds: number): Promise<void> {
    return this.page.stage.frames(Math.round(seconds / STEP), STEP);
  }
}

const middleOf = (node: Node): Point => node.worldBox().center.clone();
