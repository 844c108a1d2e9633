import { assets, platform, TextAsset } from '#engine';

const CERTIFICATES_PATH = 'cacert';

/** Loads the certificates that native apps need before they open a socket. The game doesn't use this class yet. */
export class NetLauncher {
  static async connect(): Promise<void> {
    if (platform.environment.native) await assets.load(CERTIFICATES_PATH, TextAsset);
  }
}
