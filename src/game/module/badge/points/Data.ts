import type { Key } from './keys';
import { Tree } from './tree';

/** A point that is on, or the place of others that are or were. */
export class Data {
  readonly children: Data[] = [];
  private _parent: Data | null = null;

  constructor(
    readonly key: Key,
    /** One of several things of that key, as a piece of equipment. */
    readonly id = 0,
  ) {}

  /** Others can stand below it: by itself it lights nothing. */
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

  /** Whether it, or anything below it, is on. */
  get isLit(): boolean {
    return !this.isTree || this.children.some((child) => child.isLit);
  }

  /** Takes it, and all that hangs on it, out of its parent. */
  unuse(): void {
    const siblings = this._parent?.children;
    if (siblings) siblings.splice(siblings.indexOf(this), 1);
    this._parent = null;
  }
}
