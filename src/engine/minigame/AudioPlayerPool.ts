import { type MiniPlayer, miniApi } from './api';

/** Mini-game hosts can play only ten recordings at the same time, and one of them is the music. */
const MAX_PLAYERS = 8;

/** The host's players for short recordings. Creating a player takes time, so players that have finished are reused. */
export class AudioPlayerPool {
  private count = 0;
  private readonly idlePlayers: MiniPlayer[] = [];
  private readonly endListeners = new Map<MiniPlayer, () => void>();

  /** Plays a recording. Returns null if the maximum number of recordings is already playing. */
  play(src: string, loop: boolean, volume: number, onEnded: () => void): MiniPlayer | null {
    // A player that has already loaded this recording starts without delay.
    const index = this.idlePlayers.findIndex((player) => player.src === src);
    const player = this.idlePlayers.splice(Math.max(0, index), 1)[0] ?? this.createPlayer();
    if (!player) return null;
    if (player.src !== src) player.src = src;
    player.loop = loop;
    player.volume = volume;
    this.endListeners.set(player, onEnded);
    player.play();
    return player;
  }

  stop(player: MiniPlayer): void {
    if (!this.endListeners.delete(player)) return;
    player.stop();
    this.idlePlayers.push(player);
  }

  private createPlayer(): MiniPlayer | null {
    if (this.count === MAX_PLAYERS || !miniApi.createInnerAudioContext) return null;
    this.count++;
    const player = miniApi.createInnerAudioContext();
    const notifyEnded = () => this.endListeners.get(player)?.();
    player.onEnded(notifyEnded);
    player.onError?.(notifyEnded);
    return player;
  }
}
