import { Mode } from '#game/config/modes';
import { careful as attack, idle as waiting } from './allOutAttack';
import { anywhere, likeOnLike } from './fruits';
import { careful as guarding } from './guardingMid';
import { cutter, hacker } from './honey';
import { greedy } from './jumpBall';
import { drag } from './manGuards';
import { careful as pickUpBullets } from './pickUpBullets';
import type { LevelPlayer } from './playLevel';
import { shoot } from './rebound';
import { random, skilled } from './throwingKnife';
import { careful as tideDefence } from './tideDefend';

/** Somebody who never touches the screen. */
export const idle: LevelPlayer = { steer: () => null };

/** Those who try the levels of each mode out, by their names. */
export const PLAYERS: Partial<Record<Mode, Record<string, LevelPlayer>>> = {
  [Mode.THROWINGKNIFE]: { skilled, random },
  [Mode.PICKUPBULLETS]: { care: pickUpBullets, idle: { ...idle, count: pickUpBullets.count } },
  [Mode.TIDEDEFEND]: { care: tideDefence, idle },
  [Mode.ALLOUTATTACK]: { care: attack, idle: waiting },
  [Mode.GUARDINGMID]: { care: guarding, idle },
  [Mode.JUMPBALL]: { care: greedy, idle },
  [Mode.BULLETSREBOUND]: { shoot },
  [Mode.MANGUARDS]: { drag },
  [Mode.MATERIAL]: { cutter, hacker, likeOnLike, anywhere },
};
