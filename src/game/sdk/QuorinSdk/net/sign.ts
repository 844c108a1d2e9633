import { md5 } from 'js-md5';
import { platform } from '#engine';
import { objectToQueryString } from '#game/util/functions/texts';
import { buildSettings } from '../config/settings';

/** The fields of a request. Lists are sent as comma-separated values. */
export type RequestFields = Record<string, string | number | readonly (string | number)[]>;

/** Returns the device time in whole seconds since 1970. */
export const getClientTime = (): number => Math.round(platform.now() / 1000);

/** Returns a random string that makes each request unique. */
export const getNonce = (): string => md5(String(getClientTime() + 1000 * platform.random()));

/** Returns the fields sorted by name. */
export const arrSort = (fields: RequestFields): RequestFields =>
  Object.fromEntries(Object.entries(fields).sort(([a], [b]) => (a < b ? -1 : 1)));

/** Signs the fields, and returns them in the order that was used for the signature. */
function addSignature(fields: RequestFields, secret: string): RequestFields {
  const sorted = arrSort(fields);
  return { ...sorted, sign: md5(objectToQueryString(sorted) + secret) };
}

/** Adds the time and a nonce to the fields, and signs them for the backend server. */
export function getSign(fields: RequestFields, secret = buildSettings.reportSecret): RequestFields {
  fields.timestamp = getClientTime();
  fields.nonce = getNonce();
  return addSignature(fields, secret);
}

/** Adds the time (`t`) and a nonce to the fields, and signs them for the open API. */
export function getOpenApiSign(fields: RequestFields): RequestFields {
  fields.t = getClientTime();
  fields.nonce = getNonce();
  return addSignature(fields, buildSettings.openApiSecret);
}
