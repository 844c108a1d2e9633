import { log } from '#engine';
import { SdkAudioAdapter } from '../../relays';
import type { AddListener, AsyncOperation, HostObject } from './HostObject';

export interface ScreenHost {
  setKeepScreenOn?: AsyncOperation<{ keepScreenOn: boolean }>;
}

export function keepScreenOn(host: HostObject<ScreenHost>): void {
  host.call('setKeepScreenOn', { keepScreenOn: true });
}

export interface SoundHost {
  onAudioInterruptionBegin?: AddListener;
  onAudioInterruptionEnd?: AddListener;
}

/** Pauses the music while a phone call or an alarm interrupts the game. */
export function pauseMusicOnInterruptions(host: HostObject<SoundHost>): void {
  host.call('onAudioInterruptionEnd', () => {
    log.info('音频中断结束');
    SdkAudioAdapter.resumeMusic();
  });
  host.call('onAudioInterruptionBegin', () => {
    log.info('音频中断开始');
    SdkAudioAdapter.pauseMusic();
  });
}

export interface VibratingHost {
  vibrateShort?: AsyncOperation;
  vibrateLong?: AsyncOperation;
}

/** Vibrates the device. Type 0 is a short vibration, all other types are long. */
export function vibrate(host: HostObject<VibratingHost>, type: number): void {
  const name = type === 0 ? 'vibrateShort' : 'vibrateLong';
  host.callAsync(name, {}).catch(() => log.info(`${name}调用失败`));
}

interface UpdateManager {
  onCheckForUpdate: AddListener<{ hasUpdate?: boolean }>;
  onUpdateReady: AddListener;
  applyUpdate(): void;
}

export interface UpdatingHost {
  getUpdateManager?: () => UpdateManager | undefined;
  showModal?: AsyncOperation<{ title: string; content: string }, { confirm?: boolean }>;
}

interface UpdateOptions {
  question: string;
  onFound?: () => void;
  onDeclined?: () => void;
}

/** Asks the player to install a new version when the platform has downloaded it in the background. */
export function offerUpdates(
  host: HostObject<UpdatingHost>,
  { question, onFound, onDeclined }: UpdateOptions,
): void {
  const updates = host.call('getUpdateManager');
  updates?.onCheckForUpdate(({ hasUpdate }) => {
    log.info('onCheckForUpdate', hasUpdate);
    if (hasUpdate) onFound?.();
  });
  updates?.onUpdateReady(async () => {
    const dialog = { title: '更新提示', content: question };
    const answer = await host.callAsync('showModal', dialog).catch(() => undefined);
    if (answer?.confirm) updates.applyUpdate();
    else if (answer) onDeclined?.();
  });
}
