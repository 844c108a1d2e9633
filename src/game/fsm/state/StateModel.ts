import { log } from '#engine';
import type { StateTransition } from './StateTransition';
import { type Range, type SteeredOwner, steer } from './steering';
import { Type } from './Type';

/** Base of every state. A state may hold states of its own; one of them is current. */
export class StateModel<O = unknown> {
  /** Seconds since the state was entered. */
  time = 0;
  moveLimtX: Range | null = null;
  moveLimtY: Range | null = null;

  protected readonly _stateMap = new Map<Type, StateModel<O>>();
  protected readonly _transitionMap = new Map<Type, StateTransition<O>[]>();
  protected _curSubStateTag = Type.NONE;
  protected _preSubStateTag = Type.NONE;
  protected _parentState: StateModel<O> | null = null;

  constructor(
    protected readonly _owner: O,
    /** Whether a change to the state itself leaves and enters it again. */
    public isReEnter = true,
  ) {}

  get tag(): Type {
    return Type.NONE;
  }

  get curState(): StateModel<O> | undefined {
    return this._stateMap.get(this._curSubStateTag);
  }

  get curSubStateTag(): Type {
    return this._curSubStateTag;
  }

  /** This state's own tag; the current one within it is `curSubStateTag`. */
  get curStateTag(): Type {
    return this.tag;
  }

  addState(state: StateModel<O>): boolean {
    if (this._stateMap.has(state.tag)) {
      log.warn(`repeat addState Tag = ${state.tag}`);
      return false;
    }
    this._stateMap.set(state.tag, state);
    state.setParentState(this);
    return true;
  }

  cleanState(tag: Type): void {
    this._stateMap.delete(tag);
  }

  getStateByTag(tag: Type): StateModel<O> | undefined {
    return this._stateMap.get(tag);
  }

  /** Leaves the current state and enters another at once, also from within a state's own hooks. */
  changeState(tag: Type, first?: unknown, second?: unknown): void {
    if (tag < 0) {
      log.warn('<State call changeState>:trying to assign null state to current');
      return;
    }
    const next = this._stateMap.get(tag);
    if (!next) {
      log.warn(`${tag} 状态未定义`);
      return;
    }
    if (tag === this._curSubStateTag && !next.isReEnter) return;
    const left = this.curState;
    this._preSubStateTag = this._curSubStateTag;
    left?.onExit(this._owner);
    this._curSubStateTag = tag;
    next.onEnter(this._owner, first, second);
  }

  revertToPreviousState(): void {
    this.changeState(this._preSubStateTag);
  }

  isInState(tag: Type): boolean {
    return this._curSubStateTag === tag;
  }

  isHasState(tags: readonly Type[]): boolean {
    return tags.includes(this._curSubStateTag);
  }

  setParentState(state: StateModel<O>): void {
    this._parentState = state;
  }

  addTransition(transition: StateTransition<O>): boolean {
    const { fromTag, toTag } = transition;
    if (this.getTransition(fromTag, toTag)) return false;
    const leaving = this._transitionMap.get(fromTag);
    if (leaving) leaving.push(transition);
    else this._transitionMap.set(fromTag, [transition]);
    return true;
  }

  getTransition(from: Type, to: Type): StateTransition<O> | undefined {
    return this._transitionMap.get(from)?.find((transition) => transition.toTag === to);
  }

  /** Takes the first way out of the current state that is open. */
  checkTransition(): void {
    const leaving = this._transitionMap.get(this._curSubStateTag);
    if (!leaving) return;
    const owner = this._owner;
    const open = leaving.find((each) => each.onCheck(owner) && each.onCompletaCallBack(owner));
    if (open) this.changeState(open.toTag);
  }

  /** The two arguments are those of the change that entered the state. */
  onEnter(owner: O, _first?: unknown, _second?: unknown): void {
    this.curState?.onEnter(owner);
    this.time = 0;
  }

  onUpdate(owner: O, dt: number): void {
    this.curState?.onUpdate(owner, dt);
    this.time += dt;
  }

  onExit(owner: O): void {
    this.curState?.onExit(owner);
    this._preSubStateTag = this._curSubStateTag;
  }

  onMessage(owner: O, message: unknown): boolean {
    return this.curState?.onMessage(owner, message) ?? false;
  }

  onSteerMove(owner: O & SteeredOwner, dt: number): void {
    steer(owner, dt);
  }

  onSteMove(owner: O & SteeredOwner, dt: number): void {
    steer(owner, dt, this.moveLimtX, this.moveLimtY);
  }

  setMoveLimt(x: Range | null, y: Range | null): void {
    this.moveLimtX = x;
    this.moveLimtY = y;
  }
}
