/**
 * Turns samples into the bytes of a WAV file: a header of 44 bytes, then two bytes for each
 * sample.
 */
const HEADER = 44;

/** A recording of one channel with 16 bits. */
export function wavOf(samples: Float32Array, sampleRate: number): ArrayBuffer {
  const buffer = new ArrayBuffer(HEADER + samples.length * 2);
  const view = new DataView(buffer);
  const text = (at: number, letters: string) => {
    for (let i = 0; i < letters.length; i++) view.setUint8(at + i, letters.charCodeAt(i));
  };
  text(0, 'RIFF');
  // Counts only the bytes after this field: two samples make 48 bytes, so 40 is written.
  view.setUint32(4, buffer.byteLength - 8, true);
  text(8, 'WAVEfmt ');
  view.setUint32(16, 16, true);
  view.setUint16(20, 1, true);
  view.setUint16(22, 1, true);
  view.setUint32(24, sampleRate, true);
  view.setUint32(28, sampleRate * 2, true);
  view.setUint16(32, 2, true);
  view.setUint16(34, 16, true);
  text(36, 'data');
  view.setUint32(40, samples.length * 2, true);
  // Samples must lie from -1 to 1, as `setInt16` wraps round: 1.5 would become -16386.
  for (let i = 0; i < samples.length; i++) view.setInt16(HEADER + i * 2, samples[i] * 32767, true);
  return buffer;
}
