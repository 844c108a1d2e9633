import { AudioClip, host, log } from '#engine';
import { loaderAdapter } from '#game/adapter/LoaderAdapter';
import { Cfg } from '#game/config/Cfg';
import type { SoundRow } from '#game/config/SoundCfg';
import { hub } from '#game/framework/mvc/hub';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { NotifyID } from '#game/NotifyID';

/** Effects play on the channels 0 to 10. */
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

/** The kinds of a sound row. */
const MUSIC = 0;
const EFFECT = 1;

/** An effect that takes longer to come is not heard this time: after an outage all would sound at once. */
const FRESH_MS = 3000;

/** Seconds until music that didn't come is asked for again. */
const ASK_AGAIN = 8;

/** A loaded clip; null while it loads. */
interface ClipRecord {
  id: number;
  clip: AudioClip | null;
}

interface ClipOptions {
  loop?: boolean;
  /** 0..1 */
  volume?: number;
  finished?: () => void;
}

/** What an effect channel plays, by the engine's handles; 0 = none. */
interface Channel {
  /** The latest effect that ends by itself. */
  single: number;
  loop: number;
  /** Grows when the channel is stopped: an effect whose clip comes later stays silent. */
  stops: number;
}

/** Plays music and effects by the ids of the sound table. */
export class AudioManager {
  private readonly _clips = new Map<number, ClipRecord>();
  private _musicId = 0;
  private _musicClip: ClipRecord | null = null;
  private _enableMusic = true;
  private _enableAudio = true;
  private _musicSettingVolume = 1;
  private _audioSettingVolume = 1;
  /** Seconds until an effect with a repeat interval may play again. */
  private readonly _audioDeltaMaps = new Map<number, number>();
  private readonly channels = Array.from(
    { length: AudioType.Max },
    (): Channel => ({ single: 0, loop: 0, stops: 0 }),
  );

  constructor() {
    Notifier.addListener(NotifyID.Game_Update, this.onUpdate, this);
    Notifier.addListener(NotifyID.Game_Pause, this.OnGamePause, this);
  }

  get currMusicId(): number {
    return this._musicId;
  }

  /** The effect volume that was applied last. */
  get audioVolume(): number {
    return this._audioSettingVolume;
  }

  /** Music always loops. While music is off the id is only remembered. */
  playMusic(id: number, _loop = true): void {
    this._musicId = id;
    if (this._musicClip?.id === id || !this._enableMusic) return;
    const row = this.row(id, MUSIC);
    if (!row) return;
    const held = this._clips.get(id);
    if (held?.clip) {
      this.doPlayMusic(held);
      return;
    }
    loaderAdapter.loadRes(row.path, AudioClip, (error, clip) => {
      if (clip) this.setMusicClip(id, clip);
      // Another music may have been asked for meanwhile, or none.
      if (this._musicId !== id) return;
      if (error) Time.delay(ASK_AGAIN, () => this._musicId === id && this.playMusic(id));
      else if (this._enableMusic) this.doPlayMusic(this._clips.get(id)!);
    });
  }

  stopMusic(): void {
    host.audio.stopMusic();
    this._musicClip = null;
    this._musicId = -1;
  }

  pauseMusic(): void {
    host.audio.pauseMusic();
  }

  resumeMusic(): void {
    if (!this._enableMusic) return;
    log.info('resumeMusic');
    host.audio.resumeMusic();
  }

  /** `quiet` changes the switch only. */
  setMusicEnable(on: boolean, quiet: boolean | number = 0): void {
    this._enableMusic = on;
    if (quiet) return;
    if (!on) this.pauseMusic();
    else if (this._musicClip?.id === this._musicId) this.resumeMusic();
    else if (this._musicId > 0) this.playMusic(this._musicId);
  }

  setMusicVolume(volume: number): void {
    this._musicSettingVolume = volume;
    if (this._musicClip) this.setMusicConfigVolume(this.volumeOfMusic(this._musicClip.id));
  }

  setMusicClip(id: number, clip: AudioClip): void {
    this._clips.set(id, { id, clip });
  }

  playAudio(id: number, channel = AudioType.UI): void {
    if (!this._enableAudio) return;
    const row = this.row(id, EFFECT);
    if (!row || !this.mayRepeat(id, row.delta)) return;
    this.setAudioVolume(volumeOf(row));
    const held = this._clips.get(id);
    if (held) this.doPlayAudio(held, channel, row.loop);
    else this.loadAudio(row, channel);
  }

  /** An effect without a row. Its handle, or -1 while effects are off. */
  playClip(clip: AudioClip | null, { loop = false, volume = 1, finished }: ClipOptions = {}): number {
    if (!clip || !this._enableAudio) return -1;
    this.setAudioVolume(1);
    return host.audio.playEffect(clip, loop, volume, finished);
  }

  stopAudio(channel = AudioType.UI): void {
    this.channels[channel].stops++;
    this.silence(channel);
  }

  /** Effects that already play go on. */
  setEnableAudio(on: boolean): void {
    this._enableAudio = on;
  }

  setAudioClip(id: number, clip: AudioClip): void {
    if (!this._clips.has(id)) this._clips.set(id, { id, clip });
  }

  /** The engine itself falls silent while nobody sees the game. */
  OnGamePause(_isPaused: boolean): void {}

  private onUpdate(dt: number): void {
    for (const [id, rest] of this._audioDeltaMaps) if (rest > 0) this._audioDeltaMaps.set(id, rest - dt);
  }

  private row(id: number, type: number) {
    const row = Cfg.Sound.get(id);
    return row?.type === type ? row : undefined;
  }

  private doPlayMusic(record: ClipRecord): void {
    this._musicClip = record;
    this.setMusicConfigVolume(this.volumeOfMusic(record.id));
    host.audio.playMusic(record.clip!);
  }

  setMusicConfigVolume(volume: number): void {
    host.audio.setMusicVolume(volume);
  }

  private volumeOfMusic(id: number): number {
    const row = this.row(id, MUSIC);
    return (row ? volumeOf(row) : 1) * this._musicSettingVolume;
  }

  private mayRepeat(id: number, interval: number): boolean {
    if (!(interval > 0)) return true;
    if ((this._audioDeltaMaps.get(id) ?? 0) > 0) return false;
    this._audioDeltaMaps.set(id, interval);
    return true;
  }

  /** One volume for all effects: the row's, as loud as the player wants effects. */
  private setAudioVolume(volume: number): void {
    this._audioSettingVolume = volume * (hub.setting?.toggle.audioValue ?? 1);
    host.audio.setEffectsVolume(this._audioSettingVolume);
  }

  private loadAudio({ id, path, loop }: SoundRow, channel: AudioType): void {
    const record: ClipRecord = { id, clip: null };
    this._clips.set(id, record);
    const { stops } = this.channels[channel];
    const asked = host.now();
    loaderAdapter.loadRes(path, AudioClip, (error, clip) => {
      if (error || !clip) {
        // Forgotten, so that the next play tries again.
        this._clips.delete(id);
        log.warn('音效加载错误', path, error);
        return;
      }
      record.clip = clip;
      const isFresh = loop || host.now() - asked < FRESH_MS;
      if (isFresh && this.channels[channel].stops === stops) this.doPlayAudio(record, channel, loop);
    });
  }

  /** A looping effect takes the place of what its channel played. */
  private doPlayAudio({ clip }: ClipRecord, channel: AudioType, loop: boolean): void {
    if (!clip) return;
    if (loop) this.silence(channel);
    this.channels[channel][loop ? 'loop' : 'single'] = host.audio.playEffect(clip, loop);
  }

  private silence(channel: AudioType): void {
    const played = this.channels[channel];
    if (played.single > 0) host.audio.stopEffect(played.single);
    if (played.loop > 0) host.audio.stopEffect(played.loop);
    played.single = played.loop = 0;
  }
}

const volumeOf = ({ volume }: SoundRow): number => (volume > 0 ? volume : 1);
