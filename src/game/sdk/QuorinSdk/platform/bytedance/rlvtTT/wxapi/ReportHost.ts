import { type Asked, type Hears, HostObject } from '#game/sdk/QuorinSdk/adapter/common/HostObject';

/** How the player started the game. Hosts leave out what isn't there, or say null. */
export interface LaunchOptions {
  scene?: string | null;
  query?: Record<string, string | undefined> | null;
  group_id?: string | null;
}

/** What the reports and the login need of a host. */
export interface ReportHost {
  request?: Asked<
    { url: string; data: object; dataType: 'json'; method: 'GET' | 'POST'; header: Record<string, string> },
    { data: unknown; statusCode?: number }
  >;
  /** The code serves once. */
  login?: Asked<object, { code?: string }>;
  getLaunchOptionsSync?: () => LaunchOptions | null | undefined;
  onShow?: Hears;
  onHide?: Hears;
}

/** The first of them that there is. */
const HOSTS = ['wx', 'tt', 'qq', 'qg', 'ks'];

export const findHost = (): HostObject<ReportHost> | undefined =>
  HOSTS.map((name) => new HostObject<ReportHost>(name)).find(({ api }) => api);
