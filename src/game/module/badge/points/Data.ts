import type { Key } from './keys';
import { Tree } from './tree';

/** A notification badge (red point) in the badge tree. A badge without children is only in the tree while it is on. */
export class Data {
  readonly children: Data[] = [];
  private _parent: Data | null = null;

  constructor(
    readonly key: Key,
    /** Distinguishes badges with the same key, such as those of several pieces of equipment. */
    readonly id = 0,
  ) {}

  /** Whether this badge can have children. Such a badge is only on while one of its children is on. */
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

  /** Whether this badge is on, either by itself or because of a badge below it. */
  get isBadgeVisible(): boolean {
    return !this.isTree || this.children.some((child) => child.isBadgeVisible);
  }

  /** Removes this badge and all badges below it from the tree. */
  unuse(): void {
    const siblings = this._parent?.children;
    if (siblings) siblings.splice(siblings.indexOf(this), 1);
    this._parent = null;
  }
}
