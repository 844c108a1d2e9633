import { Page } from './Page';

/**
 * Makes this process one of a crew: a page on which it plays one plan after the other. A fight that can't be played has
 * the outcome `lost`, with the reason among its errors.
 */
export async function work<Plan, Outcome extends { errors: string[] }>(
  play: (page: Page, plan: Plan) => Promise<Outcome>,
  lost: Outcome,
): Promise<void> {
  const page = await Page.open();
  process.on('message', async (plan: Plan) => {
    const outcome = await play(page, plan).catch((error) => ({ ...lost, errors: [String(error)] }));
    process.send!(outcome);
  });
  process.send!('ready');
}
