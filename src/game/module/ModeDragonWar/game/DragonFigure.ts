import { Node, Skeleton, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';
import { wearSkeleton } from '#game/module/fight/entity/wearSkeleton';

/** Above all sections. */
const TOP = 1000;

/** Paths of head, section and tail. */
export type DragonLook = readonly string[];

/** Head, sections and tail of a dragon, front first; whoever owns it says where they are. */
export class DragonFigure {
  readonly node = new Node('dragon');
  readonly head = this.node.addChild(new Node('head'));
  readonly sections: Node[] = [];
  private readonly tail: Node;
  /** Sections that it has lost. */
  private readonly pool: Node[] = [];

  constructor(
    parent: Node,
    private readonly look: DragonLook,
    mood: string,
  ) {
    this.node.parent = parent;
    this.head.zIndex = TOP;
    const skeleton = this.head.addComponent(Skeleton);
    void wearSkeleton(skeleton, look[0]).then((isWorn) => {
      if (isWorn) skeleton.setAnimation(0, mood, true);
    });
    this.tail = this.getBody(look[2]);
    this.tail.zIndex = -1;
  }

  /** From the head to the tail. */
  get parts(): Node[] {
    return [this.head, ...this.sections, this.tail];
  }

  /** New sections begin where the last one is. */
  setBodyCount(count: number): void {
    while (this.sections.length > count) this.pool.push(this.sections.pop()!.setActive(false));
    while (this.sections.length < count) {
      const { x, y } = this.sections.at(-1) ?? this.head;
      const section = this.getBodyFromPool();
      section.zIndex = TOP - this.sections.length - 1;
      section.setPosition(x, y);
      this.sections.push(section);
    }
  }

  getBodyFromPool(): Node {
    return this.pool.pop()?.setActive(true) ?? this.getBody(this.look[1]);
  }

  /** `path`: its picture. */
  getBody(path: string): Node {
    const node = this.node.addChild(new Node('body'));
    void Manager.loader.loadSpriteToSprit(path, node.addComponent(Sprite), this.node);
    return node;
  }
}
