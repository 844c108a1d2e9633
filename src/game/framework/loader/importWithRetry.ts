import { MissingFileError, platform } from '#engine';

/**
 * Loads code with `import()`, and tries a second time if the device is online. If that fails as well, the file is
 * considered missing until the page is reloaded, because updates remove old files and some browsers never retry a
 * failed import.
 */
export async function importWithRetry<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    if (!(await platform.checkIfOnline())) throw error;
  }
  // The connection may have only just returned, so try again.
  return load().catch((cause) => {
    throw new MissingFileError('The code could not be loaded', { cause });
  });
}
