import { md5 } from 'js-md5';
import type { Platform } from '#engine';

type HttpFunction = Platform['http'];
type HttpResponse = Awaited<ReturnType<HttpFunction>>;

export const GAME_API_URL = 'https://office.test';
export const OPEN_API_URL = 'https://open.test';
export const CLOUD_SAVE_SECRET = 'cloud-secret';
export const OPEN_API_SECRET = 'open-secret';
export const REPORT_SECRET = 'report-secret';

/** The environment variables of a build. They have to be set before the game's modules are loaded. */
export const ENVIRONMENT_VARIABLES = {
  VITE_GAME_API: GAME_API_URL,
  VITE_OPEN_API: OPEN_API_URL,
  VITE_CLOUD_SAVE_SECRET: CLOUD_SAVE_SECRET,
  VITE_REPORT_SECRET: REPORT_SECRET,
  VITE_OPEN_API_ID: 'app-7',
  VITE_OPEN_API_SECRET: OPEN_API_SECRET,
  VITE_APP_NAME: 'dragons & co',
  VITE_APP_VERSION: '2.3.4',
  VITE_FEED_CONTENT: 'feed-7',
};

const createResponse = (data: unknown, code = 0): HttpResponse => ({
  status: 200,
  text: JSON.stringify({ code, msg: '', data }),
});

/**
 * Returns the fields of a signed request. Throws an error if the signature is wrong or doesn't cover all fields in
 * ascending order.
 */
function getVerifiedFields(fields: URLSearchParams, secret: string): Record<string, string> {
  const { sign, ...signed } = Object.fromEntries(fields);
  const names = Object.keys(signed);
  const text = names.map((name) => `${name}=${signed[name]}`).join('&');
  if (String(names) !== String([...names].sort()) || sign !== md5(text + secret)) throw new Error('bad sign');
  return signed;
}

/** A simulated backend server. It responds like the real one, and is equally strict about signatures. */
export class TestServer {
  switchConfig: unknown = { fightStamina: 4, isLog: 1 };
  shareList: unknown = [{ id: 1, title: 'Come and see', image: '', weight: 1, position: 3 }];
  serverTime = 1_800_000_000;
  /** Cloud saves by player id and key. */
  cloudSaves: Record<string, Record<string, string>> = {};
  readonly receivedRequests: string[] = [];
  /** All events that the game has reported, in order. */
  readonly reportedEvents: Record<string, unknown>[] = [];
  readonly adClicks: Record<string, string>[] = [];

  readonly http: HttpFunction = async ({ url, method, body = '' }) => {
    const { origin, pathname, searchParams } = new URL(url);
    this.receivedRequests.push(`${method} ${pathname}`);
    try {
      return this.respond(origin + pathname, method === 'POST' ? new URLSearchParams(body) : searchParams);
    } catch (error) {
      return createResponse(String(error), 403);
    }
  };

  private respond(url: string, fields: URLSearchParams): HttpResponse {
    const isKnownBuild = `${fields.get('app_name')} ${fields.get('version')}` === 'dragons & co 2.3.4';
    switch (url) {
      case `${GAME_API_URL}/common/common/time`:
        return createResponse({ time: this.serverTime });
      case `${GAME_API_URL}/common/config/info`:
        return isKnownBuild ? createResponse(this.switchConfig) : createResponse(null, 404);
      case `${GAME_API_URL}/common/game/share_list`:
        return createResponse({ list: this.shareList });
      case `${GAME_API_URL}/common/game-data/multi-get`: {
        const playerSaves = this.cloudSaves[fields.get('uuid')!] ?? {};
        return createResponse(
          Object.fromEntries(
            fields
              .get('d_keys')!
              .split(',')
              .map((key) => [key, playerSaves[key]]),
          ),
        );
      }
      case `${GAME_API_URL}/common/game-data/s-save`: {
        const { uuid, d_key, d_data } = getVerifiedFields(fields, CLOUD_SAVE_SECRET);
        this.cloudSaves[uuid!] = { ...this.cloudSaves[uuid!], [d_key!]: d_data! };
        return createResponse({});
      }
      case `${GAME_API_URL}/common/session/check_code`:
      case `${GAME_API_URL}/common/tt/session/sign_in`:
      case `${GAME_API_URL}/common/kuaishou/login`:
        return fields.get('code') ? createResponse({ openid: 'player-1' }) : createResponse({}, 40029);
      case `${GAME_API_URL}/common/app-track/click`:
        this.adClicks.push(Object.fromEntries(fields));
        return createResponse({});
      case `${GAME_API_URL}/common/user-op/op-merge-report`:
        this.reportedEvents.push(...JSON.parse(getVerifiedFields(fields, REPORT_SECRET).m_data!));
        return createResponse({});
      case `${OPEN_API_URL}/check/Uuidwhitelist/uuidInWhitelist`:
        return createResponse(getVerifiedFields(fields, OPEN_API_SECRET).uuid === 'tester00' ? 1 : 0);
      default:
        return { status: 404, text: 'no such page' };
    }
  }
}
