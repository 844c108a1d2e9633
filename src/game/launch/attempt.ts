import { log } from '#engine';

/** Runs one step of the start. What fails is reported, and the start goes on without it. */
export async function attempt(step: string, run: () => unknown): Promise<void> {
  try {
    await run();
  } catch (failure) {
    if (failure instanceof Error) log.report(`Start, ${step}`, failure);
    // A service that refuses: its answer may hold what belongs to the player alone.
    else log.info(`[start] no ${step}:`, Object(failure).code);
  }
}
