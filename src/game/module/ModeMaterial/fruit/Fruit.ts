import { Component, component, field, type Node, Sprite } from '#engine';

/** A fruit. When two fruits of the same type touch, they merge into one of the next type. */
@component('fruit_23270')
export class Fruit extends Component {
  @field(Sprite) imgIcon!: Sprite;
  /** The type of the fruit, starting with 1, or -1 if it isn't set yet. */
  mid = -1;
  /**
   * Whether the fruit has touched another fruit. From then on, the game is lost if the fruit touches the line at the top
   * of the box.
   */
  isTouch = false;
  /** Whether the fruit has merged with another fruit. */
  mergeDone = false;
  clickFruit: (fruit: Fruit) => void = () => {};

  /** Sets the type of the fruit, and copies the image and size of `icon`. */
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
