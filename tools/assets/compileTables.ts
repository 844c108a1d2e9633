import type { AssetReference } from '../tables/checkTables';
import { packTables } from '../tables/packTables';
import { readOrReportProblem } from './sources';

export interface CompiledTables {
  /** The compressed tables by asset path. */
  texts: Record<string, string>;
  /** References from the tables to other assets. */
  assetReferences: AssetReference[];
  problems: string[];
}

export async function compileTables(): Promise<CompiledTables> {
  const problems: string[] = [];
  const packed = await readOrReportProblem(problems, 'Tables', packTables);
  return { texts: {}, assetReferences: [], ...packed, problems };
}
