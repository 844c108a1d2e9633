import { Page } from './Page';
import { type Plan, playFight } from './playFight';

/** A process of the crew: one page, on which one fight follows the other. */
const page = await Page.open();
process.on('message', async (plan: Plan) => {
  process.send!(await playFight(page, plan));
});
process.send!('ready');
