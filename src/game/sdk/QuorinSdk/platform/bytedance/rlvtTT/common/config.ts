import { settings } from '#game/sdk/QuorinSdk/config/settings';

/** Origin of the backend server that receives the reports. If empty, nothing is requested or sent. */
export const DOMAIN = settings.gameApi;
/** Signs the reports. If empty, no reports are sent. */
export const API_SECRET = settings.reportSecret;

/** Milliseconds between two heartbeats. */
export const ONLINE_DEFAULT_INTERVAL = 10_000;
/** Events are sent in batches: after this many events or this many seconds. */
export const LIMIT_REPORT_COUNT = 10;
export const LIMIT_REPORT_INTERVAL = 10;
export const DEFAULT_LOG_LEVEL = 'none';
