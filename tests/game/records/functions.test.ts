/*
 * Checks the helper functions of the game: random choices, times, number texts, positions and
 * lists. Random results are mostly judged by their share in many draws, and the others by exact
 * values. Each test gets a new headless game whose clock starts at a fixed time, and some of the
 * time checks depend on it. A test that needs another screen size ends this game and puts its own
 * into the shared variable.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { director, Node, Vec2 } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { GameUtil } from '#game/util/GameUtil';
import { Random } from '#game/util/Random';
import { VoManager } from '#game/vo/VoManager';

/**
 * Takes months from 1 to 12, while Date counts them from 0. Without time parts, the result is
 * midnight in local time.
 */
const at = (...parts: [number, number, number, ...number[]]): number => {
  const [year, month, day, ...time] = parts;
  return new Date(year, month - 1, day, ...time).getTime();
};

let headlessGame: HeadlessGame;
beforeEach(() => {
  // The clock stands 30 seconds before midnight, which is the result that secondsUntilNextDay has
  // to give below.
  headlessGame = HeadlessGame.create({ startTime: at(2024, 8, 5, 23, 59, 30), seed: 7 });
});
afterEach(() => headlessGame.end());

/** Calls a function many times, and returns the share of each result as a fraction. */
function measureResultFrequencies<T>(draw: () => T, draws = 20_000): Map<T, number> {
  const counts = new Map<T, number>();
  for (let i = 0; i < draws; i++) {
    const drawn = draw();
    // Each draw adds its part of the whole, so the shares add up to about 1. A result that was not
    // drawn has no entry at all, so its share reads as undefined and not as 0.
    counts.set(drawn, (counts.get(drawn) ?? 0) + 1 / draws);
  }
  return counts;
}

describe('random choices', () => {
  it('never return the upper end of a range', () => {
    const drawn = measureResultFrequencies(() => GameUtil.random(0, 3));
    expect([...drawn.keys()].sort()).toEqual([0, 1, 2]);
    // An empty range can't leave out its upper end, so the bound itself is returned.
    expect(GameUtil.random(5, 5)).toBe(5);
  });

  it('treat a percentage below 1 as a fraction', () => {
    // One digit of precision accepts a difference below 0.05, enough for the scatter of 20,000
    // draws. 0.5 means a chance of 50%, and 30 means 30%.
    expect(measureResultFrequencies(() => GameUtil.weight(0.5)).get(true)).toBeCloseTo(0.5, 1);
    expect(measureResultFrequencies(() => GameUtil.weight(30)).get(true)).toBeCloseTo(0.3, 1);
    expect(measureResultFrequencies(() => GameUtil.weight(0)).get(true)).toBeUndefined();
  });

  it('follow the weights of the entries', () => {
    const pair = [
      { id: 'a', w: 1 },
      { id: 'b', w: 1 },
    ];
    expect(measureResultFrequencies(() => GameUtil.weightGetValue(pair)!.id).get('b')).toBeCloseTo(0.5, 1);
    expect(measureResultFrequencies(() => GameUtil.weightGetList(pair, 1)[0].id).get('b')).toBeCloseTo(
      0.5,
      1,
    );

    const uneven = [
      { id: 'never', share: 0 },
      { id: 'rare', share: 0.1 },
      { id: 'usual', share: 0.9 },
    ];
    // The second argument names the field that holds the weight. Without it, as with the pair
    // above, the field is w.
    const drawn = measureResultFrequencies(() => GameUtil.weightGetValue(uneven, 'share')!.id);
    expect(drawn.get('rare')).toBeCloseTo(0.1, 1);
    expect(drawn.has('never')).toBe(false);
    expect(GameUtil.weightGetValue(null)).toBeUndefined();
  });

  it('return different entries, and fewer if there are not enough', () => {
    const twins = [
      { id: 1, w: 5 },
      { id: 1, w: 5 },
      { id: 2, w: 5 },
    ];
    // Three entries are requested and three exist, but two share the id 1, so only one of those is
    // returned.
    const ids = GameUtil.weightGetList(twins, 3).map((entry) => entry.id);
    expect(ids.sort()).toEqual([1, 2]);
    // Here the list is shorter than the requested count, and both entries are returned although
    // they have the same id.
    expect(GameUtil.weightGetList(twins.slice(0, 2), 3)).toHaveLength(2);

    // Without any positive weight, nothing can be drawn. This is logged as an error and gives an
    // empty list.
    headlessGame.expectError('权重列表出错:');
    expect(GameUtil.weightGetList([{ id: 1, w: 0 }], 1)).toEqual([]);
  });

  it('never repeat an element of a list', () => {
    expect(GameUtil.getRandomInArray([1, 2, 3], 5)).toEqual([1, 2, 3]);
    expect(new Set(GameUtil.getRandomInArray([1, 2, 3, 4, 5], 4)).size).toBe(4);
    // No element may equal its position counted from 1, so each number has left its own place.
    expect(GameUtil.getRandomListDiffArray(1, 6).every((value, i) => value !== i + 1)).toBe(true);
    // The first row holds the values and the second one their weights. 8 has the weight -1 and
    // can't be drawn, so even a request for five gives just 7 and 9.
    const table = [
      [7, 8, 9],
      [3, -1, 1],
    ];
    expect(GameUtil.getRandomByWeightInArray(table, 5).sort()).toEqual([7, 9]);
    expect([1, 2]).toContain(
      GameUtil.getRandomByWeightInArray(
        [
          [1, 2],
          [1e12, 1e12],
        ],
        1,
      )[0],
    );
    expect(GameUtil.getRandomByWeightInArray([[1], [0]], 1)).toEqual([]);
    // Here each row is an id followed by its weight. The row with the weight 0 is left out, and
    // the result carries the whole row as val.
    const rows = GameUtil.getRandomByWeightInList(
      [
        [1, 40],
        [2, 0],
      ],
      1,
    );
    expect(rows).toEqual([{ id: 1, w: 40, val: [1, 40] }]);
  });

  it('are the same for the same seed', () => {
    const random = new Random(0);
    // The first step from seed 0 leads to the seed 49297, and dividing it by 233280 gives about
    // 0.211. That share of the way from -100 to 100 is about -57.7, which must become -58; cutting
    // off the decimals would give -57.
    expect(new Random(0).random()).toBe(49297 / 233280);
    expect(random.randomInt(-100, 100)).toBe(-58);
    expect(random.seed).toBe(49297);
  });
});

describe('times', () => {
  it.each([
    [0, '00:00:00', undefined],
    [42, '00:00:42', '42秒'],
    [60, '00:01:00', '1分0秒'],
    [3600, '01:00:00', '1小时0秒'],
    [3661.9, '01:01:01', '1小时1分1秒'],
    [360_000, '100:00:00', '100小时0秒'],
  ])('%d seconds are formatted as %s', (seconds, str, result) => {
    // The row for 0 seconds has no expected text, so only its clock form is compared. In the text,
    // hours and minutes that are 0 are left out but seconds stay: 3600 gives 1小时0秒. Fractions are
    // cut off, and hours are not limited to a day: 360,000 / 3600 = 100.
    expect(GameUtil.formatSeconds(seconds)).toMatchObject(result ? { str, result } : { str });
  });

  it.each([
    ['yy-M-d', '24-8-5'],
    ['yyyy-MM-dd HH:mm:ss.fff', '2024-08-05 15:04:09.012'],
    ['h:m q', '3:4 3'],
  ])('a date can be formatted as %s', (pattern, text) => {
    // Month 7 is August for Date, and is printed as 8. The pattern h turns 15 into 3, q gives the
    // quarter, and fff pads 12 milliseconds to 012.
    expect(GameUtil.dateFormat2(new Date(2024, 7, 5, 15, 4, 9, 12), pattern)).toBe(text);
  });

  it('are on the same day only if the whole date is the same', () => {
    expect(GameUtil.isSameDay(at(2024, 8, 5, 1), at(2024, 8, 5, 23))).toBe(true);
    expect(GameUtil.isSameDay(at(2024, 8, 5), at(2025, 8, 5))).toBe(false);
    expect(GameUtil.secondsUntilNextDay()).toBe(30);
    expect(GameUtil.dateFormat(at(2024, 8, 5))).toBe('2024/08/05');
    expect(GameUtil.changeSecondToClock(65)).toBe('01:05');
    expect(GameUtil.changeSecondToClock(65, true)).toBe('00:01:05');
  });
});

describe('numbers and texts', () => {
  // The two functions shorten from different sizes on: 12345 is still written out by the first,
  // while the second already shortens 1500. The unit is chosen before rounding, so 999999 becomes
  // 1000K and not 1M.
  it.each([
    [12345, '12345', '12.35k'],
    [123456, '123K', '123.46k'],
    [999999, '1000K', '1000k'],
    [1_200_000, '1.2M', '1.2m'],
    [999, '999', '999'],
    [1500, '1500', '1.5k'],
  ])('%d is shortened', (n, counter, english) => {
    expect(GameUtil.changeNumStr(n)).toBe(counter);
    expect(GameUtil.changeNumStrToEn(n)).toBe(english);
  });

  it('can be grouped, padded, compared and compressed', () => {
    expect(GameUtil.splitThousands(1234567.891, 2)).toBe('1,234,567.89');
    expect(GameUtil.prefixZero(7, 3)).toBe('007');
    // A number that is too long loses its leading digits, because exactly three are returned.
    expect(GameUtil.prefixZero(1234, 3)).toBe('234');
    // The parts are compared as numbers. As text, 4 would come after 10. Missing parts count as 0,
    // so 4.0 equals 4.0.0.
    expect(GameUtil.compareVersion('3.99.4', '3.99.10')).toBeLessThan(0);
    expect(GameUtil.compareVersion('4.0', '4.0.0')).toBe(0);
    expect(GameUtil.deCompressByLzstring(GameUtil.compressByLzstring('背包 1'))).toBe('背包 1');
  });
});

describe('positions', () => {
  it('have angles in whole degrees, counter-clockwise', () => {
    expect([new Vec2(0, 1), new Vec2(0, -1), new Vec2(-1, 0)].map((p) => GameUtil.GetAngle(p))).toEqual([
      90, 270, 180,
    ]);
    // Here 0 degrees points up, while GetAngle gives 90 for that direction.
    const up = GameUtil.AngleAndLenToPos(0, 5);
    // Both calls return the same vector, so the second overwrites the first result: up.x is now
    // -2. Callers must copy a position that they want to keep.
    expect(GameUtil.AngleAndLenToPos(90, 2)).toBe(up);
    expect(up.x).toBeCloseTo(-2);
    const fast = new Vec2(30, 40);
    // The vector is shortened in place, from a length of 50 to 5, and returned itself.
    expect(GameUtil.Vec2Truncate(fast, 5)).toBe(fast);
    expect(fast.length()).toBeCloseTo(5);
  });

  it('use a design size that fits the screen', () => {
    // The game from beforeEach must end before another one starts. Assigning the new one to the
    // shared variable lets afterEach end it.
    headlessGame.end();
    headlessGame = HeadlessGame.create({ width: 1080, height: 2400 });
    // The width of 750 is kept, and the height follows the screen: 2400 * 750 / 1080 is about
    // 1667.
    expect(GameUtil.getRealDesignSize()).toMatchObject({ width: 750, height: 1667, radioWidth: 1 });
    expect(GameUtil.getDesignSize.height).toBe(1667);
    director.resize(1334, 1334);
    expect(GameUtil.getDesignSize).toMatchObject({ width: 1334, height: 1334 });
    expect(VoManager.instance.designSize).toMatchObject({ width: 1334, radioHeight: 1 });
  });

  it("can be converted to those of the platform's screen", () => {
    const screen = { screenWidth: 375, screenHeight: 667 };
    // The stub returns the same object at each call, so changing its width below is enough to
    // simulate another device.
    vi.stubGlobal('wx', { getSystemInfoSync: () => screen });
    const corner = () => GameUtil.nodeToWx({ x: 750, y: 0 });
    // 750 design units fill 375 screen units, so positions are halved. The y axis is turned over:
    // 0 is the bottom in the game, and 667 on the screen.
    expect(corner()).toMatchObject({ x: 375, y: 667 });
    // On a tablet, the game is in the middle of the screen.
    screen.screenWidth = 475;
    // The screen is 100 wider than the game needs, which leaves 50 on each side: 375 + 50 = 425.
    expect(corner()).toMatchObject({ x: 425, y: 667 });
    vi.unstubAllGlobals();
    expect(GameUtil.convertNodePostionToOther(new Node(), new Node())).toMatchObject({ x: 0, y: 0 });
  });
});

describe('lists', () => {
  it('are copied with circular and shared references', () => {
    const shared = { n: 1 };
    const source: Record<string, unknown> = { a: shared, b: [shared] };
    source.self = source;
    const copy = GameUtil.deepCopy(source) as typeof source & { b: unknown[] };
    expect(copy.self).toBe(copy);
    // An object that is referenced twice is copied once, so both references in the copy lead to
    // the same new object.
    expect(copy.b[0]).toBe(copy.a);
    expect(copy.a).not.toBe(shared);
    // Unlike deepCopy, the global copy makes only a new list and keeps its elements.
    expect(globalThis.copy([shared])[0]).toBe(shared);
  });

  it('are sorted so that equal elements keep their order', () => {
    const list = ['b2', 'a1', 'b1', 'a2'];
    // The function passed in tells whether x belongs after y, and the result tells whether
    // anything was moved. Only the first letters are compared, so b2 stays before b1, and a second
    // call finds nothing to do.
    expect(GameUtil.sort(list, (x, y) => x[0] > y[0])).toBe(true);
    expect(list).toEqual(['a1', 'a2', 'b2', 'b1']);
    expect(GameUtil.sort(list, (x, y) => x[0] > y[0])).toBe(false);
  });
});
