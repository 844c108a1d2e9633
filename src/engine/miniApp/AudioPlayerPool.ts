import { type MiniAppAudioPlayer, miniAppApi } from './api';

/**
 * Maximum number of sound effects at the same time. Mini-app platforms can only play ten recordings at once, including
 * the music.
 */
const MAX_AUDIO_PLAYERS = 8;

/**
 * The platform's audio players for sound effects. Creating a player takes time, so players that have finished are
 * reused.
 */
export class AudioPlayerPool {
  private count = 0;
  private readonly idlePlayers: MiniAppAudioPlayer[] = [];
  private readonly playbackEndListeners = new Map<MiniAppAudioPlayer, () => void>();

  /** Plays a recording. Returns null if the maximum number of recordings is already playing. */
  play(src: string, loop: boolean, volume: number, onEnded: () => void): MiniAppAudioPlayer | null {
    // Prefer a player that has already loaded this recording, because it starts without a delay.
    const index = this.idlePlayers.findIndex((player) => player.src === src);
    const player = this.idlePlayers.splice(Math.max(0, index), 1)[0] ?? this.createPlayer();
    if (!player) return null;
    if (player.src !== src) player.src = src;
    player.loop = loop;
    player.volume = volume;
    this.playbackEndListeners.set(player, onEnded);
    player.play();
    return player;
  }

  stop(player: MiniAppAudioPlayer): void {
    if (!this.playbackEndListeners.delete(player)) return;
    player.stop();
    this.idlePlayers.push(player);
  }

  private createPlayer(): MiniAppAudioPlayer | null {
    if (this.count === MAX_AUDIO_PLAYERS || !miniAppApi.createInnerAudioContext) return null;
    this.count++;
    const player = miniAppApi.createInnerAudioContext();
    const notifyEnded = () => this.playbackEndListeners.get(player)?.();
    player.onEnded(notifyEnded);
    player.onError?.(notifyEnded);
    return player;
  }
}
