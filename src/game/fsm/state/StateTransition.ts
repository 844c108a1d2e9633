import type { Type } from './Type';

/** A way from one state to another that the machine takes by itself when both checks pass. */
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
