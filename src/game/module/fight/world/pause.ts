import { Tween } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { FightWorld } from './FightWorld';
import { State } from './State';

/**
 * Pauses or resumes everything that belongs to the fight. This never starts a fight that hasn't begun or has already
 * ended.
 */
export function setPause(world: FightWorld, paused: boolean): void {
  const hasBegun = world.gameState !== State.NONE || world.isOver;
  if (!hasBegun || (!paused && world.gameState !== State.PAUSE)) return;
  const resumedState = world.isOver ? State.NONE : State.START;
  world.gameState = paused ? State.PAUSE : resumedState;
  const { Game } = GameSeting.TweenType;
  if (paused) Tween.pauseByTag(Game);
  else Tween.resumeByTag(Game);
  world.pauseAllActions(paused);
  world.colliderWorld.enable = !paused;
  if (world.bronMonsterMgr) world.bronMonsterMgr.enabled = !paused;
}
