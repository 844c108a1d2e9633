import { Color, EditBox, Label, Node, tween } from '#engine';
import { RigidBody } from '#physics';
import type { Fruit } from './Fruit';
import type { FruitLevel } from './FruitLevel';

const MIN_GRAVITY_SCALE = 10;
const MAX_GRAVITY_SCALE = 120;
const BOX_SHAKE_SECONDS = 0.05;

/** Tools for testing the fruit levels. Players never see them, because `h5_daren` is false. */
export class FruitTestTools {
  static h5_daren = false;
  /** Whether the level plays automatically. */
  static mj_auto = false;
  private removesNextTappedFruit = false;

  constructor(private readonly level: FruitLevel) {
    if (!FruitTestTools.h5_daren) return;
    const box = level.requireNode('adjustBox');
    const tools: [string, () => void][] = [
      ['autoTouch', this.func_auto],
      ['adjustBtn', () => box.setActive(true)],
      ['adjustSure', this.adjustMakeSureBtn],
    ];
    for (const [name, onClick] of tools)
      level.requireNode(name).setActive(true).on('touchend', onClick, this);
  }

  func_auto(): void {
    FruitTestTools.mj_auto = !FruitTestTools.mj_auto;
  }

  /** Sets the gravity scale of all fruits to the number in the text field. */
  adjustMakeSureBtn(): void {
    const { level } = this;
    const typed = Number(level.requireNode('adjustText').getComponent(EditBox)!.string) || MIN_GRAVITY_SCALE;
    const gravityScale = Math.max(MIN_GRAVITY_SCALE, Math.min(MAX_GRAVITY_SCALE, typed));
    for (const fruit of [
      level.requireNode('fruitItemNode'),
      ...level.requireNode('fruitParentNode').children,
    ])
      fruit.getComponent(RigidBody)!.gravityScale = gravityScale;
    level.requireNode('adjustBox').active = false;
  }

  creatRemoveOneTestBtn(): Node {
    return this.addButton('消一个', this.func_checkremove);
  }

  creatShakeTestBtn(): Node {
    return this.addButton('抖一抖', this.func_shake);
  }

  /** Removes the next fruit that the tester taps. */
  func_checkremove(): void {
    this.removesNextTappedFruit = true;
  }

  func_remove(fruit: Fruit): void {
    if (!this.removesNextTappedFruit || fruit === this.level.currentFruit) return;
    this.removesNextTappedFruit = false;
    void this.level.playLevelSound('disappear');
    this.level.showDisappearEffect(fruit);
    fruit.node.destroy();
  }

  func_shake(): void {
    tween(this.level.requireNode('boxNode'))
      .to(BOX_SHAKE_SECONDS, { angle: -10 })
      .to(BOX_SHAKE_SECONDS, { angle: 10 })
      .union()
      .repeat(3)
      .to(BOX_SHAKE_SECONDS, { angle: 0 })
      .start();
  }

  private addButton(text: string, onClick: () => void): Node {
    const node = new Node(text);
    node.addComponent(Label).string = text;
    node.color = Color.BLACK;
    node.parent = this.level.requireNode('game');
    node.on('touchend', onClick, this);
    return node;
  }
}
