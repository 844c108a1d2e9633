import { Cfg } from '#game/config/Cfg';
import { type Mode, viewsOf } from '#game/config/modes';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { CARD_CHOICE } from '#game/module/fight/buff/cards';
import { Game } from '#game/module/fight/Game';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { HALF_WIDTH, type LevelWorld } from '#game/module/smallModes/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import type { Page } from '../Page';
import type { LevelOutcome, LevelPlan } from './plan';
import { idle, PLAYERS } from './players';

/** How somebody plays a mode: what his finger does, several times a second. */
export interface LevelPlayer {
  /** Sideways from the middle, in units of the field; null = he leaves it alone. */
  steer(world: LevelWorld, choice: number): number | null;
  /** Where what he moves begins; the middle without it. */
  begin?(world: LevelWorld): number;
  /** What may become too much for a phone. */
  count?(world: LevelWorld): number;
  /** In levels that only end when they are lost: he has done well enough. */
  hasDoneWell?(world: LevelWorld): boolean;
}

/** Seconds between two looks at the field. */
const LOOK = 0.15;
/** Of a quick thumb, in units of the field a second. */
const PACE = 1400;
const LONGEST = 400;

/** Plays the level from the lobby and back to it. */
export async function playLevel(
  page: Page,
  { id, seed, player, choice = 0, frames = 30 }: LevelPlan,
): Promise<LevelOutcome> {
  const step = 1 / frames;
  const { type } = Cfg.MiniGameLv.get(id)!;
  const { steer, begin, count = shotsOf, hasDoneWell } = PLAYERS[type as Mode]?.[player] ?? idle;
  const world = await page.enter<LevelWorld>(type, id, seed);
  const { result } = viewsOf(type);
  let seconds = 0;
  let untilLook = 0;
  let goal: number | null = null;
  let x = begin?.(world) ?? 0;
  let most = 0;
  while (!UIManager.getView(result) && seconds < LONGEST && !hasDoneWell?.(world)) {
    if (world.gameState === Game.State.START) {
      untilLook -= step;
      if (untilLook <= 0) {
        untilLook = LOOK;
        const wish = steer(world, choice);
        goal = wish && GameUtil.clampf(wish, -HALF_WIDTH, HALF_WIDTH);
        most = Math.max(most, count(world));
      }
      if (goal !== null && goal !== x) {
        const by = Math.sign(goal - x) * Math.min(PACE * step, Math.abs(goal - x));
        world.drag(by * world.gameCamera.cutZoomRatio);
        x += by;
      }
      seconds += step;
    } else takeBestCard();
    await page.stage.frame(step);
  }
  const end = UIManager.getView<LevelResult>(result);
  const won = hasDoneWell ? hasDoneWell(world) : end?.param.isWin === true;
  if (seconds >= LONGEST) page.errors.push(`Level ${id} doesn't end`);
  if (end) end.onBtn(null, 'BackToMain');
  else Notifier.send(ListenID.Fight_BackToMain);
  await page.stage.seconds(2);
  return { won, seconds, most, errors: [...page.errors] };
}

const shotsOf = ({ bulletList }: LevelWorld): number => bulletList.size;

function takeBestCard(): void {
  const cards = UIManager.getView(CARD_CHOICE)?.itemList ?? [];
  if (cards.length === 0 || !cards.every(({ isCanClick }) => isCanClick)) return;
  cards.reduce((best, card) => (card.rarity > best.rarity ? card : best)).onClick();
}
