import { log } from '#engine';
import { SdkAudioAdapter } from '../../relays';
import type { Asked, Hears, HostObject } from './HostObject';

export interface ScreenHost {
  setKeepScreenOn?: Asked<{ keepScreenOn: boolean }>;
}

export function keepScreenOn(host: HostObject<ScreenHost>): void {
  host.call('setKeepScreenOn', { keepScreenOn: true });
}

export interface SoundHost {
  onAudioInterruptionBegin?: Hears;
  onAudioInterruptionEnd?: Hears;
}

/** A call or an alarm takes the sound away for a while. */
export function followInterruptions(host: HostObject<SoundHost>): void {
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
  vibrateShort?: Asked;
  vibrateLong?: Asked;
}

/** Kind 0 is a short one. */
export function vibrate(host: HostObject<VibratingHost>, kind: number): void {
  const name = kind === 0 ? 'vibrateShort' : 'vibrateLong';
  host.ask(name, {}).catch(() => log.info(`${name}调用失败`));
}

interface UpdateManager {
  onCheckForUpdate: Hears<{ hasUpdate?: boolean }>;
  onUpdateReady: Hears;
  applyUpdate(): void;
}

export interface UpdatingHost {
  getUpdateManager?: () => UpdateManager | undefined;
  showModal?: Asked<{ title: string; content: string }, { confirm?: boolean }>;
}

interface UpdateTexts {
  question: string;
  found?: () => void;
  declined?: () => void;
}

/** Offers the player a new version that the host has fetched meanwhile. */
export function offerUpdates(
  host: HostObject<UpdatingHost>,
  { question, found, declined }: UpdateTexts,
): void {
  const updates = host.call('getUpdateManager');
  updates?.onCheckForUpdate(({ hasUpdate }) => {
    log.info('onCheckForUpdate', hasUpdate);
    if (hasUpdate) found?.();
  });
  updates?.onUpdateReady(async () => {
    const asked = { title: '更新提示', content: question };
    const answer = await host.ask('showModal', asked).catch(() => undefined);
    if (answer?.confirm) updates.applyUpdate();
    else if (answer) declined?.();
  });
}
