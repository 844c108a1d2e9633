import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { log } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Manager } from '#game/manager/Manager';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { QuorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { SwitchVo } from '#game/vo/SwitchVo';

let headlessGame: HeadlessGame;
beforeEach(() => {
  headlessGame = HeadlessGame.create();
  QuorinSdk.init(EPlatform.WEB_DEV, false);
});
afterEach(() => headlessGame.end());

const createFeatureSwitches = (remote: unknown): SwitchVo => {
  const switches = new SwitchVo();
  switches.updateSwitchVo(remote);
  return switches;
};

it('the generated tables have the right sizes and values', () => {
  const switches = new SwitchVo();
  expect(Object.keys(switches)).toHaveLength(87);
  expect([switches.grid12Appear.length, switches.gemAppearWeight.length]).toEqual([79, 14]);
  expect(switches.dragonCrzayWhiteList).toHaveLength(16);
  expect(switches.dragonCrzayWhiteList[12]).toEqual([60, 65, 0.34, -1]);
  expect(switches.heroAfragmentWeight[0].at(-1)).toBe(40);
  expect(switches.heroBfragmentWeight[0].at(-1)).toBe(20);
});

it('known switches are applied, and all others are ignored', () => {
  const switches = createFeatureSwitches({
    fightStamina: 5,
    foo: 1,
    lvSweep: [1],
    isNotAd: 1,
    shardAdapter: 5,
  });
  expect(switches).toEqual({
    ...new SwitchVo(),
    fightStamina: 5,
    lvSweep: [1],
    isNotAd: 1,
    shardAdapter: 0.1,
  });
});

it('the server can also switch features on and off with true and false', () => {
  const { GameKnife, isEnterBackpack } = createFeatureSwitches({ GameKnife: true, isEnterBackpack: false });
  expect([GameKnife, isEnterBackpack]).toEqual([1, 0]);
});

it.each([
  ['values of another type', { fightStamina: '5', weather: 1, shareCfg: [5], GM: {} }],
  ['lists of another type', { weather: ['1'], modeUnlock: [{ mid: 'x' }], shopConfig: [11, 10] }],
  ['only broken shares', { shareCfg: { 1002: null, 1003: { id: '2682' }, 1004: {} } }],
  ['an extremely long list', { miniGameLv: Array(1e6).fill(1) }],
  ['infinite numbers', JSON.parse('{"fightStamina":1e999,"barrelHp":[1,1e999]}')],
  ['gift codes without rewards', { redeemCode: [{ code: 'abcd', reward: 5 }] }],
  ['nothing', null],
  ['a text', 'GM'],
])('%s are ignored', (_what, remote) => {
  expect(createFeatureSwitches(remote)).toEqual({ ...new SwitchVo(), shardAdapter: 0.1 });
});

it('a broken gift code is logged and removed, and the others are kept', () => {
  const warn = vi.spyOn(log, 'warn').mockImplementation(() => {});
  const fine = { name: 'gift', code: 'fine', reward: [[2, 7]], type: 1, startTime: 0, endTime: 9 };
  const broken = [null, { ...fine, code: 5 }, { ...fine, endTime: null }, { ...fine, reward: [null] }];
  const { redeemCode } = createFeatureSwitches({ redeemCode: [...broken, fine] });
  expect(redeemCode).toEqual([{ ...fine, rewardCount: [[0]] }]);
  expect(warn.mock.calls.map(String)).toEqual(broken.map((_, i) => expect.stringContaining(`entry ${i} `)));
});

it('a list with only broken gift codes changes nothing, but an empty list removes all codes', () => {
  const switches = createFeatureSwitches({ redeemCode: [{ code: 'fine' }] });
  const codesAfter = (redeemCode: unknown) => {
    switches.updateSwitchVo({ redeemCode });
    return switches.redeemCode.map(({ code }) => code);
  };
  expect([codesAfter([null, { code: 5 }, {}, { code: '' }]), codesAfter([])]).toEqual([['fine'], []]);
});

it('a broken share is removed, and the others are kept', () => {
  const warn = vi.spyOn(log, 'warn').mockImplementation(() => {});
  const fine = { id: 2700, num: 3 };
  const { shareCfg } = createFeatureSwitches({
    shareCfg: { 1001: null, 1002: fine, 1003: { id: '2682', num: 1 } },
  });
  expect(shareCfg).toEqual({ 1002: fine });
  expect(warn).toHaveBeenCalledTimes(2);
});

it('the server can remove all shares, even with an empty list instead of an object', () => {
  for (const shareCfg of [{}, []]) expect(createFeatureSwitches({ shareCfg }).shareCfg).toEqual({});
});

it('energy is rounded to whole points, but prices and chances are not', () => {
  const remote = { fightStamina: 2.4, adBuyStamina: [0, 9.5, -1], limit2Grid: 0.25 };
  expect(createFeatureSwitches(remote)).toMatchObject({
    fightStamina: 2,
    adBuyStamina: [0, 10, -1],
    limit2Grid: 0.25,
  });
});

it('the test panel only opens in test builds or if the server allows it', () => {
  const open = vi.fn();
  Manager.testPanel = { open };
  createFeatureSwitches({});
  expect(open).not.toHaveBeenCalled();
  createFeatureSwitches({ GM: 1 });
  QuorinSdk.init(EPlatform.WEB_DEV, true);
  createFeatureSwitches({});
  expect(open).toHaveBeenCalledTimes(2);
  createFeatureSwitches({ GM: 0 });
  expect(open).toHaveBeenCalledTimes(2);
});

it('the console is silent unless the server switches it on', () => {
  log.silent = false;
  createFeatureSwitches({ isLog: 1 });
  expect(log.silent).toBe(false);
  createFeatureSwitches({});
  expect(log.silent).toBe(true);
});
