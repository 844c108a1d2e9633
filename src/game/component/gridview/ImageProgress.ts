import { Component, component, field, Node, Sprite, SpriteFrame } from '#engine';

/** A progress bar that consists of segments, each either empty or filled. No prefab uses it. */
@component('ImageProgress')
export class ImageProgress extends Component {
  @field(Number) len = 5;
  @field(Number) val = 1;
  /** Image of an empty segment, followed by the image of a filled one. */
  @field([SpriteFrame]) SpriteFrameArr: SpriteFrame[] = [];
  private SpriteList: Sprite[] = [];

  initList(length: number, value: number): void {
    this.node.destroyAllChildren();
    this.len = length;
    this.SpriteList = Array.from({ length }, () => {
      const segment = new Node('item');
      segment.parent = this.node;
      return segment.addComponent(Sprite);
    });
    this.setProgress(value);
  }

  setProgress(value: number): void {
    this.SpriteList.forEach((segment, at) => {
      segment.spriteFrame = this.SpriteFrameArr[at < value ? 1 : 0] ?? null;
    });
    this.val = value;
  }
}
