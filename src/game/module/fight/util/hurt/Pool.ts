import { ObjectPool } from '#game/framework/pool/ObjectPool';
import { Data } from './Data';

/** Pooled records. Their fields aren't reset between uses. */
export const Pool = new ObjectPool(() => new Data());
