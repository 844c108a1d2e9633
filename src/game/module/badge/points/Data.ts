import type { Key } from './keys';
import { Tree } from './tree';

/** A notification badge (red point) that is on, or a parent of badges that are or were on. */
export class Data {
  readonly children: Data[] = [];
  private _parent: Data | null = null;

  constructor(
    readonly key: Key,
    /** Distinguishes several things with the same key, such as pieces of equipment. */
    readonly id = 0,
  ) {}

  /** Whether other badges can be below this one. Such a badge isn't visible by itself. */
  get isTree(): boolean {
    return this.key in Tree;
  }

  get parent(): Data | null {
    return this._parent;
  }

  set parent(parent: Data | null) {
    this._parent = parent;
    parent?.children.push(this);
  }

  get childCont(): number {
    return this.children.length;
  }

  /** Whether this badge or one below it is on. */
  get isOn(): boolean {
    return !this.isTree || this.children.some((child) => child.isOn);
  }

  /** Removes the badge with everything below it from its parent. */
  unuse(): void {
    const siblings = this._parent?.children;
    if (siblings) siblings.splice(siblings.indexOf(this), 1);
    this._parent = null;
  }
}
