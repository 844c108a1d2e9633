/** What could be heard, with its loudest sample: 0 is silence. */
export interface Heard {
  peak: number;
  loop: boolean;
}

const node = () => ({
  gain: { value: 1 },
  threshold: { value: 0 },
  knee: { value: 0 },
  ratio: { value: 0 },
  attack: { value: 0 },
  connect() {},
  disconnect() {},
});

export const peakOf = (samples: ArrayLike<number>): number => {
  let peak = 0;
  for (let i = 0; i < samples.length; i++) peak = Math.max(peak, Math.abs(samples[i]));
  return peak;
};

/** A host's Web Audio: it plays nothing, but notes what would be heard. */
export function audioContext(heard: Heard[]): object {
  const context = {
    state: 'running',
    currentTime: 0,
    destination: node(),
    onstatechange: null as (() => void) | null,
    createGain: node,
    createDynamicsCompressor: node,
    createBuffer(_channels: number, length: number, sampleRate: number) {
      const samples = new Float32Array(length);
      return { duration: length / sampleRate, getChannelData: () => samples };
    },
    createBufferSource() {
      const source = {
        ...node(),
        buffer: null as { duration: number; getChannelData(): Float32Array } | null,
        loop: false,
        playbackRate: { value: 1 },
        onended: null as (() => void) | null,
        start() {
          if (context.state === 'running')
            heard.push({ peak: peakOf(source.buffer!.getChannelData()), loop: source.loop });
          if (!source.loop) setTimeout(() => source.onended?.(), source.buffer!.duration * 1000);
        },
        stop() {},
      };
      return source;
    },
    suspend: () => become('suspended'),
    resume: () => become('running'),
  };
  const become = async (state: string) => {
    context.state = state;
    context.onstatechange?.();
  };
  return context;
}

const HEADER = 44;

/** A host's player for recordings: it finds only what was written before. */
export function recordingPlayer(heard: Heard[], files: Map<string, ArrayBuffer>): object {
  let ended: (() => void) | undefined;
  const player = {
    src: '',
    loop: false,
    volume: 1,
    play() {
      const file = files.get(player.src);
      if (!file) throw new Error(`There is no recording ${player.src}`);
      heard.push({ peak: peakOf(new Int16Array(file, HEADER)) / 32768, loop: player.loop });
      if (!player.loop) setTimeout(() => ended?.(), 500);
    },
    pause() {},
    stop() {},
    destroy() {},
    onEnded: (handler: () => void) => {
      ended = handler;
    },
  };
  return player;
}
