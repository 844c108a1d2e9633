import type { Packet } from './Socket';

/** Defines how a network channel interprets its packets. */
export interface Protocol {
  getHeadlen(): number;
  getHearbeat(): Packet;
  getPackageLen(packet: Packet): number;
  checkPackage(packet: Packet): boolean;
  getPackageId(packet: Packet): number;
}

/** A protocol for text packets without ids. The game doesn't use it yet. */
export class DefaultProtocolHelper implements Protocol {
  getHeadlen(): number {
    return 0;
  }

  getHearbeat(): Packet {
    return 'bb';
  }

  getPackageLen(packet: Packet): number {
    return packet.toString().length;
  }

  checkPackage(_packet: Packet): boolean {
    return true;
  }

  getPackageId(_packet: Packet): number {
    return 0;
  }
}

const HEARTBEAT_MESSAGE_ID = 1001;

/** A protocol for binary packets that start with their id. The game doesn't use it yet. */
export class ProtocolHelper extends DefaultProtocolHelper {
  override getHearbeat(): ArrayBuffer {
    const packet = new DataView(new ArrayBuffer(4));
    packet.setUint32(0, HEARTBEAT_MESSAGE_ID);
    return packet.buffer;
  }

  override getPackageId(packet: Packet): number {
    return packet instanceof ArrayBuffer && packet.byteLength >= 4 ? new DataView(packet).getUint32(0) : 0;
  }
}
