import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { SocketEvents } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { HttpClient } from '#game/framework/network/HttpClient';
import { MsgAdapter } from '#game/framework/network/MsgAdapter';
import { NetNode, NetNodeState } from '#game/framework/network/NetNode';
import { ProtocolHelper } from '#game/framework/network/protocols';
import type { Packet } from '#game/framework/network/Socket';
import { WebSock } from '#game/framework/network/WebSock';
import { Time } from '#game/framework/time/Time';

const { Closed, Connecting, Working } = NetNodeState;
const SERVER_ADDRESS = { protocol: 'wss', ip: 'game.test', port: 80 };

let game: HeadlessGame;
/** The sockets in the order they were opened, with everything that was sent through them. */
let connections: { url: string; events: SocketEvents; sent: Packet[]; isOpen: boolean }[];
let connection: NetNode;

beforeEach(() => {
  game = HeadlessGame.create();
  connections = [];
  game.platform.openSocket = (url, events) => {
    if (url.includes('undefined')) throw new SyntaxError('no address');
    const connection = { url, events, sent: [] as Packet[], isOpen: false };
    connections.push(connection);
    return {
      send: (packet) => connection.isOpen && connection.sent.push(packet) > 0,
      close: () => events.closed(),
    };
  };
  connection = new NetNode();
  connection.init(new WebSock(), new ProtocolHelper());
});
afterEach(() => {
  Time.reset();
  game.end();
});

const acceptConnection = (connection = connections.at(-1)!): void => {
  connection.isOpen = true;
  connection.events.opened();
};
const createPacket = (id: number): ArrayBuffer => new Uint8Array([0, 0, id >> 8, id & 255, 7]).buffer;

it('sends waiting messages once it is connected, and passes a response to only one waiting request', () => {
  const [first, second, always] = [vi.fn(), vi.fn(), vi.fn()];
  expect([
    connection.send('early'),
    connection.connect(SERVER_ADDRESS),
    connection.connect(SERVER_ADDRESS),
  ]).toEqual([false, true, false]);
  connection.send('plain');
  connection.request('ask', 1001, { target: null, callback: first });
  connection.request('ask again', 1001, { target: null, callback: second });
  expect(connection.requestUnique('not twice', 1001, { target: null, callback: second })).toBe(false);
  connection.addResponeHandler(1001, always);
  acceptConnection();
  expect([connections[0].url, connection.state]).toEqual(['wss://game.test:80', Working]);
  expect(connections[0].sent).toEqual(['plain', 'ask', 'ask again']);
  connections[0].events.message(createPacket(1001));
  expect([first, second, always].map((handler) => handler.mock.calls.length)).toEqual([1, 0, 1]);
  Time.update(10.1);
  expect(connections[0].sent.at(-1)).toEqual(new Uint8Array([0, 0, 3, 233]).buffer);
});

it('can connect again after a failure, and ignores the old socket', () => {
  expect([connection.connect({}), connection.state]).toEqual([false, Closed]);
  connection.connect(SERVER_ADDRESS);
  acceptConnection();
  connections[0].events.closed();
  connection.connect(SERVER_ADDRESS);
  connections[0].events.closed();
  expect(connection.state).toBe(Connecting);
  acceptConnection();
  expect([connection.state, connections.length]).toEqual([Working, 2]);
});

describe('a lost connection', () => {
  beforeEach(() => {
    Object.assign(connection, { _autoReconnect: 1 });
    connection.connect(SERVER_ADDRESS);
    acceptConnection();
    const { closed } = connections[0].events;
    // A closed socket sends no more events.
    connections[0].events.closed = () => {};
    closed();
  });

  it('is restored after a while', () => {
    connection.request('ask', 1001, { target: null, callback: vi.fn() });
    Time.update(30.1);
    acceptConnection();
    expect([connection.state, connection.isAutoReconnect(), connections[1].sent]).toEqual([
      Working,
      false,
      ['ask'],
    ]);
  });

  it.each(['close', 'rejectReconnect'] as const)('can be replaced by a new one after %s', (method) => {
    connection[method]();
    expect([connection.connect(SERVER_ADDRESS), connection.state]).toEqual([true, Connecting]);
    acceptConnection();
    Time.update(60);
    expect([connection.state, connections.length]).toEqual([Working, 2]);
  });
});

it('reads numbers from a packet, but none beyond its end', () => {
  const bytes = new DataView(new ArrayBuffer(7));
  bytes.setUint8(0, 255);
  bytes.setUint16(1, 256);
  bytes.setFloat32(3, 1.5);
  const reader = new MsgAdapter(bytes.buffer);
  expect([reader.readData('cHf'), reader.readData('c')]).toEqual([[-1, 256, 1.5], undefined]);
});

it('sends nothing with an unsupported HTTP method', () => {
  expect(HttpClient.Request('https://game.test', {}, 'PUT')).toBeUndefined();
});
