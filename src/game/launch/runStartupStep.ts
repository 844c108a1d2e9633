import { log } from '#engine';

/** Runs one step of the start. If it fails, the error is reported and the start continues without it. */
export async function runStartupStep(step: string, run: () => unknown): Promise<void> {
  try {
    await run();
  } catch (failure) {
    if (failure instanceof Error) log.report(`Start, ${step}`, failure);
    // A service rejected the request. Log only the code, because the response may contain personal data.
    else log.info(`[start] ${step} was rejected:`, Object(failure).code);
  }
}
