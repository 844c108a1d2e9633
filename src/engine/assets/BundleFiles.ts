import { type FileKind, host, MissingFile } from '../core/host';
import { finishedLoads } from './finishedLoads';
import { Texture, type TextureSource } from './Texture';

/** Seconds between two questions for a file that the network refuses. */
const PAUSE = 1;
/** It is given up after ten, and so is at once what the host has waited ten seconds for. */
const PATIENCE = 9.5;

type Living = Pick<WeakRef<Texture>, 'deref'>;

/** The files of a bundle. One that holds several assets is fetched once, however many are asked for. */
export class BundleFiles {
  private readonly packs = new Map<string, Promise<unknown>>();
  private readonly fetching = new Map<string, Promise<Texture>>();
  /** A texture lives as long as any frame on it does; until then it is found here. */
  private readonly textures = new Map<string, Living>();

  constructor(private readonly bundle: string) {}

  /** What is refused for a moment, as in a lift, comes all the same: most callers ask only once. */
  async read(file: string, kind: FileKind, isRight = (_content: unknown) => true): Promise<unknown> {
    const end = finishedLoads.seconds + PATIENCE;
    for (;;) {
      try {
        const content = await host.file(this.bundle, file, kind);
        // A server may tell of its trouble in words of its own.
        if (!isRight(content)) throw new Error(`${file} came with something else in it`);
        return content;
      } catch (error) {
        if (error instanceof MissingFile || finishedLoads.seconds > end) throw error;
      }
      await finishedLoads.pause(PAUSE);
    }
  }

  /** A part of a packed file; the file stays in memory, it is small. */
  async packed(file: string, path: string): Promise<unknown> {
    const isPack = (content: unknown) => path in Object(content);
    const load = () => this.read(file, 'json', isPack);
    const pack = (await once(this.packs, file, load)) as Record<string, unknown>;
    if (!(path in pack)) throw new Error(`"${path}" is not in the file`);
    return pack[path];
  }

  async texture(file: string): Promise<Texture> {
    const alive = this.textures.get(file)?.deref();
    if (alive) return alive;
    const texture = await once(this.fetching, file, async () => {
      const fresh = new Texture((await this.read(file, 'image')) as TextureSource);
      fresh.path = file;
      this.textures.set(file, this.watch(fresh));
      return fresh;
    });
    this.fetching.delete(file);
    return texture;
  }

  /** Old devices can't watch: there it is forgotten with the last frame that the bundle has. */
  private watch(texture: Texture): Living {
    if (typeof WeakRef === 'function') return new WeakRef(texture);
    texture.forget = () => this.textures.delete(texture.path);
    return { deref: () => texture };
  }
}

/** Shares a running or finished job; a failed one is done again when next asked for. */
export function once<K, T>(jobs: Map<K, Promise<T>>, key: K, start: () => Promise<T>): Promise<T> {
  const known = jobs.get(key);
  if (known) return known;
  const job = start();
  jobs.set(key, job);
  job.catch(() => jobs.delete(key));
  return job;
}
