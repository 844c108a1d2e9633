/** The archive and order services of the back office. Nothing asks them yet; the login tells them who we are. */
export class NetAdapter {
  private _appName = '';

  setAppName(name: string): void {
    this._appName = name;
  }

  get appName(): string {
    return this._appName;
  }
}
