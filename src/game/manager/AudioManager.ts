import { AudioClip, log, platform } from '#engine';
import { gameAssetLoader } from '#game/adapter/LoaderAdapter';
import { Cfg } from '#game/config/Cfg';
import { type SoundRow, SoundType } from '#game/config/SoundCfg';
import { gameManager } from '#game/framework/mvc/gameManager';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { NotifyID } from '#game/NotifyID';

/** Channels for sounds. Sound effects use the channels 0 to 10. */
export enum AudioType {
  UI = 0,
  POSINDEX1,
  POSINDEX2,
  POSINDEX3,
  POSINDEX4,
  POSINDEX5,
  POSINDEX6,
  POSINDEX7,
  POSINDEX8,
  POSINDEX9,
  POSINDEX10,
  Music,
  Max = Music,
}

/** Effects that take longer to load aren't played. Otherwise, all of them would play at once after a network outage. */
const MAX_SOUND_EFFECT_LOAD_MS = 3000;

/** Seconds before music that failed to load is requested again. */
const MUSIC_RETRY_DELAY_SECONDS = 8;

/** A sound clip. `clip` is null while the sound is loading. */
interface ClipRecord {
  id: number;
  clip: AudioClip | null;
}

interface ClipOptions {
  loop?: boolean;
  /** From 0 to 1. */
  volume?: number;
  onFinished?: () => void;
}

/** The effects that a channel is playing, as engine handles. 0 means none. */
interface EffectChannel {
  /** The latest effect that doesn't loop. */
  oneShotHandle: number;
  loopHandle: number;
  /** Increases when the channel is stopped. Effects that were still loading at that time are not played afterwards. */
  stopCount: number;
}

/** Plays music and sound effects by their ids in the sound table. */
export class AudioManager {
  private readonly _clips = new Map<number, ClipRecord>();
  private _musicId = 0;
  private _musicClip: ClipRecord | null = null;
  private _enableMusic = true;
  private _enableAudio = true;
  private _musicSettingVolume = 1;
  private _audioSettingVolume = 1;
  /**
   * Seconds until an effect can be played again, keyed by the effect's id. Only contains effects with a minimum
   * interval.
   */
  private readonly _audioDeltaMaps = new Map<number, number>();
  private readonly channels = Array.from(
    { length: AudioType.Max },
    (): EffectChannel => ({ oneShotHandle: 0, loopHandle: 0, stopCount: 0 }),
  );

  constructor() {
    Notifier.addListener(NotifyID.Game_Update, this.onUpdate, this);
    Notifier.addListener(NotifyID.Game_Pause, this.OnGamePause, this);
  }

  get currMusicId(): number {
    return this._musicId;
  }

  /** The volume that was last applied to all effects. */
  get audioVolume(): number {
    return this._audioSettingVolume;
  }

  /** Plays music, which always loops. If music is disabled, only the id is stored. */
  playMusic(id: number, _loop = true): void {
    this._musicId = id;
    if (this._musicClip?.id === id || !this._enableMusic) return;
    const row = this.row(id, SoundType.Music);
    if (!row) return;
    const cached = this._clips.get(id);
    if (cached?.clip) {
      this.doPlayMusic(cached);
      return;
    }
    gameAssetLoader.loadRes(row.path, AudioClip, (error, clip) => {
      if (clip) this.setMusicClip(id, clip);
      // Do nothing if other music was requested, or the music was stopped, while this file was loading.
      if (this._musicId !== id) return;
      if (error) Time.delay(MUSIC_RETRY_DELAY_SECONDS, () => this._musicId === id && this.playMusic(id));
      else if (this._enableMusic) this.doPlayMusic(this._clips.get(id)!);
    });
  }

  stopMusic(): void {
    platform.audio.stopMusic();
    this._musicClip = null;
    this._musicId = -1;
  }

  pauseMusic(): void {
    platform.audio.pauseMusic();
  }

  resumeMusic(): void {
    if (!this._enableMusic) return;
    log.info('resumeMusic');
    platform.audio.resumeMusic();
  }

  /** Enables or disables music. With `quiet`, the current music is neither paused nor resumed. */
  setMusicEnable(on: boolean, quiet: boolean | number = 0): void {
    this._enableMusic = on;
    if (quiet) return;
    if (!on) this.pauseMusic();
    else if (this._musicClip?.id === this._musicId) this.resumeMusic();
    else if (this._musicId > 0) this.playMusic(this._musicId);
  }

  setMusicVolume(volume: number): void {
    this._musicSettingVolume = volume;
    if (this._musicClip) this.setMusicConfigVolume(this.getMusicVolume(this._musicClip.id));
  }

  setMusicClip(id: number, clip: AudioClip): void {
    this._clips.set(id, { id, clip });
  }

  playAudio(id: number, channel = AudioType.UI): void {
    if (!this._enableAudio) return;
    const row = this.row(id, SoundType.Effect);
    if (!row || !this.tryStartCooldown(id, row.delta)) return;
    this.setAudioVolume(getSoundVolume(row));
    const cached = this._clips.get(id);
    if (cached) this.doPlayAudio(cached, channel, row.loop);
    else this.loadAudio(row, channel);
  }

  /** Plays an effect that isn't in the sound table. Returns its handle, or -1 if effects are disabled. */
  playClip(
    clip: AudioClip | null,
    { loop = false, volume = 1, onFinished: finished }: ClipOptions = {},
  ): number {
    if (!clip || !this._enableAudio) return -1;
    this.setAudioVolume(1);
    return platform.audio.playEffect(clip, loop, volume, finished);
  }

  stopAudio(channel = AudioType.UI): void {
    this.channels[channel].stopCount++;
    this.stopSoundEffects(channel);
  }

  /** Enables or disables sound effects. Effects that are already playing continue. */
  setEnableAudio(on: boolean): void {
    this._enableAudio = on;
  }

  setAudioClip(id: number, clip: AudioClip): void {
    if (!this._clips.has(id)) this._clips.set(id, { id, clip });
  }

  /** Does nothing, because the engine itself mutes the game while it is in the background. */
  OnGamePause(_isPaused: boolean): void {}

  private onUpdate(dt: number): void {
    for (const [id, remaining] of this._audioDeltaMaps)
      if (remaining > 0) this._audioDeltaMaps.set(id, remaining - dt);
  }

  private row(id: number, type: number) {
    const row = Cfg.Sound.get(id);
    return row?.type === type ? row : undefined;
  }

  private doPlayMusic(record: ClipRecord): void {
    this._musicClip = record;
    this.setMusicConfigVolume(this.getMusicVolume(record.id));
    platform.audio.playMusic(record.clip!);
  }

  setMusicConfigVolume(volume: number): void {
    platform.audio.setMusicVolume(volume);
  }

  private getMusicVolume(id: number): number {
    const row = this.row(id, SoundType.Music);
    return (row ? getSoundVolume(row) : 1) * this._musicSettingVolume;
  }

  private tryStartCooldown(id: number, interval: number): boolean {
    if (!(interval > 0)) return true;
    if ((this._audioDeltaMaps.get(id) ?? 0) > 0) return false;
    this._audioDeltaMaps.set(id, interval);
    return true;
  }

  /** Sets the volume that all effects share: the given volume, multiplied by the player's setting. */
  private setAudioVolume(volume: number): void {
    this._audioSettingVolume = volume * (gameManager.setting?.toggle.audioValue ?? 1);
    platform.audio.setEffectsVolume(this._audioSettingVolume);
  }

  private loadAudio({ id, path, loop }: SoundRow, channel: AudioType): void {
    const record: ClipRecord = { id, clip: null };
    this._clips.set(id, record);
    const { stopCount } = this.channels[channel];
    const requestedAt = platform.now();
    gameAssetLoader.loadRes(path, AudioClip, (error, clip) => {
      if (error || !clip) {
        // Remove the record, so that the clip is loaded again next time.
        this._clips.delete(id);
        log.warn('音效加载错误', path, error);
        return;
      }
      record.clip = clip;
      const isInTime = loop || platform.now() - requestedAt < MAX_SOUND_EFFECT_LOAD_MS;
      if (isInTime && this.channels[channel].stopCount === stopCount) this.doPlayAudio(record, channel, loop);
    });
  }

  /** Plays an effect. A looping effect replaces everything that is playing on its channel. */
  private doPlayAudio({ clip }: ClipRecord, channel: AudioType, loop: boolean): void {
    if (!clip) return;
    if (loop) this.stopSoundEffects(channel);
    this.channels[channel][loop ? 'loopHandle' : 'oneShotHandle'] = platform.audio.playEffect(clip, loop);
  }

  private stopSoundEffects(channel: AudioType): void {
    const playing = this.channels[channel];
    if (playing.oneShotHandle > 0) platform.audio.stopEffect(playing.oneShotHandle);
    if (playing.loopHandle > 0) platform.audio.stopEffect(playing.loopHandle);
    playing.oneShotHandle = playing.loopHandle = 0;
  }
}

const getSoundVolume = ({ volume }: SoundRow): number => (volume > 0 ? volume : 1);
