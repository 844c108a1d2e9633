import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { SocketEvents } from '#engine';
import { Stage } from '#engine/headless/stage';
import { HttpClient } from '#game/framework/network/HttpClient';
import { MsgAdapter } from '#game/framework/network/MsgAdapter';
import { NetNode, NetNodeState } from '#game/framework/network/NetNode';
import { ProtocolHelper } from '#game/framework/network/protocols';
import type { Packet } from '#game/framework/network/Socket';
import { WebSock } from '#game/framework/network/WebSock';
import { Time } from '#game/framework/time/Time';

const { Closed, Connecting, Working } = NetNodeState;
const ADDRESS = { protocol: 'wss', ip: 'game.test', port: 80 };

let stage: Stage;
/** The sockets in the order in which they were opened, and what went through them. */
let lines: { url: string; events: SocketEvents; sent: Packet[]; isOpen: boolean }[];
let node: NetNode;

beforeEach(() => {
  stage = Stage.create();
  lines = [];
  stage.host.openSocket = (url, events) => {
    if (url.includes('undefined')) throw new SyntaxError('no address');
    const line = { url, events, sent: [] as Packet[], isOpen: false };
    lines.push(line);
    return { send: (packet) => line.isOpen && line.sent.push(packet) > 0, close: () => events.closed() };
  };
  node = new NetNode();
  node.init(new WebSock(), new ProtocolHelper());
});
afterEach(() => {
  Time.reset();
  stage.end();
});

const open = (line = lines.at(-1)!): void => {
  line.isOpen = true;
  line.events.opened();
};
const packet = (id: number): ArrayBuffer => new Uint8Array([0, 0, id >> 8, id & 255, 7]).buffer;

it('sends what waited for the connection, and answers each request once', () => {
  const [first, second, always] = [vi.fn(), vi.fn(), vi.fn()];
  expect([node.send('early'), node.connect(ADDRESS), node.connect(ADDRESS)]).toEqual([false, true, false]);
  node.send('plain');
  node.request('ask', 1001, { target: null, callback: first });
  node.request('ask again', 1001, { target: null, callback: second });
  expect(node.requestUnique('not twice', 1001, { target: null, callback: second })).toBe(false);
  node.addResponeHandler(1001, always);
  open();
  expect([lines[0].url, node.state]).toEqual(['wss://game.test:80', Working]);
  expect(lines[0].sent).toEqual(['plain', 'ask', 'ask again']);
  lines[0].events.message(packet(1001));
  expect([first, second, always].map((heard) => heard.mock.calls.length)).toEqual([1, 0, 1]);
  Time.update(10.1);
  expect(lines[0].sent.at(-1)).toEqual(new Uint8Array([0, 0, 3, 233]).buffer);
});

it('can be connected again after a refusal, and hears no more of the old socket', () => {
  expect([node.connect({}), node.state]).toEqual([false, Closed]);
  node.connect(ADDRESS);
  open();
  lines[0].events.closed();
  node.connect(ADDRESS);
  lines[0].events.closed();
  expect(node.state).toBe(Connecting);
  open();
  expect([node.state, lines.length]).toEqual([Working, 2]);
});

describe('a lost connection', () => {
  beforeEach(() => {
    Object.assign(node, { _autoReconnect: 1 });
    node.connect(ADDRESS);
    open();
    const { closed } = lines[0].events;
    // A socket that has gone says nothing more.
    lines[0].events.closed = () => {};
    closed();
  });

  it('is tried again after a while', () => {
    node.request('ask', 1001, { target: null, callback: vi.fn() });
    Time.update(30.1);
    open();
    expect([node.state, node.isAutoReconnect(), lines[1].sent]).toEqual([Working, false, ['ask']]);
  });

  it.each(['close', 'rejectReconnect'] as const)('makes way for a new one after %s', (leave) => {
    node[leave]();
    expect([node.connect(ADDRESS), node.state]).toEqual([true, Connecting]);
    open();
    Time.update(60);
    expect([node.state, lines.length]).toEqual([Working, 2]);
  });
});

it('reads numbers from a packet, and none that isn’t there', () => {
  const bytes = new DataView(new ArrayBuffer(7));
  bytes.setUint8(0, 255);
  bytes.setUint16(1, 256);
  bytes.setFloat32(3, 1.5);
  const reader = new MsgAdapter(bytes.buffer);
  expect([reader.readData('cHf'), reader.readData('c')]).toEqual([[-1, 256, 1.5], undefined]);
});

it('sends nothing by another method', () => {
  expect(HttpClient.Request('https://game.test', {}, 'PUT')).toBeUndefined();
});
