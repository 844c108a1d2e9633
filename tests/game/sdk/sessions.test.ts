import { expect, it, vi } from 'vitest';
import { createSeededRandom } from '#engine/headless/seededRandom';
import { type Failure, type Player, type Session, SessionSimulator } from './SessionSimulator';

await vi.hoisted(async () => {
  const { ENVIRONMENT } = await import('./TestServer');
  for (const [name, value] of Object.entries(ENVIRONMENT)) vi.stubEnv(name, value);
});

const FOREVER = 1e9;

const fail = (operation: Failure['operation'], from: number, to: number, entry?: string): Failure => ({
  operation,
  from,
  to,
  entry,
});
const OFFLINE = fail('network', 0, FOREVER);

/**
 * The player earns items twice. The page is killed before the second upload, so the cloud save only contains the first
 * items.
 */
const TWO_EARNINGS: Session = { player: 'ann', earnsAtSeconds: [1, 13], seconds: 18, isKilled: true };

it.each<[string, Session[]]>([
  [
    "storage can't be read for a moment",
    [TWO_EARNINGS, { player: 'ann', failures: [fail('reads', 0, 1.5)] }],
  ],
  [
    "storage can't be read until shortly before the login gives up",
    [TWO_EARNINGS, { player: 'ann', failures: [fail('reads', 0, 4.5)] }],
  ],
  [
    "storage can't be read until after the login",
    [TWO_EARNINGS, { player: 'ann', failures: [fail('reads', 0, 8)], seconds: 32 }],
  ],
  [
    "one entry can't be read at first, and nothing can be read when the login gives up",
    [
      TWO_EARNINGS,
      { player: 'ann', failures: [fail('reads', 0, 4, 'VIruRiza'), fail('reads', 3, 7)], seconds: 32 },
    ],
  ],
  [
    'the name of the last player can never be read',
    [TWO_EARNINGS, { player: 'ann', failures: [fail('reads', 0, FOREVER, 'dragonPlayer')] }],
  ],
  [
    'the name of the last player can never be read, and the platform identifies the player late',
    [
      TWO_EARNINGS,
      { latePlayer: ['ann', 1], failures: [fail('reads', 0, FOREVER, 'dragonPlayer')], seconds: 32 },
    ],
  ],
  [
    'storage rejects writes until the page is closed, and the next session is offline',
    [
      { player: 'ann', earnsAtSeconds: [12], failures: [fail('writes', 12, 13.9)], seconds: 14 },
      { player: 'ann', failures: [OFFLINE] },
    ],
  ],
  [
    'storage rejects writes for 12 seconds, and the player earns more in an offline session',
    [
      { player: 'ann', earnsAtSeconds: [12], failures: [fail('writes', 12, 23.9)], seconds: 24 },
      { player: 'ann', earnsAtSeconds: [1], failures: [OFFLINE], seconds: 5 },
    ],
  ],
  [
    "storage rejects writes for 12 seconds, and the platform doesn't identify the player in the next session",
    [
      { player: 'ann', earnsAtSeconds: [12], failures: [fail('writes', 12, 24)], seconds: 45 },
      { earnsAtSeconds: [1] },
    ],
  ],
  [
    'storage rejects writes for 12 seconds, and the page is killed before the next upload',
    [
      {
        player: 'ann',
        earnsAtSeconds: [1, 13],
        failures: [fail('writes', 0, 12)],
        seconds: 24,
        isKilled: true,
      },
    ],
  ],
  [
    'storage ignores writes without an error',
    [
      { player: 'ann', earnsAtSeconds: [1] },
      { player: 'ann', earnsAtSeconds: [1], failures: [fail('lost writes', 0, 4)], seconds: 5 },
    ],
  ],
  [
    'another player logs in shortly after storage has rejected writes',
    [
      {
        player: 'ann',
        latePlayer: ['bob', 7],
        earnsAtSeconds: [2],
        failures: [fail('writes', 0, 4.5)],
        seconds: 8,
      },
    ],
  ],
  [
    'the host always identifies a new player late',
    [{ player: 'ann' }, { latePlayer: ['bob', 6], earnsAtSeconds: [8] }, { latePlayer: ['bob', 6] }],
  ],
  [
    'two players take turns every few minutes, and the platform identifies them late',
    [
      { player: 'ann', earnsAtSeconds: [1] },
      { latePlayer: ['bob', 6], earnsAtSeconds: [8] },
      { latePlayer: ['ann', 6], earnsAtSeconds: [8], clockShiftHours: -0.95 },
      { latePlayer: ['bob', 6], earnsAtSeconds: [8], clockShiftHours: -0.95 },
    ],
  ],
  [
    'the platform identifies the same player late twice within minutes, with another player in between',
    [
      { player: 'ann', earnsAtSeconds: [1] },
      { latePlayer: ['bob', 6], earnsAtSeconds: [8] },
      { player: 'ann', clockShiftHours: -0.95 },
      { latePlayer: ['bob', 6], earnsAtSeconds: [8], clockShiftHours: -0.95 },
    ],
  ],
  [
    "storage can't be read until after the login, and the platform identifies the player even later",
    [
      { player: 'ann', earnsAtSeconds: [1] },
      { latePlayer: ['ann', 12], earnsAtSeconds: [14, 10], failures: [fail('reads', 0, 8)], seconds: 32 },
    ],
  ],
  [
    "storage can't be read when the platform identifies the player for the first time",
    [{ earnsAtSeconds: [1] }, { player: 'ann', failures: [fail('reads', 0, 8)], seconds: 32 }],
  ],
  [
    "storage can't be read in the session after the platform has identified the player for the first time",
    [
      { latePlayer: ['ann', 1], earnsAtSeconds: [2], seconds: 3 },
      { player: 'ann', failures: [fail('reads', 0, 4.5), fail('reads', 0, 12, 'userdata')], seconds: 3 },
    ],
  ],
])('no player loses progress if %s', async (_condition, sessions) => {
  expect(await SessionSimulator.run(sessions)).toEqual([]);
});

/** Creates one to four sessions in which anything may fail for a while, and sometimes forever. */
function createSessions(seed: number): Session[] {
  const random = createSeededRandom(seed);
  const below = (end: number) => Math.floor(random() * end);
  const pick = <T>(...list: T[]): T => list[below(list.length)]!;
  const pickPlayer = () => pick<Player>('ann', 'ann', 'bob');
  const pickEntry = () => pick(undefined, undefined, 'userdata', 'VIruRiza', 'dragonPlayer', 'dragonPage');

  const createFailure = (): Failure => {
    const operation = pick<Failure['operation']>(
      'reads',
      'reads',
      'writes',
      'lost writes',
      'longer writes',
      'network',
      'answers',
    );
    const from = pick(0, 0, below(8));
    return fail(operation, from, from + pick(0.2, 1.5, operation === 'reads' ? 4 : 12), pickEntry());
  };
  const createLongFailures = (): Failure[] => {
    const operation = pick<Failure['operation']>('reads', 'writes', 'lost writes');
    const failure = fail(operation, 0, operation === 'reads' ? pick(8, 20, FOREVER) : FOREVER, pickEntry());
    // If writes to storage fail, the session also has to be offline. Otherwise the cloud save would be newer than the
    // save on the device, and replace it.
    return operation === 'reads' ? [failure] : [failure, OFFLINE];
  };
  const createSession = (): Session => {
    const player = pick(undefined, pickPlayer(), pickPlayer());
    return {
      player,
      latePlayer: random() < (player ? 0.05 : 0.5) ? [pickPlayer(), below(15)] : undefined,
      earnsAtSeconds: Array.from({ length: below(3) }, () => below(15)),
      failures: random() < 0.15 ? createLongFailures() : Array.from({ length: below(3) }, createFailure),
      clockShiftHours: pick(0, 0, 0, -25.5, -2.5, 24.5),
      // This is long enough for the game to repeat rejected writes.
      seconds: 32,
      isKilled: random() < 0.3,
      killedAfterSeconds: random() < 0.1 ? below(60) / 10 : undefined,
    };
  };
  return Array.from({ length: 1 + below(4) }, createSession);
}

const SERIES_COUNT = 300;

it(`no player loses progress in ${SERIES_COUNT} random series of sessions`, async () => {
  for (let seed = 1; seed <= SERIES_COUNT; seed++) {
    const sessions = createSessions(seed);
    const problems = await SessionSimulator.run(sessions);
    const description = sessions.map((session) => JSON.stringify(session)).join('\n');
    expect(problems, `Seed ${seed}:\n${description}\n`).toEqual([]);
  }
});
