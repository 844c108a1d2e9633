import { Color, EditBox, Label, Node, tween } from '#engine';
import { RigidBody } from '#physics';
import type { FruitItem } from './FruitItem';
import type { FruitLevel } from './FruitLevel';

/** How much more than other bodies fruits may weigh. */
const LIGHTEST = 10;
const HEAVIEST = 120;
const ROCK = 0.05;

/** Tools for whoever tries the levels out: the game itself shows none of them. */
export class FruitTrials {
  static h5_daren = false;
  /** The level plays by itself. */
  static mj_auto = false;
  private isRemoving = false;

  constructor(private readonly level: FruitLevel) {
    if (!FruitTrials.h5_daren) return;
    const box = level.part('adjustBox');
    const tools: [string, () => void][] = [
      ['autoTouch', this.func_auto],
      ['adjustBtn', () => box.setActive(true)],
      ['adjustSure', this.adjustMakeSureBtn],
    ];
    for (const [name, use] of tools) level.part(name).setActive(true).on('touchend', use, this);
  }

  func_auto(): void {
    FruitTrials.mj_auto = !FruitTrials.mj_auto;
  }

  /** All fruits fall with the gravity that was typed in. */
  adjustMakeSureBtn(): void {
    const { level } = this;
    const typed = Number(level.part('adjustText').getComponent(EditBox)!.string) || LIGHTEST;
    const gravityScale = Math.max(LIGHTEST, Math.min(HEAVIEST, typed));
    for (const fruit of [level.part('fruitItemNode'), ...level.part('fruitParentNode').children])
      fruit.getComponent(RigidBody)!.gravityScale = gravityScale;
    level.part('adjustBox').active = false;
  }

  creatRemoveOneTestBtn(): Node {
    return this.button('消一个', this.func_checkremove);
  }

  creatShakeTestBtn(): Node {
    return this.button('抖一抖', this.func_shake);
  }

  /** The next fruit that is tapped goes. */
  func_checkremove(): void {
    this.isRemoving = true;
  }

  func_remove(fruit: FruitItem): void {
    if (!this.isRemoving || fruit === this.level.currentFruit) return;
    this.isRemoving = false;
    void this.level.playLevelSound('disappear');
    this.level.showDisappearEffect(fruit);
    fruit.node.destroy();
  }

  func_shake(): void {
    tween(this.level.part('boxNode'))
      .to(ROCK, { angle: -10 })
      .to(ROCK, { angle: 10 })
      .union()
      .repeat(3)
      .to(ROCK, { angle: 0 })
      .start();
  }

  private button(text: string, use: () => void): Node {
    const node = new Node(text);
    node.addComponent(Label).string = text;
    node.color = Color.BLACK;
    node.parent = this.level.part('game');
    node.on('touchend', use, this);
    return node;
  }
}
