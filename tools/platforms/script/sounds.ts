/** A sound that the player would hear. `peakVolume` is the volume of its loudest sample, from 0 (silence) to 1. */
export interface PlayedSound {
  peakVolume: number;
  loop: boolean;
}

const createSimulatedAudioNode = () => ({
  gain: { value: 1 },
  threshold: { value: 0 },
  knee: { value: 0 },
  ratio: { value: 0 },
  attack: { value: 0 },
  connect() {},
  disconnect() {},
});

export const getPeakVolume = (samples: ArrayLike<number>): number => {
  let peak = 0;
  for (let i = 0; i < samples.length; i++) peak = Math.max(peak, Math.abs(samples[i]));
  return peak;
};

/**
 * Creates a simulated Web Audio context. It plays nothing, but records in `playedSounds` what the player would hear.
 */
export function createSimulatedAudioContext(playedSounds: PlayedSound[]): object {
  const context = {
    state: 'running',
    currentTime: 0,
    destination: createSimulatedAudioNode(),
    onstatechange: null as (() => void) | null,
    createGain: createSimulatedAudioNode,
    createDynamicsCompressor: createSimulatedAudioNode,
    createBuffer(_channels: number, length: number, sampleRate: number) {
      const samples = new Float32Array(length);
      return { duration: length / sampleRate, getChannelData: () => samples };
    },
    /** Passes on a loud sound of one second instead of decoding the recording. */
    decodeAudioData(_recording: ArrayBuffer, done: (sound: object) => void) {
      const sound = context.createBuffer(1, 44100, 44100);
      sound.getChannelData().fill(1);
      done(sound);
    },
    createBufferSource() {
      const source = {
        ...createSimulatedAudioNode(),
        buffer: null as { duration: number; getChannelData(): Float32Array } | null,
        loop: false,
        playbackRate: { value: 1 },
        onended: null as (() => void) | null,
        start() {
          if (context.state === 'running')
            playedSounds.push({
              peakVolume: getPeakVolume(source.buffer!.getChannelData()),
              loop: source.loop,
            });
          if (!source.loop) setTimeout(() => source.onended?.(), source.buffer!.duration * 1000);
        },
        stop() {},
      };
      return source;
    },
    suspend: () => setState('suspended'),
    resume: () => setState('running'),
  };
  const setState = async (state: string) => {
    context.state = state;
    context.onstatechange?.();
  };
  return context;
}

const WAV_HEADER_BYTES = 44;

/**
 * Creates a simulated audio player for platforms without Web Audio. It plays files that the game has written before, and
 * the recordings in the game's own folder, which always count as loud.
 */
export function createSimulatedAudioPlayer(
  playedSounds: PlayedSound[],
  files: Map<string, ArrayBuffer>,
): object {
  let onEnded: (() => void) | undefined;
  const player = {
    src: '',
    loop: false,
    volume: 1,
    play() {
      const file = files.get(player.src);
      if (!file && !player.src.startsWith('resources/'))
        throw new Error(`There is no recording ${player.src}`);
      playedSounds.push({
        peakVolume: file ? getPeakVolume(new Int16Array(file, WAV_HEADER_BYTES)) / 32768 : 1,
        loop: player.loop,
      });
      if (!player.loop) setTimeout(() => onEnded?.(), 500);
    },
    pause() {},
    stop() {},
    destroy() {},
    onEnded: (handler: () => void) => {
      onEnded = handler;
    },
  };
  return player;
}
