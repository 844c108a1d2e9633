/*
 * Builds small state machines from test states that append each of their hook calls to a shared
 * log, then compares that log with the expected order of exits, entries and updates. The log is
 * replaced before each test, so the expected arrays start from nothing. The last test needs no
 * machine: it calls the steering step of a single state directly on a hand-made owner.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { Vec2 } from '#engine';
import { State } from '#game/fsm/State';

const { Type } = State;

describe('a fighter with states', () => {
  let stateLog: string[];

  class Step extends State.BaseModel<object> {
    constructor(
      private readonly kind: State.Type,
      isReEnter: boolean,
      private readonly next?: State.Type,
    ) {
      super({}, isReEnter);
    }

    override get tag(): State.Type {
      return this.kind;
    }

    override onEnter(owner: object, from?: unknown): void {
      super.onEnter(owner);
      // `from` is the optional second argument of `changeState`, so `changeState(Type.IDLE, 5)`
      // logs `+IDLE5`.
      stateLog.push(`+${Type[this.kind]}${from ?? ''}`);
    }

    override onUpdate(owner: object, dt: number): void {
      super.onUpdate(owner, dt);
      stateLog.push(`${Type[this.kind]}`);
      // The change happens in the middle of the machine's update, after this state has logged its
      // own.
      if (this.next !== undefined) this._parentState!.changeState(this.next);
    }

    override onExit(owner: object): void {
      super.onExit(owner);
      stateLog.push(`-${Type[this.kind]}`);
    }
  }

  beforeEach(() => {
    stateLog = [];
  });

  it('leaves a state before it enters the next one, and updates the global state in the same frame', () => {
    const machine = new State.Machine({});
    machine.addState(new Step(Type.IDLE, false, Type.MOVE));
    machine.addState(new Step(Type.MOVE, false));
    machine.registerGlobalState(new Step(Type.GLOBAL, false));
    machine.changeState(Type.IDLE, 5);
    machine.update(0.1);
    // MOVE is entered during this update but not updated in it, while GLOBAL still gets its turn.
    expect(stateLog).toEqual(['+IDLE5', 'IDLE', '-IDLE', '+MOVE', 'GLOBAL']);
    expect(machine.curSubStateTag).toBe(Type.MOVE);
    expect(machine.isHasState([Type.DEAD, Type.MOVE])).toBe(true);
  });

  it('only enters the same state again if that state allows it, and ignores unknown states', () => {
    const machine = new State.Machine({});
    machine.addState(new Step(Type.DEAD, false));
    machine.addState(new Step(Type.ATTACK, true));
    // The second DEAD is ignored, HIDE and NONE were not added and leave DEAD active, and the
    // second ATTACK exits and enters again.
    for (const tag of [Type.DEAD, Type.DEAD, Type.HIDE, Type.NONE, Type.ATTACK, Type.ATTACK])
      machine.changeState(tag);
    expect(stateLog).toEqual(['+DEAD', '-DEAD', '+ATTACK', '-ATTACK', '+ATTACK']);
  });

  it('continues with the new state if the current one is replaced', () => {
    const machine = new State.Machine({});
    machine.addState(new Step(Type.IDLE, false));
    machine.changeState(Type.IDLE);
    machine.cleanState(Type.IDLE);
    machine.addState(new Step(Type.IDLE, false, Type.MOVE));
    machine.addState(new Step(Type.MOVE, false));
    machine.update(0.1);
    // Only the replacement leads to MOVE, so this shows that it was updated, without a second
    // `+IDLE`.
    expect(stateLog).toEqual(['+IDLE', 'IDLE', '-IDLE', '+MOVE']);
  });

  it('never moves faster than its maximum speed', () => {
    const owner = {
      steering: { calculate: () => ({ x: 300, y: 400 }) },
      speed: new Vec2(),
      ahead: new Vec2(0, 1),
      maxSpeed: 100,
      position: new Vec2(10, 10),
      get velocity(): Vec2 {
        return this.speed;
      },
      set velocity(v: Vec2) {
        this.speed.set(v);
      },
      get heading(): Vec2 {
        return this.ahead;
      },
      set heading(v: Vec2) {
        this.ahead.set(v);
      },
      enforceNonPeretration: () => {},
      setPosition(place: Vec2) {
        this.position.set(place);
      },
      updateDir: () => {},
    };
    const state = new Step(Type.MOVE, true);
    state.onSteerMove(owner, 1);
    // The steering result (300, 400) has length 500 and is scaled to 100, which gives (60, 80).
    // One second later the position is (10 + 60, 10 + 80).
    expect([owner.velocity.x, owner.velocity.y]).toEqual([60, 80]);
    expect([owner.position.x, owner.position.y]).toEqual([70, 90]);
    expect([owner.heading.x, owner.heading.y]).toEqual([0.6, 0.8]);
  });
});
