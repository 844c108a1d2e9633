import { mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { deserialize, serialize } from 'node:v8';
import { writeWhole } from './writeWhole';

/** Results of slow work, kept under a hash of all that they were made from. */
export class BuildCache {
  private readonly used = new Set<string>();

  constructor(private readonly dir: string) {
    mkdirSync(dir, { recursive: true });
  }

  async get<T>(key: string, make: () => Promise<T>): Promise<T> {
    this.used.add(key);
    const file = join(this.dir, key);
    try {
      return deserialize(readFileSync(file));
    } catch {
      const value = await make();
      writeWhole(file, serialize(value));
      return value;
    }
  }

  /** Drops what this build did not need. A name with a dot is what another build is just writing. */
  prune(): void {
    for (const name of readdirSync(this.dir)) {
      if (!this.used.has(name) && !name.includes('.')) rmSync(join(this.dir, name), { force: true });
    }
  }
}
