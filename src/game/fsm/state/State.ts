import { log } from '#engine';
import type { StateTransition } from './StateTransition';
import { type Range, type SteeredEntity, steer } from './steering';
import { Type } from './Type';

/** Base class of all states. A state can have substates, one of which is the current one. */
export class State<O = unknown> {
  /** Seconds since the state was entered. */
  time = 0;
  moveLimtX: Range | null = null;
  moveLimtY: Range | null = null;

  protected readonly _stateMap = new Map<Type, State<O>>();
  /** Only created for states with transitions. */
  protected _transitionMap: Map<Type, StateTransition<O>[]> | undefined;
  /**
   * The state with the tag `_curSubStateTag`. It is stored to avoid searching `_stateMap` several times per frame for
   * each fighter.
   */
  private currentSubState: State<O> | undefined;
  protected _curSubStateTag = Type.NONE;
  protected _preSubStateTag = Type.NONE;
  protected _parentState: State<O> | null = null;

  constructor(
    protected readonly _owner: O,
    /** Whether `changeState` restarts this state if it is already active. */
    public isReEnter = true,
  ) {}

  get tag(): Type {
    return Type.NONE;
  }

  get curState(): State<O> | undefined {
    return this.currentSubState;
  }

  get curSubStateTag(): Type {
    return this._curSubStateTag;
  }

  /** Tag of this state itself. `curSubStateTag` is the tag of its current substate. */
  get curStateTag(): Type {
    return this.tag;
  }

  addState(state: State<O>): boolean {
    if (this._stateMap.has(state.tag)) {
      log.warn(`repeat addState Tag = ${state.tag}`);
      return false;
    }
    this._stateMap.set(state.tag, state);
    // The new state may replace the current one after `cleanState`.
    if (state.tag === this._curSubStateTag) this.currentSubState = state;
    state.setParentState(this);
    return true;
  }

  cleanState(tag: Type): void {
    this._stateMap.delete(tag);
    if (tag === this._curSubStateTag) this.currentSubState = undefined;
  }

  getStateByTag(tag: Type): State<O> | undefined {
    return this._stateMap.get(tag);
  }

  /**
   * Exits the current substate and enters another one. This happens immediately, even if a state's hook calls this
   * method.
   */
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
    const previousState = this.curState;
    this._preSubStateTag = this._curSubStateTag;
    previousState?.onExit(this._owner);
    this._curSubStateTag = tag;
    this.currentSubState = next;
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

  setParentState(state: State<O>): void {
    this._parentState = state;
  }

  addTransition(transition: StateTransition<O>): boolean {
    const { fromTag, toTag } = transition;
    if (this.getTransition(fromTag, toTag)) return false;
    this._transitionMap ??= new Map();
    const transitions = this._transitionMap.get(fromTag);
    if (transitions) transitions.push(transition);
    else this._transitionMap.set(fromTag, [transition]);
    return true;
  }

  getTransition(from: Type, to: Type): StateTransition<O> | undefined {
    return this._transitionMap?.get(from)?.find((transition) => transition.toTag === to);
  }

  /** Performs the current state's first transition whose checks pass, if there is one. */
  checkTransition(): void {
    const transitions = this._transitionMap?.get(this._curSubStateTag);
    if (!transitions) return;
    const owner = this._owner;
    const matchingTransition = transitions.find(
      (each) => each.onCheck(owner) && each.onCompletaCallBack(owner),
    );
    if (matchingTransition) this.changeState(matchingTransition.toTag);
  }

  /** Called when the state is entered. The last two arguments are passed on from `changeState`. */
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

  onSteerMove(owner: O & SteeredEntity, dt: number): void {
    steer(owner, dt);
  }

  onSteMove(owner: O & SteeredEntity, dt: number): void {
    steer(owner, dt, this.moveLimtX, this.moveLimtY);
  }

  setMoveLimt(x: Range | null, y: Range | null): void {
    this.moveLimtX = x;
    this.moveLimtY = y;
  }
}
