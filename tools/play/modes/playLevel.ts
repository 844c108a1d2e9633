import { Cfg } from '#game/config/Cfg';
import { getModeViewPaths, type Mode } from '#game/config/modes';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { CARD_CHOICE_VIEW_PATH } from '#game/module/fight/buff/cards';
import { Game } from '#game/module/fight/Game';
import type { LevelResult } from '#game/module/miniGames/LevelResult';
import { HALF_FIELD_WIDTH, type LevelWorld } from '#game/module/miniGames/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import { getSecondsPerFrame } from '../frameRates';
import type { SimulatedGame } from '../SimulatedGame';
import type { LevelOutcome, LevelPlan } from './levelPlan';
import { idle, SIMULATED_PLAYERS_BY_MODE } from './players';

/**
 * How a simulated player plays a mini-game. `makeMove` is called several times per second, like a player who looks at
 * the screen and reacts.
 */
export interface LevelPlayer {
  /**
   * Returns the horizontal position to which the player drags the hero, in field units from the middle. Null means that
   * the hero stays where he is.
   */
  makeMove(world: LevelWorld, choice: number): number | null;
  /** Returns the initial x position of the object that the player drags. The default is the middle. */
  getInitialHeroX?(world: LevelWorld): number;
  /**
   * Counts the objects on the field, because too many of them would be slow on a phone. By default, these are the
   * bullets.
   */
  countObjectsOnField?(world: LevelWorld): number;
  /** Whether the player has done well enough, in levels that only end when they are lost. */
  hasReachedGoal?(world: LevelWorld): boolean;
}

/** Interval in seconds at which the player looks at the field and reacts. */
const REACTION_INTERVAL_SECONDS = 0.15;
/** Speed of a quick thumb, in field units per second. */
const FINGER_SPEED = 1400;
const MAX_FIGHT_SECONDS = 400;

/** Simulates a fight in a mini-game, from the lobby until the player is back there. */
export async function playLevel(
  game: SimulatedGame,
  { id, seed, simulatedPlayerName, playerChoice = 0 }: LevelPlan,
): Promise<LevelOutcome> {
  const secondsPerFrame = getSecondsPerFrame(seed);
  const { type } = Cfg.MiniGameLv.get(id)!;
  const {
    makeMove,
    getInitialHeroX,
    countObjectsOnField = countBullets,
    hasReachedGoal,
  } = SIMULATED_PLAYERS_BY_MODE[type as Mode]?.[simulatedPlayerName] ?? idle;
  const world = await game.openLevel<LevelWorld>(type, id, seed);
  const { result } = getModeViewPaths(type);
  let seconds = 0;
  let secondsUntilLook = 0;
  let goal: number | null = null;
  let x = getInitialHeroX?.(world) ?? 0;
  let maxObjects = 0;
  while (!UIManager.getView(result) && seconds < MAX_FIGHT_SECONDS && !hasReachedGoal?.(world)) {
    if (world.gameState === Game.State.START) {
      secondsUntilLook -= secondsPerFrame;
      if (secondsUntilLook <= 0) {
        secondsUntilLook = REACTION_INTERVAL_SECONDS;
        const wantedX = makeMove(world, playerChoice);
        goal = wantedX && GameUtil.clampf(wantedX, -HALF_FIELD_WIDTH, HALF_FIELD_WIDTH);
        maxObjects = Math.max(maxObjects, countObjectsOnField(world));
      }
      if (goal !== null && goal !== x) {
        const movement = Math.sign(goal - x) * Math.min(FINGER_SPEED * secondsPerFrame, Math.abs(goal - x));
        world.handleDrag(movement * world.gameCamera.cutZoomRatio);
        x += movement;
      }
      seconds += secondsPerFrame;
    } else chooseBestCard();
    await game.headlessGame.runFrame(secondsPerFrame);
  }
  const resultView = UIManager.getView<LevelResult>(result);
  const won = hasReachedGoal ? hasReachedGoal(world) : resultView?.param.isWin === true;
  if (seconds >= MAX_FIGHT_SECONDS) game.errors.push(`Level ${id} doesn't end`);
  if (resultView) resultView.onBtn(null, 'BackToMain');
  else Notifier.send(ListenID.Fight_BackToMain);
  await game.headlessGame.runSeconds(2);
  return { isWon: won, seconds, maxMovingObjectCount: maxObjects, errors: [...game.errors] };
}

const countBullets = ({ bulletList }: LevelWorld): number => bulletList.size;

function chooseBestCard(): void {
  const cards = UIManager.getView(CARD_CHOICE_VIEW_PATH)?.itemList ?? [];
  if (cards.length === 0 || !cards.every(({ isCanClick }) => isCanClick)) return;
  cards.reduce((best, card) => (card.rarity > best.rarity ? card : best)).onClick();
}
