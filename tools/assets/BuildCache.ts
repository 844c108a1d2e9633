import { mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { deserialize, serialize } from 'node:v8';
import { writeAtomically } from './writeAtomically';

/** Caches the results of slow build steps in files. Each key is a hash of everything that the result depends on. */
export class BuildCache {
  private readonly usedKeys = new Set<string>();

  constructor(private readonly dir: string) {
    mkdirSync(dir, { recursive: true });
  }

  async get<T>(key: string, make: () => Promise<T>): Promise<T> {
    this.usedKeys.add(key);
    const file = join(this.dir, key);
    try {
      return deserialize(readFileSync(file));
    } catch {
      const value = await make();
      writeAtomically(file, serialize(value));
      return value;
    }
  }

  /**
   * Deletes the entries that this build didn't use. Files with a dot in their name are kept, because another build is
   * still writing them.
   */
  removeUnusedEntries(): void {
    for (const name of readdirSync(this.dir)) {
      if (!this.usedKeys.has(name) && !name.includes('.')) rmSync(join(this.dir, name), { force: true });
    }
  }
}
