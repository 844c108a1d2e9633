import { mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { deserialize, serialize } from 'node:v8';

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
      // Two builds may run at once: nobody may read half a file.
      const half = `${file}.${process.pid}`;
      writeFileSync(half, serialize(value));
      renameSync(half, file);
      return value;
    }
  }

  /** Drops what this build did not need. */
  prune(): void {
    for (const name of readdirSync(this.dir))
      if (!this.used.has(name)) rmSync(join(this.dir, name), { force: true });
  }
}
