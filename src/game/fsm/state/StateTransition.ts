import type { Type } from './Type';

/** A transition between two states. The state machine performs it automatically as soon as both checks pass. */
export class StateTransition<O = unknown> {
  constructor(
    readonly fromTag: Type,
    readonly toTag: Type,
  ) {}

  onCheck(_owner: O): boolean {
    return true;
  }

  onCompletaCallBack(_owner: O): boolean {
    return true;
  }
}
