import { md5 } from 'js-md5';
import { host } from '#engine';
import { objectToQueryString } from '#game/util/functions/texts';
import { settings } from '../config/settings';

/** What a request carries; a list travels as its elements with "," between them. */
export type Fields = Record<string, string | number | readonly (string | number)[]>;

/** Whole seconds of the device's clock. */
export const getClientTime = (): number => Math.round(host.now() / 1000);

/** A text that no other request bears. */
export const getNonce = (): string => md5(String(getClientTime() + 1000 * host.random()));

/** The same fields in ascending order of their names. */
export const arrSort = (fields: Fields): Fields =>
  Object.fromEntries(Object.entries(fields).sort(([a], [b]) => (a < b ? -1 : 1)));

/** The fields in the order in which they were signed, with their signature last. */
function signed(fields: Fields, secret: string): Fields {
  const sorted = arrSort(fields);
  return { ...sorted, sign: md5(objectToQueryString(sorted) + secret) };
}

/** Signs the fields for the game's services; they get their time and nonce here. */
export function getSign(fields: Fields, secret = settings.reportSecret): Fields {
  fields.timestamp = getClientTime();
  fields.nonce = getNonce();
  return signed(fields, secret);
}

/** The same for the open API, which calls the time `t`. */
export function getOpenApiSign(fields: Fields): Fields {
  fields.t = getClientTime();
  fields.nonce = getNonce();
  return signed(fields, settings.openApiSecret);
}
