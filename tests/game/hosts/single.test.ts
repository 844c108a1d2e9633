import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { director, ENGINE_ENTRY, storage, system } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { AndroidCallbacks } from '#game/sdk/QuorinSdk/adapter/common/shell';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { Api } from '#game/sdk/QuorinSdk/platform/bytedance/rlvtTT/wxapi/network/Api';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { usedLiveCodes } from '#game/vo/StoredList';
import { tables } from '../../../tools/hosts/tables';
import { type Handlers, type HostTable, type VideoCourse, World } from '../../../tools/hosts/World';
import { lobbyStage } from '../progression/lobbyStage';
import { HostGame } from './HostGame';

await vi.hoisted(async () => {
  const { ENVIRONMENT } = await import('../sdk/Office');
  for (const [name, value] of Object.entries(ENVIRONMENT)) vi.stubEnv(name, value);
});

const stage = await lobbyStage();
const ALERT = 'ui/common/alert/CommonAlert';
const CODES = 'ui/setting/ExchangeCodeView';
const RECOMMENDED = 'ui/setting/RecommendCodeView';

let game: HostGame;
let world: World;
beforeEach(() => {
  world = new World();
  stage.store.clear();
});
afterEach(() => game.end());
afterAll(() => stage.end());

const tableOf = (platform: string): HostTable => tables.find((table) => table.platform === platform)!;

/** Opens the game on the host; it may still be at its login. */
function open(platform: string, record?: object): void {
  game = new HostGame(stage, tableOf(platform), world, [], false, record);
}

async function play(platform: string, record?: object): Promise<void> {
  open(platform, record);
  await game.begin();
  await game.seconds(0.5);
}

describe.each(['WECHAT_GAME', 'BYTE_DANCE'])('a login that comes late on %s', (platform) => {
  it('brings the player’s save back, and writes nothing over it', async () => {
    stage.expectError('The host did not answer the login');
    const saved = JSON.stringify({ userdata: JSON.stringify({ knifePassLv: 7, saveDataTime: 200 }) });
    const reload = vi.spyOn(stage.host, 'reload').mockImplementation(() => {});
    world.mood = 'late';
    open(platform);
    game.office.saved = { 'player-1': { MOKW: saved } };
    await game.begin();
    expect(game.vo.userVo.knifePassLv).toBe(0);
    world.release();
    await game.seconds(1);
    game.vo.knapsackVo.addGoods('star');
    await game.seconds(12);
    expect([reload.mock.calls.length, game.office.saved['player-1']?.MOKW]).toEqual([1, saved]);
    expect(Manager.storage.getObject('userdata')).toMatchObject({ knifePassLv: 7 });
    reload.mockRestore();
  });
});

it.each(['WECHAT_GAME', 'BYTE_DANCE', 'KWAI_MICRO'])(
  '%s may say null for how the game was started',
  async (platform) => {
    world.launch = { query: null };
    await play(platform);
    await game.seconds(1);
    const acts = game.office.reported.map(({ act }) => act);
    expect(acts).toContain('active');
    world.tell('show', null);
    expect(Notifier.call(CallID.Platform_CdKey)).toBeUndefined();
  },
);

describe('WeChat', () => {
  it.each<[string, (world: World, handlers?: Handlers) => unknown]>([
    ['by a promise', (world) => world.promise({ code: 'code-1' })],
    ['by handlers alone', (world, handlers) => handlers && world.answer(handlers, { code: 'code-1' })],
  ])('knows the player also by the bare host’s code, told %s', async (_how, login) => {
    const { objects, ...table } = tableOf('WECHAT_GAME');
    game = new HostGame(stage, { ...table, objects: { ...objects, wx: { ...objects!.wx, login } } }, world);
    await game.begin();
    expect([game.vo.openId, UIManager.isAsked(ALERT)]).toEqual(['player-1', false]);
  });

  it('asks again for a login that was refused, but never over the game', async () => {
    world.mood = 'refusing';
    open('WECHAT_GAME');
    await game.seconds(2);
    UIManager.getView(ALERT)!.close();
    await game.seconds(2);
    expect(UIManager.getView(ALERT)).not.toBeNull();
    await game.begin();
    await game.seconds(2);
    expect([game.vo.openId, UIManager.isAsked(ALERT)]).toEqual(['', false]);
  });

  it('goes on with the player when he is known at last', async () => {
    world.mood = 'refusing';
    open('WECHAT_GAME');
    await game.seconds(2);
    world.mood = 'willing';
    UIManager.getView(ALERT)!.close();
    await game.begin();
    expect([game.vo.openId, quorinSdk.sdk.getOpenId()]).toEqual(['player-1', 'p-1']);
  });
});

describe('ByteDance', () => {
  it('leaves what the engine stores beside the player’s values out of his save', async () => {
    await play('BYTE_DANCE');
    world.store.set(`${ENGINE_ENTRY}best`, 7);
    Manager.storage.setNumber('n', 7);
    const keys = Object.keys(Manager.storage.getAll());
    expect([keys.includes('n'), keys.some((key) => key.endsWith('best'))]).toEqual([true, false]);
  });

  it('takes nothing for an answer only when the host lists nothing', async () => {
    await play('BYTE_DANCE');
    Manager.storage.setNumber('n', 7);
    const read = vi.spyOn(world.store, 'get').mockReturnValue('');
    expect(quorinSdk.getStorageItem('never')).toBeNull();
    expect(() => quorinSdk.getStorageItem('n')).toThrow('gives nothing');
    read.mockRestore();
    expect(quorinSdk.getStorageItem('n')).toBe(7);
  });

  it('an empty text stands in nobody’s way', async () => {
    await play('BYTE_DANCE');
    Manager.storage.setString('n', '');
    expect(Manager.storage.getString('n')).toBe('');
    Manager.storage.setString('n', 'x');
    expect(world.store.get('n')).toBe('x');
    expect(Object.keys(Manager.storage.getAll())).toContain('n');
  });

  it('opens the view of a launch’s code once, and only in the lobby', async () => {
    world.launch = { query: { game_cdkey: 'LIVE-1' } };
    await play('BYTE_DANCE');
    game.askLaunch();
    world.tell('show', world.launch);
    await game.seconds(2);
    expect(UIManager.isAsked(CODES)).toBe(false);
    const opened = vi.spyOn(UIManager, 'Open');
    await game.openLobby();
    const openings = opened.mock.calls.filter(([path]) => path === CODES);
    opened.mockRestore();
    expect([openings.length, Notifier.call(CallID.Platform_CdKey)]).toEqual([1, 'LIVE-1']);
  });

  it.each([
    ['a new code', 'LIVE-2', true],
    ['one that was exchanged', 'LIVE-3', false],
    ['no code', undefined, false],
  ])('looks at %s when the player comes back', async (_what, game_cdkey, isOpen) => {
    await play('BYTE_DANCE');
    usedLiveCodes.add('LIVE-3');
    await game.openLobby();
    world.tell('show', { query: { game_cdkey } });
    await game.seconds(1);
    expect(UIManager.isAsked(CODES)).toBe(isOpen);
  });

  it.each([
    ['never claimed', [], true],
    ['claimed yesterday', [-86_400_000], true],
    ['claimed today', [0], false],
  ])('offers the gift of a recommendation that was %s', async (_when, claims, isOpen) => {
    await play('BYTE_DANCE');
    await game.openLobby();
    game.vo.userVo.recommendCode = claims.map((ago) => ({
      code: 'friend',
      time: Time.serverTimeMs + ago,
      receive: 1,
    }));
    world.tell('show', { query: { feed_game_extra: 'friend' } });
    await game.seconds(1);
    expect([UIManager.isAsked(RECOMMENDED), Notifier.call(CallID.Platform_RecommendKey)]).toEqual([
      isOpen,
      'friend',
    ]);
  });

  it('knows the way by which the player came, and the game’s places', async () => {
    world.launch = { scene: '021036' };
    world.isOnDesktop = true;
    await play('BYTE_DANCE');
    expect([CallID.Platform_GetScene, CallID.Platform_CanNavigateTo].map((id) => Notifier.call(id))).toEqual([
      '021036',
      true,
    ]);
    expect(game.vo.knapsackVo.has('TTScenc_destop')).toBe(1);
    world.tell('show', { scene: '10002' });
    expect(Notifier.call(CallID.Platform_GetScene)).toBe('10002');
  });
});

it('a new day brings its shares also to whoever has the game open at midnight', async () => {
  await play('WECHAT_GAME');
  const { dailyData } = game.vo.userVo;
  const left = { ...dailyData.videoToShare };
  for (const id of Object.keys(left)) dailyData.videoToShare[id] = 0;
  stage.now += 86_400_000;
  await game.seconds(1);
  expect(game.vo.userVo.dailyData.videoToShare).toEqual(left);
});

it('Douyin keeps accounts apart in both of its storages', async () => {
  const here = () => [storage.getItem('GameTaskDay'), game.vo.knapsackVo.has('star')];
  await play('BYTE_DANCE');
  storage.setItem('GameTaskDay', '[[6,1]]');
  game.vo.knapsackVo.addGoods('star');
  await game.seconds(4);
  for (const [openid, ...his] of [
    ['player-2', null, 0],
    ['player-1', '[[6,1]]', 1],
  ] as const) {
    game.end();
    const getOpenid = vi.spyOn(Api, 'getOpenid').mockResolvedValue({ code: 0, msg: '', data: { openid } });
    await play('BYTE_DANCE');
    expect([openid, ...here()]).toEqual([openid, ...his]);
    getOpenid.mockRestore();
  }
});

describe('Kuaishou', () => {
  it('adds the game to its places, and knows who comes from there', async () => {
    await play('KWAI_MICRO');
    const places = quorinSdk.sdk as unknown as Record<string, boolean>;
    expect([places._isaddtodestop, places._isaddtocommonuse]).toEqual([false, false]);
    for (const choice of [1, 2]) Notifier.send(ListenID.Ks_SetGame, choice);
    await game.seconds(0.1);
    expect([places._isaddtodestop, places._isaddtocommonuse]).toEqual([true, true]);
    expect(Notifier.call(CallID.Ks_IsFromDestop)).toBe(false);
    world.launch = { scene: 'desktop' };
    world.tell('show');
    expect(Notifier.call(CallID.Ks_IsFromDestop)).toBe(true);
  });
});

describe('Bilibili', () => {
  it.each([
    ['021036', 1],
    ['10002', 2],
  ])('offers the reward of a launch from %s once', async (scene, curCheck) => {
    world.launch = { scene };
    await play('BL_MICRO');
    game.askLaunch();
    world.tell('show', { scene });
    await game.openLobby();
    expect(UIManager.queue.filter(({ type }) => type.includes('BLSidebar'))).toMatchObject([
      { args: { param: { curCheck } } },
    ]);
  });

  it.each([
    ['3.99.3', false, [], VideoAdCode.NOT_SUPPORT],
    ['3.99.4', false, [true], VideoAdCode.NOT_SUPPORT],
    ['3.99.9', true, [true], VideoAdCode.NOT_SUPPORT],
    ['4.0.0', true, [true], VideoAdCode.COMPLETE],
  ])('is asked for what version %s has', async (version, hasSidebar, added, code) => {
    world.version = version;
    await play('BL_MICRO');
    expect(Notifier.call(CallID.Platform_CanNavigateTo)).toBe(hasSidebar);
    Notifier.send(ListenID.Platform_AddtoDestop);
    await game.seconds(0.1);
    expect(Notifier.call(CallID.Platform_CanAddDestop)).toBe(added.length > 0);
    const codes = game.askVideo();
    await game.seconds(0.1);
    world.endVideo?.();
    expect(codes.at(-1)).toBe(code);
  });
});

describe('iOS', () => {
  const page = globalThis as unknown as Record<string, (message: string) => string>;

  it('stands still while an ad is shown', async () => {
    await play('NA_IOS');
    const codes = game.askVideo();
    await game.seconds(0.1);
    const { frame } = director;
    await stage.frames(5);
    expect([director.frame, stage.audio.isMusicPaused, codes]).toEqual([frame, true, []]);
    world.endVideo!();
    await stage.frames(5);
    expect([director.frame, stage.audio.isMusicPaused]).toEqual([frame + 5, false]);
    expect(page.iOSSendMsg!('anything')).toBe('abcd');
  });

  it('reads prices with commas and dashes in them', async () => {
    await play('NA_IOS');
    page.iOSBuySendMsg!('gaiIOSProductList-adcardsx10:1,59 €,adcardsx30:-3.99-,');
    const prices = [1, 2, 3].map((row) =>
      Manager.Shop!.getFromPrice({ productId: `adcardsx${row}0` } as never),
    );
    expect(prices.slice(0, 1)).toEqual(['1,59 €']);
    expect(Manager.Shop!.getFromPrice({ productId: 'adcardsx30' } as never)).toBe('-3.99-');
  });

  it('keeps the way to restore purchases until one has come back', async () => {
    const hasCome = () => game.vo.knapsackVo.has('BuyRestoreBtn') > 0;
    await play('NA_IOS');
    Notifier.send(ListenID.Shop_RecoveryBuy);
    expect(hasCome()).toBe(false);
    page.iOSBuySendMsg!('monthly_adcard');
    await game.seconds(0.5);
    expect([hasCome(), Manager.Shop!.ownsCard('month')]).toEqual([true, true]);
  });
});

it('has no name for whom an Android shell doesn’t know, and hears his answer about privacy', async () => {
  await play('GOOGLE_ANDROID');
  const shell = (globalThis as unknown as { nativeAndroid: AndroidCallbacks }).nativeAndroid;
  shell.onPrivacyReject();
  expect(game.vo.userVo.isAcceptPrivacy).toBe(false);
  shell.onPrivacyAccept();
  expect(game.vo.userVo.isAcceptPrivacy).toBe(true);
  shell.getUuidCallback('null', 'token', 'name', '');
  expect([game.vo.openId, quorinSdk.sdk.getOpenId()]).toEqual(['', '']);
});

it('asks for a review where the store has one', async () => {
  await play('GOOGLE_ANDROID');
  const asked = vi.fn();
  world.hear('review', asked);
  quorinSdk.goRate();
  expect([asked.mock.calls.length, game.vo.openId]).toEqual([1, 'open-1']);
});

describe('reports', () => {
  const acts = () => game.office.reported.map(({ act, d_type }) => act ?? d_type);

  it('tell who came by which advertisement, and name the player to the analytics', async () => {
    const named = vi.fn();
    Notifier.addListener(ListenID.Event_LoginTA, named);
    world.launch = { query: { clickid: 'c-1', rl_opi: 'somebody', promotionid: '1234567890123456789' } };
    await play('BYTE_DANCE');
    await game.seconds(1);
    Notifier.removeListener(ListenID.Event_LoginTA, named);
    expect(game.office.clicks).toMatchObject([
      { clickid: 'c-1', rl_opi: 'player-1', rl_channel: 'tt_minigame' },
    ]);
    expect(acts().sort()).toEqual(['active', 'u']);
    expect(named.mock.calls).toEqual([['player-1']]);
  });

  it('name who plays now, not who played here before', async () => {
    stage.store.set('sdk_openid', 'player-0');
    const named = vi.fn();
    Notifier.addListener(ListenID.Event_LoginTA, named);
    await play('BYTE_DANCE');
    Notifier.removeListener(ListenID.Event_LoginTA, named);
    expect([named.mock.calls, stage.store.get('sdk_openid')]).toEqual([[['player-1']], 'player-1']);
  });

  it('wait for the network, and come in one batch', async () => {
    await play('BYTE_DANCE');
    const { office } = world;
    world.office = () => Promise.reject(new Error('offline'));
    for (let video = 0; video < 4; video++) {
      game.askVideo();
      await game.seconds(0.2);
      world.endVideo!();
    }
    await game.seconds(15);
    expect(acts()).not.toContain('ad_click');
    world.office = office;
    await game.seconds(25);
    expect(acts().filter((act) => act === 'ad_click')).toHaveLength(4);
    expect(stage.store.get('sdk_report_list')).toBe('[]');
    // None of it is the player's: it doesn't travel with his save.
    expect(Object.keys(Manager.storage.getAll()).filter((key) => key.startsWith('sdk_'))).toEqual([]);
  });

  it('are taken with status 200, whatever came back, and sent once', async () => {
    await play('BYTE_DANCE');
    const { office } = world;
    let sent = 0;
    world.office = async (request) => {
      if (!request.url.includes('op-merge-report')) return office(request);
      sent++;
      return 'ok';
    };
    game.askVideo();
    await game.seconds(0.2);
    world.endVideo!();
    await game.seconds(60);
    expect([sent, stage.store.get('sdk_report_list')]).toEqual([1, '[]']);
  });

  it('never count backwards from an earlier run that nobody told of', async () => {
    stage.store.clear();
    stage.store.set('sdk_e_c_t', '1000');
    await play('BYTE_DANCE');
    world.tell('hide');
    await game.seconds(0.2);
    expect(game.office.reported.find(({ act }) => act === 'time')).toMatchObject({ t: 0, tab1: 0 });
  });

  it('say how long the player stayed', async () => {
    stage.store.clear();
    await play('BYTE_DANCE');
    await game.seconds(25);
    world.tell('hide');
    await game.seconds(0.2);
    const seconds = Number(game.office.reported.find(({ act }) => act === 'time')?.tab1);
    // By its signs of life, of which the last came after twenty seconds.
    expect(Math.abs(seconds - 20)).toBeLessThanOrEqual(1);
  });
});

it('VIVO_MICRO pays for a video that was asked for while it still loaded', async () => {
  await play('VIVO_MICRO');
  let show = () => {};
  const ad = (quorinSdk.sdk as unknown as { _rewardAd: { show(): Promise<unknown> } })._rewardAd;
  const onScreen = ad.show;
  const refused = () => Promise.reject({ errMsg: 'one is coming already' });
  ad.show = () => {
    ad.show = refused;
    return new Promise((resolve) => {
      show = () => resolve(onScreen());
    });
  };
  const codes = game.askVideo();
  world.tell('ad-load');
  await game.seconds(0.1);
  show();
  await game.seconds(0.1);
  world.endVideo!();
  expect(codes).toEqual([VideoAdCode.COMPLETE]);
});

it.each<[string, VideoCourse, number]>([
  ['VIVO_MICRO', 'unloaded', 4],
  ['ALIPAY_MICRO', 'unloaded', 2],
])('%s stops loading what never comes', async (platform, course, most) => {
  await play(platform);
  world.video = course;
  let loads = 0;
  world.hear('ad-error', () => loads++);
  game.askVideo();
  await game.seconds(30);
  expect(loads).toBeLessThanOrEqual(most + 1);
  system.emit('show');
});
