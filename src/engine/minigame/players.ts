import { type MiniPlayer, mini } from './api';

/** Hosts play ten recordings at once, and one of them is the music. */
const MOST = 8;

/** The host's players for short recordings. To make one takes time: those that have ended play again. */
export class Players {
  private count = 0;
  private readonly idle: MiniPlayer[] = [];
  private readonly ends = new Map<MiniPlayer, () => void>();

  /** Plays the recording; null when as many as can play already. */
  play(src: string, loop: boolean, volume: number, ended: () => void): MiniPlayer | null {
    // One that has the recording already begins at once.
    const known = this.idle.findIndex((player) => player.src === src);
    const player = this.idle.splice(Math.max(0, known), 1)[0] ?? this.open();
    if (!player) return null;
    if (player.src !== src) player.src = src;
    player.loop = loop;
    player.volume = volume;
    this.ends.set(player, ended);
    player.play();
    return player;
  }

  stop(player: MiniPlayer): void {
    if (!this.ends.delete(player)) return;
    player.stop();
    this.idle.push(player);
  }

  private open(): MiniPlayer | null {
    if (this.count === MOST || !mini.createInnerAudioContext) return null;
    this.count++;
    const player = mini.createInnerAudioContext();
    const end = () => this.ends.get(player)?.();
    player.onEnded(end);
    player.onError?.(end);
    return player;
  }
}
