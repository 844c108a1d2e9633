import { expect, it, vi } from 'vitest';
import { seededRandom } from '#engine/headless/seededRandom';
import { type Failure, type Player, type Visit, Visits } from './Visits';

await vi.hoisted(async () => {
  const { ENVIRONMENT } = await import('./Office');
  for (const [name, value] of Object.entries(ENVIRONMENT)) vi.stubEnv(name, value);
});

const EVER = 1e9;

const cut = (what: Failure['what'], from: number, to: number, entry?: string): Failure => ({
  what,
  from,
  to,
  entry,
});
const OFFLINE = cut('network', 0, EVER);

/** Some of it is in the cloud, the rest on the device alone. */
const EARNED: Visit = { as: 'ann', earns: [1, 13], seconds: 15 };

it.each<[string, Visit[]]>([
  ['a device that can’t be read for a moment', [EARNED, { as: 'ann', fails: [cut('reads', 0, 1.5)] }]],
  ['one that can’t for longer', [EARNED, { as: 'ann', fails: [cut('reads', 0, 4.5)] }]],
  ['one that never can soon enough', [EARNED, { as: 'ann', fails: [cut('reads', 0, 8)], seconds: 32 }]],
  [
    'a note on who played last that can never be read',
    [EARNED, { as: 'ann', fails: [cut('reads', 0, EVER, 'dragonPlayer')] }],
  ],
  [
    'such a note when he is named late',
    [EARNED, { named: ['ann', 1], fails: [cut('reads', 0, EVER, 'dragonPlayer')], seconds: 32 }],
  ],
  [
    'a device that takes things only when the page goes',
    [
      { as: 'ann', earns: [12], fails: [cut('writes', 12, 13.9)], seconds: 14 },
      { as: 'ann', fails: [OFFLINE] },
    ],
  ],
  [
    'one that takes them late, before a visit without the network',
    [
      { as: 'ann', earns: [12], fails: [cut('writes', 12, 23.9)], seconds: 24 },
      { as: 'ann', earns: [1], fails: [OFFLINE], seconds: 5 },
    ],
  ],
  [
    'one that takes them late, before a visit without a name',
    [{ as: 'ann', earns: [12], fails: [cut('writes', 12, 24)], seconds: 45 }, { earns: [1] }],
  ],
  [
    'one that takes them late, and a page that is killed before the cloud has them',
    [{ as: 'ann', earns: [1, 13], fails: [cut('writes', 0, 12)], seconds: 24, isKilled: true }],
  ],
  [
    'one that says nothing and keeps nothing',
    [
      { as: 'ann', earns: [1] },
      { as: 'ann', earns: [1], fails: [cut('lost writes', 0, 4)], seconds: 5 },
    ],
  ],
  [
    'another player who comes before it has taken everything',
    [{ as: 'ann', named: ['bob', 7], earns: [2], fails: [cut('writes', 0, 4.5)], seconds: 8 }],
  ],
  [
    'a host that always names a new player late',
    [{ as: 'ann' }, { named: ['bob', 6], earns: [8] }, { named: ['bob', 6] }],
  ],
  [
    'players who take turns within minutes, and are named late',
    [
      { as: 'ann', earns: [1] },
      { named: ['bob', 6], earns: [8] },
      { named: ['ann', 6], earns: [8], clock: -0.95 },
      { named: ['bob', 6], earns: [8], clock: -0.95 },
    ],
  ],
  [
    'somebody who is named late again within minutes, after another player',
    [
      { as: 'ann', earns: [1] },
      { named: ['bob', 6], earns: [8] },
      { as: 'ann', clock: -0.95 },
      { named: ['bob', 6], earns: [8], clock: -0.95 },
    ],
  ],
  [
    'a device that fails at each start, and a host that names the player late',
    [
      { as: 'ann', earns: [1] },
      { named: ['ann', 12], earns: [14, 10], fails: [cut('reads', 0, 8)], seconds: 32 },
    ],
  ],
  [
    'a device that fails when a player gets his first name',
    [{ earns: [1] }, { as: 'ann', fails: [cut('reads', 0, 8)], seconds: 32 }],
  ],
  [
    'a device that fails when a player has just got his name',
    [
      { named: ['ann', 1], earns: [2], seconds: 3 },
      { as: 'ann', fails: [cut('reads', 0, 4.5), cut('reads', 0, 12, 'userdata')], seconds: 3 },
    ],
  ],
])('nobody loses anything to %s', async (_what, visits) => {
  expect(await Visits.after(visits)).toEqual([]);
});

/** Anything may fail for a while, and some devices do for ever. */
function makeVisits(seed: number): Visit[] {
  const random = seededRandom(seed);
  const below = (end: number) => Math.floor(random() * end);
  const pick = <T>(...list: T[]): T => list[below(list.length)]!;
  const pickPlayer = () => pick<Player>('ann', 'ann', 'bob');
  const pickEntry = () => pick(undefined, undefined, 'userdata', 'VIruRiza', 'dragonPlayer', 'dragonPage');

  const makeFailure = (): Failure => {
    const what = pick<Failure['what']>('reads', 'reads', 'writes', 'lost writes', 'network', 'answers');
    const from = pick(0, 0, below(8));
    return cut(what, from, from + pick(0.2, 1.5, what === 'reads' ? 4 : 12), pickEntry());
  };
  const makeLasting = (): Failure[] => {
    const what = pick<Failure['what']>('reads', 'writes', 'lost writes');
    const lasting = cut(what, 0, what === 'reads' ? pick(8, 20, EVER) : EVER, pickEntry());
    // What the cloud alone has counts as the later one.
    return what === 'reads' ? [lasting] : [lasting, OFFLINE];
  };
  const makeVisit = (): Visit => {
    const as = pick(undefined, pickPlayer(), pickPlayer());
    return {
      as,
      named: random() < (as ? 0.05 : 0.5) ? [pickPlayer(), below(15)] : undefined,
      earns: Array.from({ length: below(3) }, () => below(15)),
      fails: random() < 0.15 ? makeLasting() : Array.from({ length: below(3) }, makeFailure),
      clock: pick(0, 0, 0, -25.5, -2.5, 24.5),
      // Whatever was refused has been offered again by then.
      seconds: 32,
      isKilled: random() < 0.3,
    };
  };
  return Array.from({ length: 1 + below(4) }, makeVisit);
}

const STORIES = 300;

it(`nobody loses anything in ${STORIES} stories that nobody has thought of`, async () => {
  for (let seed = 1; seed <= STORIES; seed++) {
    const visits = makeVisits(seed);
    const wrong = await Visits.after(visits);
    const story = visits.map((visit) => JSON.stringify(visit)).join('\n');
    expect(wrong, `Story ${seed}:\n${story}\n`).toEqual([]);
  }
});
