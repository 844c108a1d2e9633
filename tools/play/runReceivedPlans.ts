import { SimulatedGame } from './SimulatedGame';

/**
 * Makes this process a worker of a `WorkerPool`. It starts the game once, and then plays one fight after another. If a
 * fight can't be played, its outcome is `crashedOutcome` with the error message.
 */
export async function runReceivedPlans<Plan, Outcome extends { errors: string[] }>(
  play: (game: SimulatedGame, plan: Plan) => Promise<Outcome>,
  crashedOutcome: Outcome,
): Promise<void> {
  const game = await SimulatedGame.open();
  process.on('message', async (plan: Plan) => {
    const outcome = await play(game, plan).catch((error) => ({ ...crashedOutcome, errors: [String(error)] }));
    process.send!(outcome);
  });
  process.send!('ready');
}
