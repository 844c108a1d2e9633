import { ObjectPool } from '#game/framework/pool/ObjectPool';
import { Data } from './Data';

/** Pool of hits. Their fields aren't reset when they are reused. */
export const Pool = new ObjectPool(() => new Data());
