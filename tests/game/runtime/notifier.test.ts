import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { log } from '#engine';
import { CallID } from '#game/CallID';
import { Notifier, PriorHighest, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { NotifyID } from '#game/NotifyID';

/** An object that listens to events. Its listener adds the object's name to `calls`. */
class ListenerOwner {
  constructor(
    private readonly name: string,
    private readonly calls: string[],
  ) {}

  onEvent(): void {
    this.calls.push(this.name);
  }
}

describe('events', () => {
  let calls: string[];
  const removeListeners: (() => void)[] = [];

  const addOwner = (name: string, priority?: number): ListenerOwner => {
    const owner = new ListenerOwner(name, calls);
    Notifier.addListener(ListenID.Fight_BackToMain, owner.onEvent, owner, priority);
    removeListeners.push(() => Notifier.removeListener(ListenID.Fight_BackToMain, owner.onEvent, owner));
    return owner;
  };

  beforeEach(() => {
    calls = [];
  });

  afterEach(() => {
    for (const remove of removeListeners.splice(0)) remove();
  });

  it('call listeners with higher priority first, and later listeners first within the same priority', () => {
    addOwner('fight');
    addOwner('red points', -300);
    addOwner('lobby', PriorLowest);
    addOwner('mode');
    addOwner('launcher', PriorHighest);
    Notifier.send(ListenID.Fight_BackToMain);
    expect(calls).toEqual(['launcher', 'mode', 'fight', 'lobby', 'red points']);
  });

  it('register the same callback of an owner only once, with its first priority', () => {
    const twice = addOwner('twice', PriorLowest);
    addOwner('other');
    Notifier.addListener(ListenID.Fight_BackToMain, twice.onEvent, twice, PriorHighest);
    Notifier.send(ListenID.Fight_BackToMain);
    expect(calls).toEqual(['other', 'twice']);
  });

  it("only reach listeners that existed when the event was sent and weren't removed meanwhile", () => {
    const leaving = addOwner('leaving');
    const opener = () => {
      Notifier.removeListener(ListenID.Fight_BackToMain, leaving.onEvent, leaving);
      addOwner('new');
    };
    addOwner('last', PriorLowest);
    Notifier.addListener(ListenID.Fight_BackToMain, opener, null, PriorHighest);
    Notifier.send(ListenID.Fight_BackToMain);
    expect(calls).toEqual(['last']);
    Notifier.removeListener(ListenID.Fight_BackToMain, opener, null);
    Notifier.send(ListenID.Fight_BackToMain);
    expect(calls).toEqual(['last', 'new', 'last']);
  });

  it('continue after an error in a listener', () => {
    const report = vi.spyOn(log, 'report').mockImplementation(() => {});
    const failing = () => {
      throw new Error('broken');
    };
    Notifier.addListener(ListenID.Fight_BackToMain, failing, null, PriorHighest);
    addOwner('other');
    Notifier.send(ListenID.Fight_BackToMain);
    Notifier.removeListener(ListenID.Fight_BackToMain, failing, null);
    expect(calls).toEqual(['other']);
    expect(report).toHaveBeenCalledOnce();
  });

  it('stop if listeners trigger each other endlessly, and work again afterwards', () => {
    const warn = vi.spyOn(log, 'warn').mockImplementation(() => {});
    let runs = 0;
    const sendAgain = () => {
      runs++;
      Notifier.send(NotifyID.Func_Open);
    };
    Notifier.addListener(NotifyID.Func_Open, sendAgain);
    Notifier.send(NotifyID.Func_Open);
    expect(runs).toBe(10);
    expect(warn).toHaveBeenCalledWith(
      '[NotifyListener].Send warning call stack:[4,4,4,4,4,4,4,4,4,4,] msg:4',
    );
    Notifier.send(NotifyID.Func_Open);
    expect(runs).toBe(20);
    Notifier.removeListener(NotifyID.Func_Open, sendAgain);
    expect(Notifier.isExist(NotifyID.Func_Open)).toBe(false);
  });
});

describe('requests', () => {
  it('are answered by the first registered handler, until it is removed', () => {
    const first = { speed: () => 2 };
    const second = { speed: () => 4 };
    const requestSpeed = () => Notifier.call(CallID.Fight_GetCutSelectSpeed);
    expect(requestSpeed()).toBeUndefined();
    expect(Notifier.addCall(CallID.Fight_GetCutSelectSpeed, first.speed, first)).toBe(true);
    expect(Notifier.addCall(CallID.Fight_GetCutSelectSpeed, second.speed, second)).toBe(false);
    expect(requestSpeed()).toBe(2);
    expect(Notifier.removeCall(CallID.Fight_GetCutSelectSpeed, first.speed, second)).toBe(false);
    expect(Notifier.removeCall(CallID.Fight_GetCutSelectSpeed, first.speed, first)).toBe(true);
    expect(requestSpeed()).toBeUndefined();
  });
});

it('event ids keep their numbers', () => {
  expect([ListenID._Start, ListenID.Game_UpdateGold, ListenID.Game_Load, ListenID.Login_Finish]).toEqual([
    999, 1000, 1005, 1018,
  ]);
  expect([ListenID.Fight_Kill, ListenID.Fight_End, ListenID.BottomBar_OpenView]).toEqual([1090, 1110, 1127]);
  expect([ListenID.Item_GetReward, ListenID.Setting_RequestSubscribeMessage]).toEqual([1245, 1264]);
  expect([CallID.Fight_GetCutMode, CallID.Item_User, CallID.Platform_RecommendKey]).toEqual([
    1009, 1030, 1040,
  ]);
});
