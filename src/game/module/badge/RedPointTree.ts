import { log } from '#engine';

/** A node of a `RedPointTree`. It represents one part of a name, such as "signin" in "fight_signin_ad". */
export class RedPointNode {
  /** Number of inserted names that contain this part, such as "fight_signin" and "fight_signin_ad" for "signin". */
  passCount = 0;
  /** Number of inserted names whose last part this is, such as "fight_signin" for "signin". */
  endCount = 0;
  redpointCount = 0;
  readonly rd_children = new Map<string, RedPointNode>();
  readonly rd_cb = new Map<string, (count: number) => void>();

  constructor(readonly name: string) {}
}

/**
 * Counts notifications under names such as "fight_signin_ad". Each notification under this name also counts for
 * "fight_signin" and "fight".
 */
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

  /**
   * Returns the node for the last part of a name such as "fight_signin". Returns null if this name wasn't inserted,
   * even if a longer name such as "fight_signin_ad" was.
   */
  SearchNode(key: string): RedPointNode | null {
    const node = this.findNodesOnPath(key).at(-1);
    return node && node.endCount > 0 ? node : null;
  }

  DeleteNode(key: string): void {
    if (!this.SearchNode(key)) return;
    const path = this.findNodesOnPath(key);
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

  /**
   * Adds `delta` to the number of notifications under a name such as "fight_signin", and also under "fight". The number
   * under the name itself can't become negative.
   */
  ChangeRedPointCnt(key: string, delta: number): void {
    const changedNode = this.SearchNode(key);
    if (!changedNode) return;
    const change = Math.max(delta, -changedNode.redpointCount);
    for (const node of this.findNodesOnPath(key)) {
      node.redpointCount += change;
      for (const callback of node.rd_cb.values()) callback(node.redpointCount);
    }
  }

  /**
   * Calls the callback whenever the number of notifications under `key` changes. Replaces the previous callback with
   * the same `name`.
   */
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

  /**
   * Returns the nodes for all parts of a name, such as "fight" and "signin" for "fight_signin". Returns an empty list
   * if a part is missing.
   */
  private findNodesOnPath(key: string): RedPointNode[] {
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
