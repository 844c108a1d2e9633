import type { AudioClip } from '../assets';
import type { AudioOutput } from '../core/platform';
import { createCachedSoundLoader } from '../screen/createCachedSoundLoader';
import { MAX_SOUND_EFFECT_DELAY_SECONDS } from '../screen/Sound';
import { AudioPlayerPool } from './AudioPlayerPool';
import { type MiniAppAudioPlayer, miniAppApi } from './api';
import { callAsPromise } from './callAsPromise';
import type { SoundSource } from './createAudioOutput';
import { renderSoundInBackground } from './renderSoundInBackground';

/**
 * After this number of seconds, an interrupted sound effect is no longer resumed. Its audio player can then play other
 * effects.
 */
const MAX_INTERRUPTION_SECONDS = 10;

interface Effect {
  audioPlayer: MiniAppAudioPlayer | null;
  loop: boolean;
  volume: number;
  onFinished?: () => void;
}

/**
 * Plays music and sound effects with the platform's audio players. Synthesised sounds are written to a file before they
 * are first played.
 */
export class SoundFilePlayer implements AudioOutput {
  private nextSoundFileNumber = 0;
  /** Returns the path of the file that contains a clip's sound. If necessary, the file is created first. */
  private readonly getSoundFile = createCachedSoundLoader(
    async (source: SoundSource) => source.path ?? writeSoundFile(source, this.nextSoundFileNumber++),
  );
  private music: AudioClip | null = null;
  private musicPlayer: MiniAppAudioPlayer | null = null;
  private isMusicPaused = false;
  private musicVolume = 1;
  private effectsVolume = 1;
  private readonly effects = new Map<number, Effect>();
  private readonly audioPlayers = new AudioPlayerPool();
  private lastSoundEffectId = 0;
  private isGameHidden = false;

  playMusic(clip: AudioClip): void {
    this.stopMusic();
    this.music = clip;
    void this.startMusic(clip);
  }

  pauseMusic(): void {
    this.isMusicPaused = true;
    this.musicPlayer?.pause();
  }

  /** Also resumes music that the platform itself has paused, for example during an ad. */
  resumeMusic(): void {
    this.isMusicPaused = false;
    this.playMusicUnlessPaused();
  }

  stopMusic(): void {
    this.musicPlayer?.destroy();
    this.musicPlayer = null;
    this.music = null;
    this.isMusicPaused = false;
  }

  setMusicVolume(volume: number): void {
    this.musicVolume = volume;
    if (this.musicPlayer) this.musicPlayer.volume = volume;
  }

  playEffect(clip: AudioClip, loop: boolean, volume = 1, onFinished?: () => void): number {
    const handle = ++this.lastSoundEffectId;
    this.effects.set(handle, { audioPlayer: null, loop, volume, onFinished });
    void this.startEffect(handle, clip);
    return handle;
  }

  stopEffect(handle: number): void {
    const player = this.effects.get(handle)?.audioPlayer;
    if (player) this.audioPlayers.stop(player);
    this.effects.delete(handle);
  }

  setEffectsVolume(volume: number): void {
    this.effectsVolume = volume;
    for (const effect of this.effects.values())
      if (effect.audioPlayer) effect.audioPlayer.volume = volume * effect.volume;
  }

  hide(): void {
    this.isGameHidden = true;
    this.musicPlayer?.pause();
    for (const { audioPlayer } of this.effects.values()) audioPlayer?.pause();
  }

  /**
   * Resumes all sound. This is also called after a phone call, because phone calls pause the sound without notifying
   * the game.
   */
  show(): void {
    this.isGameHidden = false;
    this.playMusicUnlessPaused();
    for (const { audioPlayer } of this.effects.values()) audioPlayer?.play();
  }

  private playMusicUnlessPaused(): void {
    if (this.isMusicPaused || this.isGameHidden) return;
    if (this.musicPlayer) this.musicPlayer.play();
    else if (this.music) void this.startMusic(this.music);
  }

  private async startMusic(clip: AudioClip): Promise<void> {
    const src = await this.getSoundFile(clip);
    if (!src || this.music !== clip || this.musicPlayer) return;
    this.musicPlayer = miniAppApi.createInnerAudioContext?.() ?? null;
    if (!this.musicPlayer) return;
    Object.assign(this.musicPlayer, { src, loop: true, volume: this.musicVolume });
    this.playMusicUnlessPaused();
  }

  private async startEffect(handle: number, clip: AudioClip): Promise<void> {
    const startTime = Date.now();
    const src = await this.getSoundFile(clip);
    const effect = this.effects.get(handle);
    if (!effect) return;
    const { loop, volume } = effect;
    const isLate = Date.now() - startTime > MAX_SOUND_EFFECT_DELAY_SECONDS * 1000 && !loop;
    const end = () => this.finishEffect(handle);
    if (src && !isLate && !this.isGameHidden) {
      effect.audioPlayer = this.audioPlayers.play(src, loop, volume * this.effectsVolume, end);
    }
    // Report the end even if nothing was audible, because callers may wait for it.
    if (!effect.audioPlayer) setTimeout(end, clip.duration * 1000);
    // The platform doesn't report the end of an effect that was interrupted, for example by an ad.
    else if (!loop && clip.duration > 0) setTimeout(end, (clip.duration + MAX_INTERRUPTION_SECONDS) * 1000);
  }

  private finishEffect(handle: number): void {
    const onFinished = this.effects.get(handle)?.onFinished;
    this.stopEffect(handle);
    onFinished?.();
  }
}

/**
 * Writes a synthesised sound to a file and returns its path. When the game is started again, it overwrites the same
 * files, so their number doesn't increase.
 */
async function writeSoundFile(recipe: SoundSource, id: number): Promise<string> {
  const filePath = `${miniAppApi.env?.USER_DATA_PATH}/sound${id}.wav`;
  const data = await renderSoundInBackground(recipe, true);
  const files = miniAppApi.getFileSystemManager();
  await callAsPromise(files.writeFile.bind(files), { filePath, data }, filePath);
  return filePath;
}
