import { type AdResult, BaseSdk, type ShareInfo, type ShareType, VideoAdCode } from '../BaseSdk';

/** Replaces the adapter in builds that have none. The game runs, but everything that needs a host fails at once. */
export class NoHost extends BaseSdk {
  login(_onOk?: () => void, onFail?: (reason?: unknown) => void): Promise<never> {
    onFail?.();
    return Promise.reject(new Error('This build has no host to log in to'));
  }

  logout(): void {}

  showVideoAD(_unit: string, result: AdResult): void {
    result(VideoAdCode.NOT_SUPPORT, '视频拉取失败，请稍后重试');
  }

  share(_position: ShareType, _info: ShareInfo, _onSuccess?: () => void, onFail?: () => void): void {
    onFail?.();
  }
}
