import type { EPlatform } from '../EPlatform';

/** Values for some of the platforms. */
export type PlatformMap<T> = { readonly [platform in EPlatform]?: T };

/** Assigns the same value to each of these platforms. */
export const forPlatforms = <T>(value: T, ...platforms: EPlatform[]): PlatformMap<T> =>
  Object.fromEntries(platforms.map((platform) => [platform, value]));
