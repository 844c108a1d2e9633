import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { HttpClient } from '#game/framework/network/HttpClient';
import { Time } from '#game/framework/time/Time';
import { StorageID } from '#game/StorageID';
import { KDSInfoList } from '#game/sdk/QuorinSdk/config/SdkConfig';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { BaseNet } from '#game/sdk/QuorinSdk/net/BaseNet';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { VoManager } from '#game/vo/VoManager';
import { initTestPlatform } from './TestPlatform';
import { GAME_API_URL, TestServer } from './TestServer';

await vi.hoisted(async () => {
  const { ENVIRONMENT_VARIABLES } = await import('./TestServer');
  for (const [name, value] of Object.entries(ENVIRONMENT_VARIABLES)) vi.stubEnv(name, value);
});

let server: TestServer;
let game: HeadlessGame;
beforeEach(() => {
  server = new TestServer();
  game = HeadlessGame.create({ http: server.http });
  initTestPlatform();
  VoManager.instance.openId = 'player-1';
});
afterEach(() => {
  Time.reset();
  game.end();
});

describe('requests', () => {
  const useServer = (http: TestServer['http']) => {
    game.end();
    game = HeadlessGame.create({ http });
  };

  it('encode any value correctly', async () => {
    const sentData: string[] = [];
    useServer(async ({ url, body }) => {
      sentData.push(url, body ?? '');
      return { status: 200, text: '{"code":0,"data":1}' };
    });
    const fields = { 'a b': 'x&y=z', list: ['1', 'ü,2'] };
    await BaseNet.Request(`${GAME_API_URL}/p`, fields, 'GET');
    await BaseNet.Request(`${GAME_API_URL}/p`, fields, 'POST');
    await BaseNet.Request(`${GAME_API_URL}/p`, {}, 'GET');
    expect(sentData).toEqual([
      `${GAME_API_URL}/p?a%20b=x%26y%3Dz&list=1,%C3%BC%2C2`,
      '',
      `${GAME_API_URL}/p`,
      'a+b=x%26y%3Dz&list=1%2C%C3%BC%2C2',
      `${GAME_API_URL}/p?`,
      '',
    ]);
  });

  it.each([
    ['an error status', { status: 500, text: 'down' }, { code: 500, msg: 'down', data: {} }],
    ["a text that isn't JSON", { status: 200, text: '<html>' }, { code: 200, msg: '<html>', data: {} }],
    [
      'broken JSON',
      { status: 200, text: '{"code":0,"data"' },
      { code: 200, msg: '{"code":0,"data"', data: {} },
    ],
  ])('are rejected with an error object after %s', async (_what, response, expectedError) => {
    useServer(async () => response);
    await expect(BaseNet.Request(`${GAME_API_URL}/p`, {}, 'GET')).rejects.toEqual(expectedError);
    await expect(HttpClient.httpGet(`${GAME_API_URL}/p`)).rejects.toEqual(expectedError);
  });

  it('return binary data unchanged', async () => {
    const bytes = new Uint8Array([1, 2, 3]).buffer;
    useServer(async ({ returnsBytes }) => ({ status: 200, text: '', ...(returnsBytes && { bytes }) }));
    expect(await BaseNet.httpGet(`${GAME_API_URL}/p`, undefined, 'arraybuffer')).toBe(bytes);
    const blob = (await HttpClient.httpGet(`${GAME_API_URL}/p`, undefined, 'blob')) as Blob;
    expect(new Uint8Array(await blob.arrayBuffer())).toEqual(new Uint8Array(bytes));
  });

  it('are rejected if the server never responds, and immediately if the URL names no server', async () => {
    const http = vi.fn(() => Promise.reject(new Error('time-out')));
    useServer(http);
    const timeoutError = { code: -1, msg: '网络异常，消息发送超时', data: {} };
    await expect(BaseNet.Request(`${GAME_API_URL}/p`, {}, 'POST')).rejects.toEqual(timeoutError);
    await expect(BaseNet.Request('/p', {}, 'GET')).rejects.toMatchObject({ code: -1 });
    expect(http).toHaveBeenCalledTimes(1);
  });
});

describe('the services of quorinSdk', () => {
  it('send the name and version of the build', async () => {
    expect((await quorinSdk.requestSwitchConfig()).data).toMatchObject({ fightStamina: 4 });
    const info = KDSInfoList[EPlatform.WECHAT_GAME]!;
    info.KDS_VERSION = '9.9.9';
    expect((await quorinSdk.requestSwitchConfig().catch(() => ({ code: 404 }))).code).toBe(404);
    info.KDS_VERSION = '2.3.4';
    expect(KDSInfoList[EPlatform.WEB_DEV]!.KDS_VERSION).toBe('2.3.4');
  });

  it('sign what they save in the cloud, and can read it again', async () => {
    expect(await quorinSdk.pushDataSave('receive', [{ code: 'a&b' }])).toMatchObject({ code: 0 });
    expect(server.cloudSaves['player-1']).toEqual({ receive: '[{"code":"a&b"}]' });
    await quorinSdk.pushDataSave(StorageID.GameTag, 'all');
    expect(await quorinSdk.requestSaveData([StorageID.GameTag])).toBe('all');
  });

  it('ask the open API whether a player is a tester', async () => {
    expect((await quorinSdk.checkUid('tester00')).data).toBe(1);
    expect((await quorinSdk.checkUid('someone1')).data).toBe(0);
  });

  it('have no cloud save without a player, or on another platform', async () => {
    VoManager.instance.openId = '';
    await expect(quorinSdk.pushDataSave('k', 'v')).rejects.toBeUndefined();
    initTestPlatform(EPlatform.WEB_DEV);
    VoManager.instance.openId = 'player-1';
    await expect(quorinSdk.pushDataSave('k', 'v')).rejects.toBeUndefined();
    await expect(quorinSdk.requestSaveData(['k'])).rejects.toBeUndefined();
    expect(server.receivedRequests).toEqual([]);
  });
});
