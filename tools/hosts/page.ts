import { HostState, installHost } from './HostState';
import { getPeak, type PlayedSound } from './script/sounds';
import { simulatedHosts } from './simulatedHosts';

/** Installs the simulated platform in the page, before the game starts. */
export function installSimulatedPlatform(platform: string): void {
  const simulatedHost = simulatedHosts.find((each) => each.platform === platform);
  if (!simulatedHost) throw new Error(`There is no simulated platform for ${platform}`);
  installHost(simulatedHost, new HostState());
}

/** Records all sounds that the page plays in the global variable `playedSounds`. */
export function recordSounds(): void {
  const playedSounds: PlayedSound[] = [];
  const { start } = AudioBufferSourceNode.prototype;
  AudioBufferSourceNode.prototype.start = function (...when) {
    playedSounds.push({ peak: getPeak(this.buffer!.getChannelData(0)), loop: this.loop });
    start.apply(this, when);
  };
  Object.assign(globalThis, { playedSounds });
}
