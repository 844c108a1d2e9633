import type { EPlatform } from '../EPlatform';

/** Maps some of the platforms to values. */
export type PlatformMap<T> = { readonly [platform in EPlatform]?: T };

/** Creates a map that assigns the same value to each of these platforms. */
export const createPlatformMap = <T>(value: T, ...platforms: EPlatform[]): PlatformMap<T> =>
  Object.fromEntries(platforms.map((platform) => [platform, value]));
