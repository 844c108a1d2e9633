import { buildSettings } from '#game/sdk/QuorinSdk/config/settings';

/** Origin of the backend server that receives the reports. If empty, no requests are sent. */
export const DOMAIN = buildSettings.gameApi;
/** Secret that signs the reports. If empty, no reports are sent. */
export const API_SECRET = buildSettings.reportSecret;

/** Milliseconds between two updates of the player's online time. */
export const ONLINE_DEFAULT_INTERVAL = 10_000;
/** Ad events are sent in batches. A batch is sent when it contains this many events. */
export const LIMIT_REPORT_COUNT = 10;
/** Maximum number of seconds that an ad event waits before its batch is sent, even if the batch isn't full. */
export const LIMIT_REPORT_INTERVAL = 10;
export const DEFAULT_LOG_LEVEL = 'none';
