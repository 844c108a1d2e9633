import { host, MissingFile } from '#engine';

/**
 * Brings code by its `import()`. What fails although the network answers is gone for this page: some browsers never ask
 * again for what failed once, and an update takes old code away.
 */
export async function fetchCode<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    if (!(await host.isOnline())) throw error;
  }
  // The network may only just be back.
  return load().catch((cause) => {
    throw new MissingFile('The code did not come', { cause });
  });
}
