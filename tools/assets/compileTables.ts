import type { AssetUse } from '../tables/checkTables';
import { packTables } from '../tables/packTables';
import { attempt } from './sources';

export interface CompiledTables {
  /** Packed text by path. */
  texts: Record<string, string>;
  /** What the tables name of the other assets. */
  uses: AssetUse[];
  problems: string[];
}

export async function compileTables(): Promise<CompiledTables> {
  const problems: string[] = [];
  const packed = await attempt(problems, 'Tables', packTables);
  return { texts: {}, uses: [], ...packed, problems };
}
