import { log } from '#engine';

/** Number formats of a packet, each with its width in bytes and a function that reads the number. */
const BINARY_NUMBER_FORMATS: Record<
  string,
  [width: number, read: (data: DataView, at: number) => number] | undefined
> = {
  c: [1, (data, offset) => data.getInt8(offset)],
  C: [1, (data, offset) => data.getUint8(offset)],
  h: [2, (data, offset) => data.getInt16(offset)],
  H: [2, (data, offset) => data.getUint16(offset)],
  i: [4, (data, offset) => data.getInt32(offset)],
  I: [4, (data, offset) => data.getUint32(offset)],
  f: [4, (data, offset) => data.getFloat32(offset)],
};

/**
 * Reads the numbers of a packet one after another. Without a packet, nothing can be read. The game doesn't use this
 * class yet.
 */
export class MsgAdapter {
  private readonly data: DataView | undefined;
  private offset = 0;

  constructor(packet?: ArrayBuffer) {
    this.data = packet && new DataView(packet);
  }

  /** Reads one number for each letter of the format. Returns undefined if the packet is too short. */
  readData(format: string): number[] | undefined {
    const { data } = this;
    if (!data) {
      log.error("can't read in the WriteType");
      return undefined;
    }
    const fields = [...format].flatMap((letter) =>
      BINARY_NUMBER_FORMATS[letter] ? [BINARY_NUMBER_FORMATS[letter]] : [],
    );
    const length = fields.reduce((sum, [width]) => sum + width, 0);
    if (this.offset + length > data.byteLength) return undefined;
    return fields.map(([width, read]) => {
      this.offset += width;
      return read(data, this.offset - width);
    });
  }
}
