import { LocalStorage } from '../wxapi/cache/LocalStorage';
import type { LaunchOptions } from '../wxapi/ReportHost';

const OPEN_ID = 'sdk_openid';

type Query = NonNullable<LaunchOptions['query']>;

/** What every report says of the launch, the build and the player. */
export class Params {
  private show: Query = {};
  private game = { app_name: '', channel: '', version: '' };
  private user = { openid: LocalStorage.getItem(OPEN_ID) ?? '' };

  setShowParams(query: Query): void {
    this.show = query;
  }

  setGameParams(game: typeof this.game): void {
    this.game = game;
  }

  setUserParams({ openid = '' }: { openid?: string }): void {
    LocalStorage.setItem(OPEN_ID, openid);
    this.user = { openid };
  }

  getShowParams(): Query;
  getShowParams(key: string): string;
  getShowParams(key?: string): Query | string {
    return key ? (this.show[key] ?? '') : this.show;
  }

  getGameParams(): typeof this.game {
    return this.game;
  }

  getUserParams(): typeof this.user {
    return this.user;
  }
}
