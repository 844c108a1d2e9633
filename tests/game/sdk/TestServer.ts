import { md5 } from 'js-md5';
import type { Host } from '#engine';

type Http = Host['http'];
type Answer = Awaited<ReturnType<Http>>;

export const GAME_API = 'https://office.test';
export const OPEN_API = 'https://open.test';
export const CLOUD_SECRET = 'cloud-secret';
export const OPEN_SECRET = 'open-secret';
export const REPORT_SECRET = 'report-secret';

/** The environment variables of a build. They have to be set before the game's modules are loaded. */
export const ENVIRONMENT = {
  VITE_GAME_API: GAME_API,
  VITE_OPEN_API: OPEN_API,
  VITE_CLOUD_SAVE_SECRET: CLOUD_SECRET,
  VITE_REPORT_SECRET: REPORT_SECRET,
  VITE_OPEN_API_ID: 'app-7',
  VITE_OPEN_API_SECRET: OPEN_SECRET,
  VITE_APP_NAME: 'dragons & co',
  VITE_APP_VERSION: '2.3.4',
};

const envelope = (data: unknown, code = 0): Answer => ({
  status: 200,
  text: JSON.stringify({ code, msg: '', data }),
});

/**
 * Returns the fields of a signed request. Throws an error if the signature is wrong or doesn't cover all fields in
 * ascending order.
 */
function verified(fields: URLSearchParams, secret: string): Record<string, string> {
  const { sign, ...signed } = Object.fromEntries(fields);
  const names = Object.keys(signed);
  const text = names.map((name) => `${name}=${signed[name]}`).join('&');
  if (String(names) !== String([...names].sort()) || sign !== md5(text + secret)) throw new Error('bad sign');
  return signed;
}

/** A simulated backend server. It responds like the real one, and is equally strict about signatures. */
export class TestServer {
  switches: unknown = { fightStamina: 4, isLog: 1 };
  shares: unknown = [{ id: 1, title: 'Come and see', image: '', weight: 1, position: 3 }];
  seconds = 1_800_000_000;
  /** Cloud saves by player id and key. */
  saved: Record<string, Record<string, string>> = {};
  readonly requests: string[] = [];
  /** All events that the game has reported, in order. */
  readonly reported: Record<string, unknown>[] = [];
  readonly clicks: Record<string, string>[] = [];

  readonly http: Http = async ({ url, method, body = '' }) => {
    const { origin, pathname, searchParams } = new URL(url);
    this.requests.push(`${method} ${pathname}`);
    try {
      return this.answer(origin + pathname, method === 'POST' ? new URLSearchParams(body) : searchParams);
    } catch (error) {
      return envelope(String(error), 403);
    }
  };

  private answer(address: string, fields: URLSearchParams): Answer {
    const known = `${fields.get('app_name')} ${fields.get('version')}` === 'dragons & co 2.3.4';
    switch (address) {
      case `${GAME_API}/common/common/time`:
        return envelope({ time: this.seconds });
      case `${GAME_API}/common/config/info`:
        return known ? envelope(this.switches) : envelope(null, 404);
      case `${GAME_API}/common/game/share_list`:
        return envelope({ list: this.shares });
      case `${GAME_API}/common/game-data/multi-get`: {
        const mine = this.saved[fields.get('uuid')!] ?? {};
        return envelope(
          Object.fromEntries(
            fields
              .get('d_keys')!
              .split(',')
              .map((key) => [key, mine[key]]),
          ),
        );
      }
      case `${GAME_API}/common/game-data/s-save`: {
        const { uuid, d_key, d_data } = verified(fields, CLOUD_SECRET);
        this.saved[uuid!] = { ...this.saved[uuid!], [d_key!]: d_data! };
        return envelope({});
      }
      case `${GAME_API}/common/session/check_code`:
      case `${GAME_API}/common/tt/session/sign_in`:
      case `${GAME_API}/common/kuaishou/login`:
        return fields.get('code') ? envelope({ openid: 'player-1' }) : envelope({}, 40029);
      case `${GAME_API}/common/app-track/click`:
        this.clicks.push(Object.fromEntries(fields));
        return envelope({});
      case `${GAME_API}/common/user-op/op-merge-report`:
        this.reported.push(...JSON.parse(verified(fields, REPORT_SECRET).m_data!));
        return envelope({});
      case `${OPEN_API}/check/Uuidwhitelist/uuidInWhitelist`:
        return envelope(verified(fields, OPEN_SECRET).uuid === 'tester00' ? 1 : 0);
      default:
        return { status: 404, text: 'no such page' };
    }
  }
}
