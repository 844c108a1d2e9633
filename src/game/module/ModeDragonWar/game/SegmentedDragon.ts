import { Node, Skeleton, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';
import { loadSkeletonData } from '#game/module/fight/entity/loadSkeletonData';

/** The z-index of the head, which is drawn in front of all segments. */
const DRAGON_HEAD_Z_INDEX = 1000;

/** Paths of the head's skeleton, the segment image and the tail image. */
export type DragonAssetPaths = readonly string[];

/** The nodes of a dragon: its head, segments and tail. The code that uses this class has to move them. */
export class SegmentedDragon {
  readonly node = new Node('dragon');
  readonly head = this.node.addChild(new Node('head'));
  readonly segments: Node[] = [];
  private readonly tail: Node;
  /** Hidden segments that can be reused. */
  private readonly pool: Node[] = [];

  constructor(
    parent: Node,
    private readonly assetPaths: DragonAssetPaths,
    animation: string,
  ) {
    this.node.parent = parent;
    this.head.zIndex = DRAGON_HEAD_Z_INDEX;
    const skeleton = this.head.addComponent(Skeleton);
    void loadSkeletonData(skeleton, assetPaths[0]).then((isLoaded) => {
      if (isLoaded) skeleton.setAnimation(0, animation, true);
    });
    this.tail = this.getBody(assetPaths[2]);
    this.tail.zIndex = -1;
  }

  /** All parts of the dragon, from the head to the tail. */
  get bodyParts(): Node[] {
    return [this.head, ...this.segments, this.tail];
  }

  /** Adds or hides segments. New segments appear at the position of the last segment. */
  setBodyCount(count: number): void {
    while (this.segments.length > count) this.pool.push(this.segments.pop()!.setActive(false));
    while (this.segments.length < count) {
      const { x, y } = this.segments.at(-1) ?? this.head;
      const segment = this.getBodyFromPool();
      segment.zIndex = DRAGON_HEAD_Z_INDEX - this.segments.length - 1;
      segment.setPosition(x, y);
      this.segments.push(segment);
    }
  }

  getBodyFromPool(): Node {
    return this.pool.pop()?.setActive(true) ?? this.getBody(this.assetPaths[1]);
  }

  /** Creates a segment or tail that displays the image at `path`. */
  getBody(path: string): Node {
    const node = this.node.addChild(new Node('body'));
    void Manager.loader.loadSpriteToSprit(path, node.addComponent(Sprite), this.node);
    return node;
  }
}
