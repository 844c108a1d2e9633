import { type Heard, peakOf } from './script/sounds';
import { tables } from './tables';
import { install, World } from './World';

/** In a page: puts the stand-in for a build's host around the game. */
export function standIn(platform: string): void {
  const table = tables.find((each) => each.platform === platform);
  if (!table) throw new Error(`There is no stand-in for ${platform}`);
  install(table, new World());
}

/** Notes what would be heard, as the stand-in for hosts without a page does. */
export function noteSounds(): void {
  const heard: Heard[] = [];
  const { start } = AudioBufferSourceNode.prototype;
  AudioBufferSourceNode.prototype.start = function (...when) {
    heard.push({ peak: peakOf(this.buffer!.getChannelData(0)), loop: this.loop });
    start.apply(this, when);
  };
  Object.assign(globalThis, { heard });
}
