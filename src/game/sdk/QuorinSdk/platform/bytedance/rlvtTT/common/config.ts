import { settings } from '#game/sdk/QuorinSdk/config/settings';

/** Of the back office that takes the reports. Without it nothing is asked or sent. */
export const DOMAIN = settings.gameApi;
/** Without it no report can be signed, and none is sent. */
export const API_SECRET = settings.reportSecret;

/** Milliseconds between two signs of life. */
export const ONLINE_DEFAULT_INTERVAL = 10_000;
/** So many events travel at once, or those of so many seconds. */
export const LIMIT_REPORT_COUNT = 10;
export const LIMIT_REPORT_INTERVAL = 10;
export const DEFAULT_LOG_LEVEL = 'none';
