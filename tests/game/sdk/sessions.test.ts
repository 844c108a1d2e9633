import { expect, it, vi } from 'vitest';
import { createSeededRandom } from '#engine/headless/seededRandom';
import { type Failure, type Player, type Session, SessionSimulator } from './SessionSimulator';

await vi.hoisted(async () => {
  const { ENVIRONMENT_VARIABLES } = await import('./TestServer');
  for (const [name, value] of Object.entries(ENVIRONMENT_VARIABLES)) vi.stubEnv(name, value);
});

const PERMANENT_FAILURE_SECONDS = 1e9;

const createTemporaryFailure = (
  operation: Failure['kind'],
  from: number,
  to: number,
  entry?: string,
): Failure => ({
  kind: operation,
  from,
  to,
  entry,
});
const PERMANENT_NETWORK_FAILURE = createTemporaryFailure('network', 0, PERMANENT_FAILURE_SECONDS);
const PERMANENT_WRITE_FAILURE = createTemporaryFailure('writes', 0, PERMANENT_FAILURE_SECONDS);

/**
 * The player earns items twice. The page is killed before the second upload, so the cloud save only contains the first
 * items.
 */
const SESSION_WITH_TWO_ITEM_REWARDS: Session = {
  player: 'ann',
  earnsItemsAtSeconds: [1, 13],
  seconds: 18,
  endsWithoutFinalSave: true,
};

it.each<[string, Session[]]>([
  [
    "storage can't be read for a moment",
    [
      SESSION_WITH_TWO_ITEM_REWARDS,
      { player: 'ann', simulatedFailures: [createTemporaryFailure('reads', 0, 1.5)] },
    ],
  ],
  [
    "storage can't be read until shortly before the login gives up",
    [
      SESSION_WITH_TWO_ITEM_REWARDS,
      { player: 'ann', simulatedFailures: [createTemporaryFailure('reads', 0, 4.5)] },
    ],
  ],
  [
    "storage can't be read until after the login",
    [
      SESSION_WITH_TWO_ITEM_REWARDS,
      { player: 'ann', simulatedFailures: [createTemporaryFailure('reads', 0, 8)], seconds: 32 },
    ],
  ],
  [
    "one entry can't be read at first, and nothing can be read when the login gives up",
    [
      SESSION_WITH_TWO_ITEM_REWARDS,
      {
        player: 'ann',
        simulatedFailures: [
          createTemporaryFailure('reads', 0, 4, 'VIruRiza'),
          createTemporaryFailure('reads', 3, 7),
        ],
        seconds: 32,
      },
    ],
  ],
  [
    'the name of the last player can never be read',
    [
      SESSION_WITH_TWO_ITEM_REWARDS,
      {
        earnsItemsAtSeconds: [1],
        simulatedFailures: [createTemporaryFailure('reads', 0, PERMANENT_FAILURE_SECONDS, 'dragonPlayer')],
      },
    ],
  ],
  [
    'the name of the last player can never be read, and the platform identifies the player late',
    [
      SESSION_WITH_TWO_ITEM_REWARDS,
      {
        latePlayer: ['ann', 1],
        simulatedFailures: [createTemporaryFailure('reads', 0, PERMANENT_FAILURE_SECONDS, 'dragonPlayer')],
        seconds: 32,
      },
    ],
  ],
  [
    'storage rejects writes until the page is closed, and the next session is offline',
    [
      {
        player: 'ann',
        earnsItemsAtSeconds: [12],
        simulatedFailures: [createTemporaryFailure('writes', 12, 13.9)],
        seconds: 14,
      },
      { player: 'ann', simulatedFailures: [PERMANENT_NETWORK_FAILURE] },
    ],
  ],
  [
    'storage rejects writes for 12 seconds, and the player earns more in an offline session',
    [
      {
        player: 'ann',
        earnsItemsAtSeconds: [12],
        simulatedFailures: [createTemporaryFailure('writes', 12, 23.9)],
        seconds: 24,
      },
      {
        player: 'ann',
        earnsItemsAtSeconds: [1],
        simulatedFailures: [PERMANENT_NETWORK_FAILURE],
        seconds: 5,
      },
    ],
  ],
  [
    "storage rejects writes for 12 seconds, and the platform doesn't identify the player in the next session",
    [
      {
        player: 'ann',
        earnsItemsAtSeconds: [12],
        simulatedFailures: [createTemporaryFailure('writes', 12, 24)],
        seconds: 45,
      },
      { earnsItemsAtSeconds: [1] },
    ],
  ],
  [
    'storage rejects writes for 12 seconds, and the page is killed before the next upload',
    [
      {
        player: 'ann',
        earnsItemsAtSeconds: [1, 13],
        simulatedFailures: [createTemporaryFailure('writes', 0, 12)],
        seconds: 24,
        endsWithoutFinalSave: true,
      },
    ],
  ],
  [
    "storage can't be read after a write, and the next session is offline",
    [
      {
        player: 'ann',
        earnsItemsAtSeconds: [9],
        simulatedFailures: [createTemporaryFailure('reads', 8, PERMANENT_FAILURE_SECONDS)],
        seconds: 32,
      },
      {
        player: 'ann',
        earnsItemsAtSeconds: [1],
        simulatedFailures: [PERMANENT_NETWORK_FAILURE],
        seconds: 5,
      },
    ],
  ],
  [
    "storage ignores a write while it can't be read",
    [
      {
        player: 'ann',
        earnsItemsAtSeconds: [8],
        simulatedFailures: [
          createTemporaryFailure('lost writes', 0, 12, 'VIruRiza'),
          createTemporaryFailure('reads', 7, 11),
        ],
        seconds: 32,
      },
    ],
  ],
  [
    'storage ignores writes without an error',
    [
      { player: 'ann', earnsItemsAtSeconds: [1] },
      {
        player: 'ann',
        earnsItemsAtSeconds: [1],
        simulatedFailures: [createTemporaryFailure('lost writes', 0, 4)],
        seconds: 5,
      },
    ],
  ],
  [
    'storage rejects all writes, and the platform identifies the player late',
    [
      { player: 'ann', earnsItemsAtSeconds: [1], simulatedFailures: [PERMANENT_WRITE_FAILURE], seconds: 15 },
      { latePlayer: ['ann', 3], simulatedFailures: [PERMANENT_WRITE_FAILURE], seconds: 32 },
    ],
  ],
  [
    'another player logs in shortly after storage has rejected writes',
    [
      {
        player: 'ann',
        latePlayer: ['bob', 7],
        earnsItemsAtSeconds: [2],
        simulatedFailures: [createTemporaryFailure('writes', 0, 4.5)],
        seconds: 8,
      },
    ],
  ],
  [
    'the host always identifies a new player late',
    [{ player: 'ann' }, { latePlayer: ['bob', 6], earnsItemsAtSeconds: [8] }, { latePlayer: ['bob', 6] }],
  ],
  [
    'two players take turns every few minutes, and the platform identifies them late',
    [
      { player: 'ann', earnsItemsAtSeconds: [1] },
      { latePlayer: ['bob', 6], earnsItemsAtSeconds: [8] },
      { latePlayer: ['ann', 6], earnsItemsAtSeconds: [8], clockShiftHours: -0.95 },
      { latePlayer: ['bob', 6], earnsItemsAtSeconds: [8], clockShiftHours: -0.95 },
    ],
  ],
  [
    'the platform identifies the same player late twice within minutes, with another player in between',
    [
      { player: 'ann', earnsItemsAtSeconds: [1] },
      { latePlayer: ['bob', 6], earnsItemsAtSeconds: [8] },
      { player: 'ann', clockShiftHours: -0.95 },
      { latePlayer: ['bob', 6], earnsItemsAtSeconds: [8], clockShiftHours: -0.95 },
    ],
  ],
  [
    "storage can't be read until after the login, and the platform identifies the player even later",
    [
      { player: 'ann', earnsItemsAtSeconds: [1] },
      {
        latePlayer: ['ann', 12],
        earnsItemsAtSeconds: [14, 10],
        simulatedFailures: [createTemporaryFailure('reads', 0, 8)],
        seconds: 32,
      },
    ],
  ],
  [
    "storage can't be read when the platform identifies the player for the first time",
    [
      { earnsItemsAtSeconds: [1] },
      { player: 'ann', simulatedFailures: [createTemporaryFailure('reads', 0, 8)], seconds: 32 },
    ],
  ],
  [
    "storage can't be read in the session after the platform has identified the player for the first time",
    [
      { latePlayer: ['ann', 1], earnsItemsAtSeconds: [2], seconds: 3 },
      {
        player: 'ann',
        simulatedFailures: [
          createTemporaryFailure('reads', 0, 4.5),
          createTemporaryFailure('reads', 0, 12, 'userdata'),
        ],
        seconds: 3,
      },
    ],
  ],
])('no player loses progress if %s', async (_condition, sessions) => {
  expect(await SessionSimulator.run(sessions)).toEqual([]);
});

/** Creates one to four sessions in which anything may fail for a while, and sometimes forever. */
function createRandomSessions(seed: number): Session[] {
  const random = createSeededRandom(seed);
  const below = (end: number) => Math.floor(random() * end);
  const pick = <T>(...list: T[]): T => list[below(list.length)]!;
  const pickPlayer = () => pick<Player>('ann', 'ann', 'bob');
  const pickEntry = () => pick(undefined, undefined, 'userdata', 'VIruRiza', 'dragonPlayer', 'dragonPage');

  const createFailure = (): Failure => {
    const operation = pick<Failure['kind']>(
      'reads',
      'reads',
      'writes',
      'lost writes',
      'longer writes',
      'network',
      'answers',
    );
    const from = pick(0, 0, below(8));
    return createTemporaryFailure(
      operation,
      from,
      from + pick(0.2, 1.5, operation === 'reads' ? 4 : 12),
      pickEntry(),
    );
  };
  const createLongFailures = (): Failure[] => {
    const operation = pick<Failure['kind']>('reads', 'writes', 'lost writes');
    const failure = createTemporaryFailure(
      operation,
      0,
      operation === 'reads' ? pick(8, 20, PERMANENT_FAILURE_SECONDS) : PERMANENT_FAILURE_SECONDS,
      pickEntry(),
    );
    // If writes to storage fail, the session also has to be offline. Otherwise the cloud save would be newer than the
    // save on the device, and replace it.
    return operation === 'reads' ? [failure] : [failure, PERMANENT_NETWORK_FAILURE];
  };
  const createSession = (): Session => {
    const player = pick(undefined, pickPlayer(), pickPlayer());
    return {
      player,
      latePlayer: random() < (player ? 0.05 : 0.5) ? [pickPlayer(), below(15)] : undefined,
      earnsItemsAtSeconds: Array.from({ length: below(3) }, () => below(15)),
      leavesAtSeconds: Array.from({ length: below(3) }, () => below(30)),
      simulatedFailures:
        random() < 0.15 ? createLongFailures() : Array.from({ length: below(3) }, createFailure),
      clockShiftHours: pick(0, 0, 0, -25.5, -2.5, 24.5),
      // This is long enough for the game to repeat rejected writes.
      seconds: 32,
      endsWithoutFinalSave: random() < 0.3,
      secondsUntilPageIsKilled: random() < 0.1 ? below(60) / 10 : undefined,
    };
  };
  return Array.from({ length: 1 + below(4) }, createSession);
}

const SESSION_SERIES_COUNT = 300;

it(`no player loses progress in ${SESSION_SERIES_COUNT} random series of sessions`, async () => {
  for (let seed = 1; seed <= SESSION_SERIES_COUNT; seed++) {
    const sessions = createRandomSessions(seed);
    const problems = await SessionSimulator.run(sessions);
    const description = sessions.map((session) => JSON.stringify(session)).join('\n');
    expect(problems, `Seed ${seed}:\n${description}\n`).toEqual([]);
  }
});
