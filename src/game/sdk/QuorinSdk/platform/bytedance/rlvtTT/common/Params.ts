/*
 * Holds the launch query and the game data in memory, but also saves the player's ID in
 * `LocalStorage`, so that a later session can report without requesting it again.
 */
import { LocalStorage } from '../wxapi/cache/LocalStorage';
import type { LaunchOptions } from '../wxapi/ReportPlatform';

const OPEN_ID_KEY = 'sdk_openid';

type Query = NonNullable<LaunchOptions['query']>;

/** Information about the launch, the build and the player, which is sent with the reports. */
export class Params {
  private show: Query = {};
  private game = { app_name: '', channel: '', version: '' };
  private loginParams = { openid: LocalStorage.getItem(OPEN_ID_KEY) ?? '' };

  setShowParams(query: Query): void {
    this.show = query;
  }

  setGameParams(game: typeof this.game): void {
    this.game = game;
  }

  /**
   * Without an `openid`, the saved ID is overwritten with an empty string.
   */
  setUserParams({ openid = '' }: { openid?: string }): void {
    LocalStorage.setItem(OPEN_ID_KEY, openid);
    this.loginParams = { openid };
  }

  getShowParams(): Query;
  getShowParams(key: string): string;
  /**
   * A missing parameter yields an empty string. Without a key, the stored query itself is
   * returned, not a copy.
   */
  getShowParams(key?: string): Query | string {
    return key ? (this.show[key] ?? '') : this.show;
  }

  getGameParams(): typeof this.game {
    return this.game;
  }

  getUserParams(): typeof this.loginParams {
    return this.loginParams;
  }
}
