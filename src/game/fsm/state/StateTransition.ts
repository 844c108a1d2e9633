import type { Type } from './Type';

/**
 * A transition between two states. The state machine performs it automatically as soon as `onCheck` and
 * `onCompletaCallBack` both return true. The game doesn't use this class yet.
 */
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
