import { type AudioClip, assets, platform } from '#engine';
import { Manager } from '#game/manager/Manager';
import { domain } from '../LevelConstant';
import type { BrainLevelBase } from './BrainLevelBase';

interface SoundRequest {
  readonly path: string;
  /** Handle of the sound, or null until the sound plays. */
  id: number | null;
}

/** Plays the sounds of a level. A sound that is stopped before its clip has loaded stays silent. */
export class LevelSounds {
  private readonly audioCaches: SoundRequest[] = [];
  /** Downloaded clips. They are released with the level, because no other level uses them. */
  private readonly currentAudio: AudioClip[] = [];

  constructor(private readonly level: BrainLevelBase) {}

  /** Plays a sound. Resolves to the sound's handle, or to -1 if the sound doesn't play. */
  async play(soundPath: string, loop: boolean, volume: number): Promise<number> {
    this.audioCaches.push({ path: soundPath, id: null });
    const clip = await this.level.downloadAudio(soundPath).catch(() => null);
    const request = this.audioCaches.find((other) => other.path === soundPath && other.id === null);
    if (!request) return -1;
    if (!clip || !this.level.isValid) {
      this.removeRequest(request);
      return -1;
    }
    request.id = Manager.audio.playClip(clip, {
      loop,
      volume,
      onFinished: () => this.removeRequest(request),
    });
    if (request.id < 0) this.removeRequest(request);
    return request.id;
  }

  rememberDownloadedClip(clip: AudioClip): void {
    if (domain) this.currentAudio.push(clip);
  }

  /**
   * Stops the first sound with this path. Sounds that are still loading are only stopped if `includesLoading` is true.
   */
  stop(soundPath: string, includesLoading: boolean): void {
    const request = this.audioCaches.find(
      (other) => other.path === soundPath && (includesLoading || other.id !== null),
    );
    if (request) this.stopRequestedSound(request);
  }

  stopAll(): void {
    for (const request of [...this.audioCaches]) this.stopRequestedSound(request);
  }

  releaseClips(): void {
    for (const clip of this.currentAudio) assets.release(clip);
  }

  private stopRequestedSound(request: SoundRequest): void {
    if (request.id !== null) platform.audio.stopEffect(request.id);
    this.removeRequest(request);
  }

  private removeRequest(request: SoundRequest): void {
    const index = this.audioCaches.indexOf(request);
    if (index >= 0) this.audioCaches.splice(index, 1);
  }
}
