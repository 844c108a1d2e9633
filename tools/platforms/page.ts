import { SimulatedPlatformState, simulatePlatform } from './SimulatedPlatformState';
import { getPeakVolume, type PlayedSound } from './script/sounds';
import { simulatedPlatforms } from './simulatedPlatforms';

/** Installs the simulated platform in the page, before the game starts. */
export function installSimulatedPlatform(platform: string): void {
  const simulatedPlatform = simulatedPlatforms.find((each) => each.platform === platform);
  if (!simulatedPlatform) throw new Error(`There is no simulated platform for ${platform}`);
  simulatePlatform(simulatedPlatform, new SimulatedPlatformState());
}

/** Records all sounds that the page plays in the global variable `playedSounds`. */
export function recordPlayedSounds(): void {
  const playedSounds: PlayedSound[] = [];
  const { start } = AudioBufferSourceNode.prototype;
  AudioBufferSourceNode.prototype.start = function (...when) {
    playedSounds.push({ peakVolume: getPeakVolume(this.buffer!.getChannelData(0)), loop: this.loop });
    start.apply(this, when);
  };
  Object.assign(globalThis, { playedSounds });
}
