import {
  type AddListener,
  type AsyncOperation,
  HostObject,
} from '#game/sdk/QuorinSdk/adapter/common/HostObject';

/** Describes how the player opened the game. Platforms omit missing values or set them to null. */
export interface LaunchOptions {
  scene?: string | null;
  query?: Record<string, string | undefined> | null;
  group_id?: string | null;
}

/** The platform functions that the reports and the login need. */
export interface ReportHost {
  request?: AsyncOperation<
    { url: string; data: object; dataType: 'json'; method: 'GET' | 'POST'; header: Record<string, string> },
    { data: unknown; statusCode?: number }
  >;
  /** Returns a code that can only be used once. */
  login?: AsyncOperation<object, { code?: string }>;
  getLaunchOptionsSync?: () => LaunchOptions | null | undefined;
  onShow?: AddListener;
  onHide?: AddListener;
}

/** The global objects of the mini-app platforms. The first one that exists is used. */
const HOST_OBJECT_NAMES = ['wx', 'tt', 'qq', 'qg', 'ks'];

export const findHost = (): HostObject<ReportHost> | undefined =>
  HOST_OBJECT_NAMES.map((name) => new HostObject<ReportHost>(name)).find(({ api }) => api);
