import {
  type AddListener,
  type AsyncFunction,
  PlatformApi,
} from '#game/sdk/QuorinSdk/adapter/common/PlatformApi';

/** Describes how the player opened the game. Platforms omit missing values or set them to null. */
export interface LaunchOptions {
  scene?: string | null;
  query?: Record<string, string | undefined> | null;
  group_id?: string | null;
}

/** The platform functions that the reports and the login need. */
export interface ReportPlatform {
  request?: AsyncFunction<
    { url: string; data: object; dataType: 'json'; method: 'GET' | 'POST'; header: Record<string, string> },
    { data: unknown; statusCode?: number }
  >;
  /** Returns a code that can only be used once. */
  login?: AsyncFunction<object, { code?: string }>;
  getLaunchOptionsSync?: () => LaunchOptions | null | undefined;
  onShow?: AddListener;
  onHide?: AddListener;
}

/** The global objects of the mini-app platforms. The first one that exists is used. */
const PLATFORM_GLOBAL_NAMES = ['wx', 'tt', 'qq', 'qg', 'ks'];

export const findPlatformApi = (): PlatformApi<ReportPlatform> | undefined =>
  PLATFORM_GLOBAL_NAMES.map((name) => new PlatformApi<ReportPlatform>(name)).find(
    ({ nativeApi }) => nativeApi,
  );
