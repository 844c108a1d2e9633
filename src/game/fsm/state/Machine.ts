import { State } from './State';
import type { Type } from './Type';

/** A fighter's state machine. In addition to the current state, there can be a global state that is always active. */
export class Machine<O = unknown> extends State<O> {
  private _globalState: State<O> | null = null;

  constructor(
    owner: O,
    private readonly _param: Map<string, unknown> | null = null,
  ) {
    super(owner);
  }

  override get tag(): Type {
    return 0;
  }

  update(dt: number): void {
    const current = this.curState;
    if (current) {
      current.onUpdate(this._owner, dt);
      this.checkTransition();
    }
    this._globalState?.onUpdate(this._owner, dt);
  }

  /**
   * Sets the global state, which is updated in addition to the current state. Its `onEnter` and `onExit` are never
   * called.
   */
  registerGlobalState(state: State<O>): void {
    this._globalState = state;
    state.setParentState(this);
  }

  handleMessage(message: unknown): boolean {
    const owner = this._owner;
    if (this.curState?.onMessage(owner, message)) return true;
    return this._globalState?.onMessage(owner, message) ?? false;
  }

  get(key: string): unknown {
    return this._param?.get(key);
  }

  set(key: string, value: unknown): void {
    this._param?.set(key, value);
  }
}
