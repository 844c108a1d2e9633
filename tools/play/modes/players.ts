import { Mode } from '#game/config/modes';
import { HALF_WIDTH } from '#game/module/smallModes/LevelWorld';
import { careful as attack } from './allOutAttack';
import { anywhere, likeOnLike } from './fruits';
import { careful as guarding } from './guardingMid';
import { cutter, hacker } from './honey';
import { greedy } from './jumpBall';
import { drag } from './manGuards';
import { careful as pickUpBullets } from './pickUpBullets';
import { RESTS } from './plan';
import type { LevelPlayer } from './playLevel';
import { shoot } from './rebound';
import { random, skilled } from './throwingKnife';
import { careful as tideDefence } from './tideDefend';

/** Somebody who never touches the screen. */
export const idle: LevelPlayer = { steer: () => null };

/** Stays where he was told, of so many places from edge to edge. */
const atRest = (player: LevelPlayer): LevelPlayer => ({
  ...player,
  steer: (_, choice) => HALF_WIDTH * ((2 * choice + 1) / RESTS - 1),
});

/** Those who try the levels of each mode out, by their names. */
export const PLAYERS: Partial<Record<Mode, Record<string, LevelPlayer>>> = {
  [Mode.THROWINGKNIFE]: { skilled, random },
  [Mode.PICKUPBULLETS]: { care: pickUpBullets, rest: atRest(pickUpBullets) },
  [Mode.TIDEDEFEND]: { care: tideDefence, rest: atRest(tideDefence) },
  [Mode.ALLOUTATTACK]: { care: attack, rest: atRest(attack) },
  [Mode.GUARDINGMID]: { care: guarding, rest: atRest(guarding) },
  [Mode.JUMPBALL]: { care: greedy, idle },
  [Mode.BULLETSREBOUND]: { shoot },
  [Mode.MANGUARDS]: { drag },
  [Mode.MATERIAL]: { cutter, hacker, likeOnLike, anywhere },
};
