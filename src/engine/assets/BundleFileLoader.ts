import { type FileType, MissingFileError, platform } from '../core/platform';
import { loadQueue } from './loadQueue';
import { Texture, type TextureSource } from './Texture';

const RETRY_DELAY_SECONDS = 1;
/**
 * Seconds after which a failed request is no longer retried. The platform cancels stalled requests after 10 seconds.
 * The limit is slightly lower, so that these requests aren't retried.
 */
const RETRY_PERIOD_SECONDS = 9.5;
/**
 * Seconds after which a missing file is no longer requested again. Retrying helps if the server is just being updated,
 * or if a public network has redirected the request to its login page.
 */
const MISSING_FILE_RETRY_PERIOD_SECONDS = 2.5;

type TextureRef = Pick<WeakRef<Texture>, 'deref'>;

/** Reads the files of a bundle. A file that holds several assets is fetched only once. */
export class BundleFileLoader {
  private readonly packedFilePromises = new Map<string, Promise<unknown>>();
  private readonly texturePromises = new Map<string, Promise<Texture>>();
  /**
   * Textures by file. The references are weak, so that a texture can be garbage-collected together with the last sprite
   * frame that uses it.
   */
  private readonly textureReferences = new Map<string, TextureRef>();

  constructor(private readonly bundle: string) {}

  /**
   * Reads a file. Failed requests are retried for about ten seconds, because the connection may be lost for a moment
   * and most callers don't retry themselves.
   */
  async readFile(file: string, type: FileType, isValid = (_content: unknown) => true): Promise<unknown> {
    const start = loadQueue.elapsedSeconds;
    for (;;) {
      try {
        const content = await platform.loadFile(this.bundle, file, type);
        // A server may respond with an error page instead of the file.
        if (!isValid(content)) throw new Error(`${file} has unexpected content`);
        return content;
      } catch (error) {
        const limit =
          error instanceof MissingFileError ? MISSING_FILE_RETRY_PERIOD_SECONDS : RETRY_PERIOD_SECONDS;
        if (loadQueue.elapsedSeconds - start > limit) throw error;
      }
      await loadQueue.waitSeconds(RETRY_DELAY_SECONDS);
    }
  }

  /** Reads one asset from a file that contains several. Such files are small, so they stay in memory. */
  async readPackedAsset(file: string, path: string): Promise<unknown> {
    const hasPath = (content: unknown) => path in Object(content);
    const load = () => this.readFile(file, 'json', hasPath);
    const assetsByPath = (await startOnce(this.packedFilePromises, file, load)) as Record<string, unknown>;
    if (!(path in assetsByPath)) throw new Error(`"${path}" is not in the file`);
    return assetsByPath[path];
  }

  async loadTexture(file: string): Promise<Texture> {
    const loadedTexture = this.textureReferences.get(file)?.deref();
    if (loadedTexture) return loadedTexture;
    const texture = await startOnce(this.texturePromises, file, async () => {
      const newTexture = new Texture((await this.readFile(file, 'image')) as TextureSource);
      newTexture.path = file;
      this.textureReferences.set(file, this.createWeakReference(newTexture));
      return newTexture;
    });
    this.texturePromises.delete(file);
    return texture;
  }

  /**
   * Returns a weak reference to the texture. On older devices without `WeakRef`, it returns a normal reference, which
   * is removed when the texture is freed.
   */
  private createWeakReference(texture: Texture): TextureRef {
    if (typeof WeakRef === 'function') return new WeakRef(texture);
    texture.onFreed = () => this.textureReferences.delete(texture.path);
    return { deref: () => texture };
  }
}

/**
 * Starts an asynchronous operation only once per key and returns the same promise to all callers. After a failure, the
 * next call starts the operation again.
 */
export function startOnce<K, T>(jobs: Map<K, Promise<T>>, key: K, start: () => Promise<T>): Promise<T> {
  const existingJob = jobs.get(key);
  if (existingJob) return existingJob;
  const job = start();
  jobs.set(key, job);
  job.catch(() => jobs.delete(key));
  return job;
}
