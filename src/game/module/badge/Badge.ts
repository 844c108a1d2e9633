import type { Node } from '#engine';

/** Former notification badge, which nothing uses any more. Its count includes the counts of its children. */
export class Badge {
  readonly children: Badge[] = [];
  private own = 0;

  constructor(
    readonly id: number,
    /** If the type is 0, the badge is never displayed. */
    readonly type: number,
    private readonly onChange: (badge: Badge) => void = () => {},
  ) {}

  get count(): number {
    return this.children.reduce((sum, child) => sum + child.count, this.own);
  }

  setCount(count: number): void {
    this.own = count;
    this.onChange(this);
  }

  addCount(count = 1): void {
    this.setCount(this.own + count);
  }

  reset(): void {
    this.own = 0;
  }

  setViewVisible(node: Node): void {
    node.setActive(this.type !== 0 && this.count > 0);
  }
}
