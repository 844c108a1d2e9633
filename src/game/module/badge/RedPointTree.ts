import { log } from '#engine';

/** A part of the names in a `RedPointTree`. */
export class RedPointNode {
  /** Names that lead through here, and names that end here. */
  passCount = 0;
  endCount = 0;
  redpointCount = 0;
  readonly rd_children = new Map<string, RedPointNode>();
  readonly rd_cb = new Map<string, (count: number) => void>();

  constructor(readonly name: string) {}
}

/** Counts what waits, by names such as "fight_signin_ad": each part before a "_" counts what all names below it do. */
export class RedPointTree {
  readonly root: RedPointNode;

  constructor(name: string, keys: readonly unknown[] = []) {
    this.root = new RedPointNode(name);
    for (const key of keys) this.insertNode(String(key));
  }

  insertNode(key: string): void {
    if (!key) return;
    if (this.SearchNode(key)) {
      log.info('Node already inserted:', key);
      return;
    }
    let node = this.root;
    node.passCount++;
    for (const part of key.split('_')) {
      if (!node.rd_children.has(part)) node.rd_children.set(part, new RedPointNode(part));
      node = node.rd_children.get(part)!;
      node.passCount++;
    }
    node.endCount++;
  }

  /** Only names that were inserted have a node of their own. */
  SearchNode(key: string): RedPointNode | null {
    const node = this.pathOf(key).at(-1);
    return node && node.endCount > 0 ? node : null;
  }

  DeleteNode(key: string): void {
    if (!this.SearchNode(key)) return;
    const path = this.pathOf(key);
    path.at(-1)!.endCount--;
    let parent = this.root;
    parent.passCount--;
    for (const node of path) {
      node.passCount--;
      if (node.passCount === 0) {
        parent.rd_children.delete(node.name);
        return;
      }
      parent = node;
    }
  }

  /** Takes at most what the name itself has. */
  ChangeRedPointCnt(key: string, delta: number): void {
    const own = this.SearchNode(key);
    if (!own) return;
    const change = Math.max(delta, -own.redpointCount);
    for (const node of this.pathOf(key)) {
      node.redpointCount += change;
      for (const tell of node.rd_cb.values()) tell(node.redpointCount);
    }
  }

  /** `callback` hears each new count; another one under the same name replaces it. */
  SetCallBack(key: string, name: string, callback: (count: number) => void): void {
    this.SearchNode(key)?.rd_cb.set(name, callback);
  }

  getRedpointCnt(key: string): number {
    return this.SearchNode(key)?.redpointCount ?? 0;
  }

  printFullTreePath(): void {
    const names = (node: RedPointNode): string[] => [
      node.name,
      ...[...node.rd_children.values()].flatMap(names),
    ];
    console.table(names(this.root));
  }

  /** The nodes of the name's parts; none when one of them is missing. */
  private pathOf(key: string): RedPointNode[] {
    const path: RedPointNode[] = [];
    let node: RedPointNode | undefined = this.root;
    for (const part of key ? key.split('_') : []) {
      node = node.rd_children.get(part);
      if (!node) return [];
      path.push(node);
    }
    return path;
  }
}
