import type { Node, Point } from '#engine';
import type { CommonAlertParams } from '#game/module/alert/CommonAlert';
import type { SelectAlertParams } from '#game/module/alert/SelectAlert';

/** The audio functions that the platform adapters use. */
export interface AudioService {
  playMusic(id: number): void;
  stopMusic(): void;
  pauseMusic(): void;
  resumeMusic(): void;
  setMusicEnable(on: boolean): void;
}

/** The functions for messages and dialogs that the platform adapters use. */
export interface AlertService {
  showSelectAlert(params: SelectAlertParams): void;
  showCommonAlert(params: CommonAlertParams): void;
  showNormalTipsOnce(
    text: string,
    parent?: Node | null,
    time?: number,
    rise?: number,
    position?: Point,
  ): unknown;
}

/**
 * Lets the platform adapters control the game's music. Calls have no effect until the login has set the audio manager.
 */
class AudioRelay implements AudioService {
  private _adapter: AudioService | undefined;

  setAdapter(audio: AudioService): void {
    this._adapter = audio;
  }

  playMusic(id: number): void {
    this._adapter?.playMusic(id);
  }

  stopMusic(): void {
    this._adapter?.stopMusic();
  }

  pauseMusic(): void {
    this._adapter?.pauseMusic();
  }

  resumeMusic(): void {
    this._adapter?.resumeMusic();
  }

  setMusicEnable(on: boolean): void {
    this._adapter?.setMusicEnable(on);
  }
}

/**
 * Lets the platform adapters show dialogs and messages. Messages are dropped until the login has set the alert manager.
 */
class AlertRelay {
  private _adapter: AlertService | undefined;

  setAdapter(alerts: AlertService): void {
    this._adapter = alerts;
  }

  /** Shows a question. If there is no alert manager yet, the question counts as confirmed. */
  showAlert(params: SelectAlertParams): void {
    if (this._adapter) this._adapter.showSelectAlert(params);
    else params.confirm?.();
  }

  showCommonAlert(params: CommonAlertParams): void {
    this._adapter?.showCommonAlert(params);
  }

  showNormalTipsOnce(...tip: Parameters<AlertService['showNormalTipsOnce']>): void {
    this._adapter?.showNormalTipsOnce(...tip);
  }
}

export const SdkAudioAdapter = new AudioRelay();
export const SdkAlertAdapter = new AlertRelay();
