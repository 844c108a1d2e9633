import { Component, component, field, type Node, Sprite } from '#engine';

/** A fruit: two of one kind that touch become the next kind. */
@component('fruit_23270')
export class FruitItem extends Component {
  @field(Sprite) imgIcon!: Sprite;
  /** Its kind, from 1; -1 = none yet. */
  mid = -1;
  /** It has met another body: from now on the dead line counts. */
  isTouch = false;
  /** It is becoming another one. */
  mergeDone = false;
  clickFruit: (fruit: FruitItem) => void = () => {};

  /** Looks like the icon. */
  initData(id: number, icon: Node): void {
    this.mid = id;
    this.imgIcon.spriteFrame = icon.getComponent(Sprite)!.spriteFrame;
    this.imgIcon.node.setContentSize(icon.size);
    this.node.setContentSize(icon.size);
    this.imgIcon.node.on('touchend', this.onTouchEnd, this);
  }

  getId(): number {
    return this.mid;
  }

  getImgIconHeight(): number {
    return this.imgIcon.node.height;
  }

  onTouchEnd(): void {
    this.clickFruit(this);
  }

  override onDisable(): void {
    this.unscheduleAllCallbacks();
  }
}
