import { host, MissingFileError } from '#engine';

/**
 * Loads code with `import()`. If that fails while online, the code counts as missing until the page is reloaded,
 * because some browsers never retry a failed import and updates remove old files.
 */
export async function importWithRetry<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    if (!(await host.isOnline())) throw error;
  }
  // The connection may have just returned, so try again.
  return load().catch((cause) => {
    throw new MissingFileError('The code could not be loaded', { cause });
  });
}
