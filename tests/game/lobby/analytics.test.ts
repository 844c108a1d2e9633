/*
 * Sends analytics events through the game's notifier and looks at what arrives at a replaced HTTP
 * function. That function throws while `isServerReachable` is false and otherwise collects the
 * entries of each request in `sentEvents`. The test reports events while offline, logs a player
 * in, and moves time on until the delayed events have been sent.
 */
import { afterAll, expect, it, vi } from 'vitest';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { EventController } from '#game/module/event/EventController';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { initTestPlatform } from '../sdk/TestPlatform';

// Hoisted code runs before the imports, so modules that read these variables while loading already
// find them.
vi.hoisted(() => {
  vi.stubEnv('VITE_ANALYTICS_ID', 'project-1');
  vi.stubEnv('VITE_ANALYTICS_API', 'https://collector.test/');
});

interface SentEvent {
  type: string;
  event?: string;
  account?: string;
  properties: Record<string, unknown>;
}

let isServerReachable = true;
const sentEvents: SentEvent[] = [];
const game = HeadlessGame.create({
  http: async ({ body }) => {
    if (!isServerReachable) throw new Error('offline');
    // One request can carry several entries; they are joined into one list in the order of
    // sending.
    sentEvents.push(...JSON.parse(body!).entries);
    return { status: 204, text: '' };
  },
});
afterAll(() => game.end());

const wait = async (seconds: number) => {
  // The clock of `Time` is moved by hand here, and the frame then lets the game act on it.
  Time.update(seconds);
  await game.runFrame();
};
const reportEvent = (name: string, fields: object) => Notifier.send(ListenID.Event_SendEvent, name, fields);

it("events are reported with the player's account, and are sent later if the network was down", async () => {
  game.expectError(/Can't find the SdkClass/);
  initTestPlatform(EPlatform.BYTE_DANCE);
  new EventController();
  isServerReachable = false;
  reportEvent('reward_btn', { Type: 'click' });
  reportEvent('reward_btn', { Type: 'success' });
  await wait(3);
  isServerReachable = true;
  Notifier.send(ListenID.Event_LoginTA, 'player-1');
  reportEvent('Guide', { Step: 1 });
  await wait(3);
  // After a failure, the game waits a minute before it sends events again.
  expect(sentEvents).toEqual([]);
  for (let i = 0; i < 2; i++) await wait(60);
  // Entries without an event name are identified by their type. Of the two 'reward_btn' reports
  // one is expected, and it stays without an account because it was made before the login.
  expect(sentEvents.map(({ type, event, account }) => [event ?? type, account])).toEqual([
    ['reward_btn', undefined],
    ['user_set', 'player-1'],
    ['user_Login', 'player-1'],
    ['user_set', 'player-1'],
    ['Guide', 'player-1'],
  ]);
  expect(sentEvents.at(-1)!.properties).toMatchObject({ Step: 1, userId: 'player-1' });
});
