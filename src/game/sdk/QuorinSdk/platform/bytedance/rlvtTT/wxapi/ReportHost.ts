import { type Asked, type Hears, HostObject } from '#game/sdk/QuorinSdk/adapter/common/HostObject';

/** How the player started the game. */
export interface LaunchOptions {
  scene?: string;
  query?: Record<string, string | undefined>;
  group_id?: string;
}

/** What the reports and the login need of a host. */
export interface ReportHost {
  request?: Asked<
    { url: string; data: object; dataType: 'json'; method: 'GET' | 'POST'; header: Record<string, string> },
    { data: unknown }
  >;
  /** The code serves once. */
  login?: Asked<object, { code?: string }>;
  getLaunchOptionsSync?: () => LaunchOptions | undefined;
  onShow?: Hears;
  onHide?: Hears;
}

/** The first of them that there is. */
const HOSTS = ['wx', 'tt', 'qq', 'qg', 'ks'];

export const findHost = (): HostObject<ReportHost> | undefined =>
  HOSTS.map((name) => new HostObject<ReportHost>(name)).find(({ api }) => api);
