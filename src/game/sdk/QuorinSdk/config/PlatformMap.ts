import type { EPlatform } from '../EPlatform';

/** What some platforms have and the others lack. */
export type PlatformMap<T> = { readonly [platform in EPlatform]?: T };

/** The same value for each of these platforms. */
export const of = <T>(value: T, ...platforms: EPlatform[]): PlatformMap<T> =>
  Object.fromEntries(platforms.map((platform) => [platform, value]));
