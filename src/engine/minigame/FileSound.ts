/*
 * Plays the game's sounds through the host's recording players, for hosts without Web Audio. Music
 * has a player of its own, destroyed when the music stops, while effects borrow theirs from a
 * shared set and are known by a number. Both kinds of start wait for a file path, so they look
 * again afterwards whether the sound is still wanted. A pause by the game and a stay in the
 * background are kept apart, and music goes on only when neither holds.
 */
import type { AudioClip } from '../assets';
import type { AudioHost } from '../core/host';
import { makeSounds } from '../screen/makeSounds';
import { LATEST } from '../screen/Sound';
import { type MiniPlayer, mini } from './api';
import { ask } from './ask';
import type { SoundSource } from './openSound';
import { Players } from './players';
import { renderBeside } from './renderBeside';

/**
 * An entry lives from playEffect until the effect ends or is stopped. Its player is null while the
 * file is awaited, and stays null when the effect passes in silence.
 */
interface Effect {
  player: MiniPlayer | null;
  loop: boolean;
  volume: number;
  finished?: () => void;
}

/** Music and effects by the host's players, from recordings that the game writes before they first play. */
export class FileSound implements AudioHost {
  /**
   * Goes up only for sounds without a path, as the others never reach write.
   */
  private written = 0;
  /** Where each sound's recording is. */
  private readonly fileOf = makeSounds(
    async (source: SoundSource) => source.path ?? write(source, this.written++),
  );
  /**
   * Set before the player exists, so that startMusic can tell after its wait whether this clip is
   * still the wanted one.
   */
  private music: AudioClip | null = null;
  private musicPlayer: MiniPlayer | null = null;
  private musicPaused = false;
  private musicVolume = 1;
  private effectsVolume = 1;
  private readonly effects = new Map<number, Effect>();
  private readonly players = new Players();
  private lastHandle = 0;
  private isAway = false;

  playMusic(clip: AudioClip): void {
    this.stopMusic();
    this.music = clip;
    void this.startMusic(clip);
  }

  pauseMusic(): void {
    // Kept even without a player: a start that is still waiting then creates its player but
    // doesn't play it.
    this.musicPaused = true;
    this.musicPlayer?.pause();
  }

  resumeMusic(): void {
    if (!this.musicPaused) return;
    this.musicPaused = false;
    this.goOn();
  }

  stopMusic(): void {
    this.musicPlayer?.destroy();
    this.musicPlayer = null;
    this.music = null;
    this.musicPaused = false;
  }

  setMusicVolume(volume: number): void {
    this.musicVolume = volume;
    if (this.musicPlayer) this.musicPlayer.volume = volume;
  }

  playEffect(clip: AudioClip, loop: boolean, volume = 1, finished?: () => void): number {
    const handle = ++this.lastHandle;
    this.effects.set(handle, { player: null, loop, volume, finished });
    void this.startEffect(handle, clip);
    return handle;
  }

  /**
   * Doesn't call finished. If the start is still waiting for its file, the missing entry is what
   * cancels it.
   */
  stopEffect(handle: number): void {
    const player = this.effects.get(handle)?.player;
    if (player) this.players.stop(player);
    this.effects.delete(handle);
  }

  stopAllEffects(): void {
    for (const handle of [...this.effects.keys()]) this.stopEffect(handle);
  }

  setEffectsVolume(volume: number): void {
    this.effectsVolume = volume;
    for (const effect of this.effects.values())
      if (effect.player) effect.player.volume = volume * effect.volume;
  }

  hide(): void {
    this.isAway = true;
    this.musicPlayer?.pause();
    for (const { player } of this.effects.values()) player?.pause();
  }

  /** Also after a call, which silenced all without the game's knowing. */
  show(): void {
    this.isAway = false;
    this.goOn();
    for (const { player } of this.effects.values()) player?.play();
  }

  private goOn(): void {
    if (this.musicPaused || this.isAway) return;
    // Without a player the start is tried again, for instance after a file or a player couldn't be
    // had.
    if (this.musicPlayer) this.musicPlayer.play();
    else if (this.music) void this.startMusic(this.music);
  }

  private async startMusic(clip: AudioClip): Promise<void> {
    const src = await this.fileOf(clip);
    // Meanwhile the music may have been stopped or changed, or another start of the same clip may
    // have made the player; going on would put a second one in its place.
    if (!src || this.music !== clip || this.musicPlayer) return;
    this.musicPlayer = mini.createInnerAudioContext?.() ?? null;
    if (!this.musicPlayer) return;
    Object.assign(this.musicPlayer, { src, loop: true, volume: this.musicVolume });
    this.goOn();
  }

  private async startEffect(handle: number, clip: AudioClip): Promise<void> {
    const asked = Date.now();
    const src = await this.fileOf(clip);
    const effect = this.effects.get(handle);
    if (!effect) return;
    const { loop, volume } = effect;
    // LATEST counts seconds. A loop may start however late.
    const isLate = Date.now() - asked > LATEST * 1000 && !loop;
    const end = () => this.endEffect(handle);
    if (src && !isLate && !this.isAway) {
      // An effect of volume 0.5 under an effects volume of 0.8 plays at 0.4.
      effect.player = this.players.play(src, loop, volume * this.effectsVolume, end);
    }
    // Whoever waits for its end hears of it, too, when nothing was to be heard.
    if (!effect.player) setTimeout(end, clip.duration * 1000);
  }

  private endEffect(handle: number): void {
    // Read before stopEffect deletes the entry. A timer that fires after the effect was stopped
    // finds nothing here and calls nobody.
    const finished = this.effects.get(handle)?.finished;
    this.stopEffect(handle);
    finished?.();
  }
}

/** The next start writes over it: there are never more files than sounds. */
async function write(recipe: SoundSource, id: number): Promise<string> {
  const filePath = `${mini.env?.USER_DATA_PATH}/sound${id}.wav`;
  const data = await renderBeside(recipe, true);
  const files = mini.getFileSystemManager();
  await ask((options) => files.writeFile(options), { filePath, data }, filePath);
  return filePath;
}
