import { assets, host, TextAsset } from '#engine';

const CERTIFICATES = 'cacert';

/** Fetches what app builds need before their first socket opens. */
export class NetLauncher {
  static async connect(): Promise<void> {
    if (host.flags.native) await assets.load(CERTIFICATES, TextAsset);
  }
}
