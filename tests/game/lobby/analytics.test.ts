import { afterAll, expect, it, vi } from 'vitest';
import { Stage } from '#engine/headless/stage';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { EventController } from '#game/module/event/EventController';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { startOn } from '../sdk/TestHost';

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

let isReachable = true;
const sentEvents: SentEvent[] = [];
const stage = Stage.create({
  http: async ({ body }) => {
    if (!isReachable) throw new Error('offline');
    sentEvents.push(...JSON.parse(body!).entries);
    return { status: 200, text: '' };
  },
});
afterAll(() => stage.end());

const pass = async () => {
  Time.update(3);
  await stage.frame();
};
const report = (name: string, fields: object) => Notifier.send(ListenID.Event_SendEvent, name, fields);

it("events are reported with the player's account, and are sent later if the network was down", async () => {
  stage.expectError(/Can't find the SdkClass/);
  startOn(EPlatform.BYTE_DANCE);
  new EventController();
  isReachable = false;
  report('reward_btn', { Type: 'click' });
  report('reward_btn', { Type: 'success' });
  await pass();
  isReachable = true;
  Notifier.send(ListenID.Event_LoginTA, 'player-1');
  report('Guide', { Step: 1 });
  await pass();
  expect(sentEvents.map(({ type, event, account }) => [event ?? type, account])).toEqual([
    ['reward_btn', undefined],
    ['user_set', 'player-1'],
    ['user_Login', 'player-1'],
    ['user_set', 'player-1'],
    ['Guide', 'player-1'],
  ]);
  expect(sentEvents.at(-1)!.properties).toMatchObject({ Step: 1, userId: 'player-1' });
});
