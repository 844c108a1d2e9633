import { type FileType, host, MissingFileError } from '../core/host';
import { loadQueue } from './loadQueue';
import { Texture, type TextureSource } from './Texture';

const RETRY_DELAY_SECONDS = 1;
/**
 * Seconds after which a failed request is no longer retried. Slightly less than 10, because the host cancels stalled
 * requests after 10 seconds, and those should not be retried.
 */
const MAX_RETRY_SECONDS = 9.5;
/**
 * The same for a file that seems to be missing. The server may just be updating the game, or a public network may have
 * redirected the request to its login page.
 */
const MAX_MISSING_SECONDS = 2.5;

type TextureRef = Pick<WeakRef<Texture>, 'deref'>;

/** Reads the files of a bundle. A file that holds several assets is fetched only once. */
export class BundleFiles {
  private readonly packedFiles = new Map<string, Promise<unknown>>();
  private readonly pendingTextures = new Map<string, Promise<Texture>>();
  /** Textures that are still in use. A texture can be garbage-collected with the last sprite frame that uses it. */
  private readonly textures = new Map<string, TextureRef>();

  constructor(private readonly bundle: string) {}

  /**
   * Reads a file and retries for about ten seconds, so that a short loss of connection, as in a lift, doesn't fail the
   * load. Most callers don't retry themselves.
   */
  async read(file: string, type: FileType, isValid = (_content: unknown) => true): Promise<unknown> {
    const start = loadQueue.seconds;
    for (;;) {
      try {
        const content = await host.loadFile(this.bundle, file, type);
        // A server may answer with an error message instead of the file.
        if (!isValid(content)) throw new Error(`${file} has unexpected content`);
        return content;
      } catch (error) {
        const limit = error instanceof MissingFileError ? MAX_MISSING_SECONDS : MAX_RETRY_SECONDS;
        if (loadQueue.seconds - start > limit) throw error;
      }
      await loadQueue.waitSeconds(RETRY_DELAY_SECONDS);
    }
  }

  /** Reads one asset from a file that holds several. Such files are small, so they stay in memory. */
  async readPackedAsset(file: string, path: string): Promise<unknown> {
    const hasPath = (content: unknown) => path in Object(content);
    const load = () => this.read(file, 'json', hasPath);
    const pack = (await startOnce(this.packedFiles, file, load)) as Record<string, unknown>;
    if (!(path in pack)) throw new Error(`"${path}" is not in the file`);
    return pack[path];
  }

  async loadTexture(file: string): Promise<Texture> {
    const loadedTexture = this.textures.get(file)?.deref();
    if (loadedTexture) return loadedTexture;
    const texture = await startOnce(this.pendingTextures, file, async () => {
      const newTexture = new Texture((await this.read(file, 'image')) as TextureSource);
      newTexture.path = file;
      this.textures.set(file, this.createWeakRef(newTexture));
      return newTexture;
    });
    this.pendingTextures.delete(file);
    return texture;
  }

  /**
   * Returns a weak reference to the texture. On older devices, which have no `WeakRef`, the bundle keeps the texture
   * until it frees the last frame that uses it.
   */
  private createWeakRef(texture: Texture): TextureRef {
    if (typeof WeakRef === 'function') return new WeakRef(texture);
    texture.onFreed = () => this.textures.delete(texture.path);
    return { deref: () => texture };
  }
}

/** Starts a job only once per key and shares its promise. A failed job is started again on the next call. */
export function startOnce<K, T>(jobs: Map<K, Promise<T>>, key: K, start: () => Promise<T>): Promise<T> {
  const existingJob = jobs.get(key);
  if (existingJob) return existingJob;
  const job = start();
  jobs.set(key, job);
  job.catch(() => jobs.delete(key));
  return job;
}
