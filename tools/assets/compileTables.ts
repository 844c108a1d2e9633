import type { AssetReference } from '../tables/checkTables';
import { packTables } from '../tables/packTables';
import { tryOrReport } from './sources';

export interface CompiledTables {
  /** The compressed tables by asset path. */
  texts: Record<string, string>;
  /** References from the tables to other assets. */
  uses: AssetReference[];
  problems: string[];
}

export async function compileTables(): Promise<CompiledTables> {
  const problems: string[] = [];
  const packed = await tryOrReport(problems, 'Tables', packTables);
  return { texts: {}, uses: [], ...packed, problems };
}
