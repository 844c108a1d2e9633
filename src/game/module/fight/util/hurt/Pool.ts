import { ObjectPool } from '#game/framework/pool/ObjectPool';
import { Data } from './Data';

/** Records that keep their fields between uses. */
export const Pool = new ObjectPool(() => new Data());
