import { Color, component, field, type GameTouchEvent, Label, Node, ScrollView } from '#engine';
import { BaseParamType } from './BaseParamType';

const SELECTED_OPTION_COLOR = Color.fromHex('#63CBEF');

/** A parameter that is selected from a drop-down list. No prefab uses it. */
@component('SelectObjType')
export class SelectObjType extends BaseParamType {
  @field(Label) typeName!: Label;
  /** Displays the selected value. The first child of its parent must be the arrow of the drop-down list. */
  @field(Label) numLabel!: Label;
  @field(ScrollView) selectNodeScroll!: ScrollView;
  @field(Node) tempSelectItem!: Node;
  /** Passed to the change callback, so that several rows can use the same callback. */
  kindIndex = 0;
  private index = 0;
  private options: string[] = [];
  private change: ((index: number, kind: number) => boolean) | null = null;

  get curSelectIndex(): number {
    return this.index;
  }

  private get isOpen(): boolean {
    return this.selectNodeScroll.node.active;
  }

  init(title: string, options: string[], index = 0): void {
    this.typeName.string = title;
    this.options = options;
    this.select(index);
    this.setListOpen(false);
  }

  /**
   * Sets the function that is called when the player selects another option. It can reject the selection by returning
   * false.
   */
  setChangeCall(callback: (index: number, kindIndex: number) => boolean): void {
    this.change = callback;
  }

  onClickOpen(): void {
    if (!this.isOpen) this.updateOptionNodes();
    this.setListOpen(!this.isOpen);
  }

  onClickSelect({ current }: GameTouchEvent): void {
    const index = this.optionNodes.indexOf(current);
    const isNew = index >= 0 && index !== this.index;
    if (isNew && (!this.change || this.change(index, this.kindIndex))) this.select(index);
    this.onClickOpen();
  }

  override notifyVisible(visible: boolean): void {
    const parts = [this.typeName.node, this.numLabel.node.parent!.parent!, this.selectNodeScroll.node];
    for (const part of parts) part.opacity = visible ? 255 : 0;
  }

  private get optionNodes(): readonly Node[] {
    return this.selectNodeScroll.content!.children;
  }

  private select(index: number): void {
    this.index = index;
    this.numLabel.string = this.options[index] ?? '';
  }

  private setListOpen(open: boolean): void {
    this.selectNodeScroll.node.active = open;
    this.numLabel.node.parent!.children[0].angle = open ? 90 : 0;
  }

  private updateOptionNodes(): void {
    while (this.optionNodes.length < this.options.length) this.addOptionNode();
    this.optionNodes.forEach((optionNode, index) => {
      const text = this.options[index];
      optionNode.setActive(text !== undefined);
      if (text === undefined) return;
      optionNode.children[0].getComponent(Label)!.string = text;
      optionNode.color = index === this.index ? SELECTED_OPTION_COLOR : Color.WHITE;
    });
  }

  private addOptionNode(): void {
    const optionNode = this.tempSelectItem.copy();
    optionNode.parent = this.selectNodeScroll.content;
    optionNode.x = 0;
    optionNode.on('touchend', this.onClickSelect, this);
  }
}
