import { log } from '#engine';

/** Runs a startup step. If the step fails, the error is reported and the startup continues. */
export async function runStartupStep(step: string, run: () => unknown): Promise<void> {
  try {
    await run();
  } catch (failure) {
    if (failure instanceof Error) log.report(`Start, ${step}`, failure);
    // A server rejected the request. Only the code is logged, because the response may contain personal data.
    else log.info(`[start] ${step} was rejected:`, Object(failure).code);
  }
}
