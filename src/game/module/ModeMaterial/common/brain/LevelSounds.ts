import { type AudioClip, assets, host } from '#engine';
import { Manager } from '#game/manager/Manager';
import { domain } from '../LevelConstant';
import type { BrainLevelBase } from './BrainLevelBase';

interface Request {
  readonly address: string;
  /** Once it plays. */
  id: number | null;
}

/** Of one level: sounds that are stopped before their clip has come stay silent. */
export class LevelSounds {
  private readonly audioCaches: Request[] = [];
  /** Clips that came over the network, which only this level holds. */
  private readonly currentAudio: AudioClip[] = [];

  constructor(private readonly level: BrainLevelBase) {}

  /** Its handle, or -1 when it doesn't play. */
  async play(address: string, loop: boolean, volume: number): Promise<number> {
    this.audioCaches.push({ address, id: null });
    const clip = await this.level.downloadAudio(address).catch(() => null);
    const request = this.audioCaches.find((one) => one.address === address && one.id === null);
    if (!request) return -1;
    if (!clip || !this.level.isValid) {
      this.forget(request);
      return -1;
    }
    request.id = Manager.audio.playClip(clip, { loop, volume, finished: () => this.forget(request) });
    if (request.id < 0) this.forget(request);
    return request.id;
  }

  own(clip: AudioClip): void {
    if (domain) this.currentAudio.push(clip);
  }

  /** The first of this address; one that still loads only with `isLoadingToo`. */
  stop(address: string, isLoadingToo: boolean): void {
    const request = this.audioCaches.find(
      (one) => one.address === address && (isLoadingToo || one.id !== null),
    );
    if (request) this.silence(request);
  }

  stopAll(): void {
    for (const request of [...this.audioCaches]) this.silence(request);
  }

  release(): void {
    for (const clip of this.currentAudio) assets.release(clip);
  }

  private silence(request: Request): void {
    if (request.id !== null) host.audio.stopEffect(request.id);
    this.forget(request);
  }

  private forget(request: Request): void {
    const at = this.audioCaches.indexOf(request);
    if (at >= 0) this.audioCaches.splice(at, 1);
  }
}
