import { log } from '#engine';
import { SdkAudioAdapter } from '../../relays';
import type { AddListener, AsyncFunction, PlatformApi } from './PlatformApi';
import { pauseFightsDuringDialog } from './pauseFightsDuringDialog';

export interface PlatformScreenApi {
  setKeepScreenOn?: AsyncFunction<{ keepScreenOn: boolean }>;
}

export function keepScreenOn(platformApi: PlatformApi<PlatformScreenApi>): void {
  platformApi.call('setKeepScreenOn', { keepScreenOn: true });
}

export interface PlatformAudioApi {
  onAudioInterruptionBegin?: AddListener;
  onAudioInterruptionEnd?: AddListener;
  onShow?: AddListener<unknown>;
}

/** Pauses the music while a phone call or an alarm interrupts the game. */
export function pauseMusicOnInterruptions(platformApi: PlatformApi<PlatformAudioApi>): void {
  let isInterrupted = false;
  const endInterruption = () => {
    isInterrupted = false;
    SdkAudioAdapter.resumeMusic();
  };
  platformApi.call('onAudioInterruptionEnd', () => {
    log.info('音频中断结束');
    endInterruption();
  });
  platformApi.call('onAudioInterruptionBegin', () => {
    log.info('音频中断开始');
    isInterrupted = true;
    SdkAudioAdapter.pauseMusic();
  });
  // Some phones don't report the end of an interruption, so it also ends when the player returns to the game.
  platformApi.call('onShow', () => isInterrupted && endInterruption());
}

export interface PlatformVibrationApi {
  vibrateShort?: AsyncFunction;
  vibrateLong?: AsyncFunction;
}

/** Vibrates the device. Type 0 is a short vibration, all other types are long. */
export function vibrate(platformApi: PlatformApi<PlatformVibrationApi>, type: number): void {
  const name = type === 0 ? 'vibrateShort' : 'vibrateLong';
  platformApi.callAsPromise(name, {}).catch(() => log.info(`${name}调用失败`));
}

interface UpdateManager {
  onCheckForUpdate: AddListener<{ hasUpdate?: boolean }>;
  onUpdateReady: AddListener;
  applyUpdate(): void;
}

export interface PlatformUpdateApi {
  getUpdateManager?: () => UpdateManager | undefined;
  showModal?: AsyncFunction<{ title: string; content: string }, { confirm?: boolean }>;
}

interface UpdateOptions {
  promptText: string;
  onUpdateFound?: () => void;
  onUpdateDeclined?: () => void;
}

/** Asks the player to install a new version when the platform has downloaded it in the background. */
export function askToInstallUpdates(
  platformApi: PlatformApi<PlatformUpdateApi>,
  { promptText, onUpdateFound, onUpdateDeclined }: UpdateOptions,
): void {
  const updateManager = platformApi.call('getUpdateManager');
  updateManager?.onCheckForUpdate(({ hasUpdate }) => {
    log.info('onCheckForUpdate', hasUpdate);
    if (hasUpdate) onUpdateFound?.();
  });
  updateManager?.onUpdateReady(async () => {
    const dialog = { title: '更新提示', content: promptText };
    const answer = platformApi.callAsPromise('showModal', dialog);
    pauseFightsDuringDialog(answer);
    const choice = await answer.catch(() => undefined);
    if (choice?.confirm) updateManager.applyUpdate();
    else if (choice) onUpdateDeclined?.();
  });
}
