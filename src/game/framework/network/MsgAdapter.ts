import { log } from '#engine';

/** The fields of a packet: how wide each is, and how it is read. */
const FIELDS: Record<string, [width: number, read: (data: DataView, at: number) => number] | undefined> = {
  c: [1, (data, at) => data.getInt8(at)],
  C: [1, (data, at) => data.getUint8(at)],
  h: [2, (data, at) => data.getInt16(at)],
  H: [2, (data, at) => data.getUint16(at)],
  i: [4, (data, at) => data.getInt32(at)],
  I: [4, (data, at) => data.getUint32(at)],
  f: [4, (data, at) => data.getFloat32(at)],
};

/** Reads the numbers of a packet one after another. Without a packet it is there for writing. */
export class MsgAdapter {
  private readonly data: DataView | undefined;
  private offset = 0;

  constructor(packet?: ArrayBuffer) {
    this.data = packet && new DataView(packet);
  }

  /** One letter a number; nothing when the packet is shorter than that. */
  readData(format: string): number[] | undefined {
    const { data } = this;
    if (!data) {
      log.error("can't read in the WriteType");
      return undefined;
    }
    const fields = [...format].flatMap((letter) => (FIELDS[letter] ? [FIELDS[letter]] : []));
    const length = fields.reduce((sum, [width]) => sum + width, 0);
    if (this.offset + length > data.byteLength) return undefined;
    return fields.map(([width, read]) => {
      this.offset += width;
      return read(data, this.offset - width);
    });
  }
}
