import { type AdResultCallback, BaseSdk, type ShareOptions, type ShareType, VideoAdCode } from '../BaseSdk';

/** Used in builds without a platform adapter. The game runs, but logging in, ads and sharing fail immediately. */
export class FallbackSdk extends BaseSdk {
  login(_onOk?: () => void, onFail?: (reason?: unknown) => void): Promise<never> {
    onFail?.();
    return Promise.reject(new Error('This build has no platform adapter to log in with'));
  }

  logout(): void {}

  showVideoAD(_adUnit: string, result: AdResultCallback): void {
    result(VideoAdCode.NOT_SUPPORT, '视频拉取失败，请稍后重试');
  }

  share(_position: ShareType, _info: ShareOptions, _onSuccess?: () => void, onFail?: () => void): void {
    onFail?.();
  }
}
