/**
 * Packs floating-point samples into the bytes of a WAV file, a fixed header followed by the
 * samples, with all numbers little-endian.
 */
const WAV_HEADER_BYTES = 44;

/** Returns the content of a WAV file with a single channel and 16 bits per sample. */
export function encodeWav(samples: Float32Array, sampleRate: number): ArrayBuffer {
  const buffer = new ArrayBuffer(WAV_HEADER_BYTES + samples.length * 2);
  const view = new DataView(buffer);
  const writeText = (offset: number, letters: string) => {
    for (let i = 0; i < letters.length; i++) view.setUint8(offset + i, letters.charCodeAt(i));
  };
  writeText(0, 'RIFF');
  // This size leaves out the first 8 bytes: 100 samples make 244 bytes, so 236 is written.
  view.setUint32(4, buffer.byteLength - 8, true);
  writeText(8, 'WAVEfmt ');
  view.setUint32(16, 16, true);
  view.setUint16(20, 1, true);
  view.setUint16(22, 1, true);
  view.setUint32(24, sampleRate, true);
  view.setUint32(28, sampleRate * 2, true);
  view.setUint16(32, 2, true);
  view.setUint16(34, 16, true);
  writeText(36, 'data');
  view.setUint32(40, samples.length * 2, true);
  // Samples must lie between -1 and 1, because setInt16 wraps around: 1.5 would be stored as
  // -16386.
  for (let i = 0; i < samples.length; i++) view.setInt16(WAV_HEADER_BYTES + i * 2, samples[i] * 32767, true);
  return buffer;
}
