import type { Heard } from './script/sounds';
import { tables } from './tables';
import { install, World } from './World';

/** In a page: puts the stand-in for a build's host around the game, and gives what it looks at. */
export function standIn(platform: string, about: Partial<World> = {}): World {
  const table = tables.find((each) => each.platform === platform);
  if (!table) throw new Error(`There is no stand-in for ${platform}`);
  const world = Object.assign(new World(), about);
  install(table, world);
  return Object.assign(world, { deliver: table.deliver });
}

/** Notes what would be heard, as the stand-in for hosts without a page does. */
export function noteSounds(): void {
  const heard: Heard[] = [];
  const { start } = AudioBufferSourceNode.prototype;
  AudioBufferSourceNode.prototype.start = function (...when) {
    const peak = this.buffer!.getChannelData(0).reduce((most, each) => Math.max(most, Math.abs(each)), 0);
    heard.push({ peak, loop: this.loop });
    start.apply(this, when);
  };
  Object.assign(globalThis, { heard });
}
