import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { AssetUse } from '../tables/checkTables';
import { packTables } from '../tables/packTables';
import { attempt, sourceFiles } from './sources';

export interface CompiledTables {
  /** Packed text by path. */
  texts: Record<string, string>;
  /** What the tables name of the other assets. */
  uses: AssetUse[];
  problems: string[];
}

export async function compileTables(): Promise<CompiledTables> {
  const folder = mkdtempSync(join(tmpdir(), 'tables-'));
  const problems: string[] = [];
  try {
    const uses = await attempt(problems, 'Tables', () => packTables(folder));
    const files = sourceFiles(folder, /\.txt$/);
    const texts = Object.fromEntries(files.map(({ file, path }) => [path, readFileSync(file, 'utf8')]));
    return { texts, uses: uses ?? [], problems };
  } finally {
    rmSync(folder, { recursive: true });
  }
}
