import { Color, component, field, Label, Node, ScrollView, type TouchEvent } from '#engine';
import { BaseParamType } from './BaseParamType';

const CHOSEN = Color.hex('#63CBEF');

/** A parameter that is picked from a list, which drops down below its value. */
@component('SelectObjType')
export class SelectObjType extends BaseParamType {
  @field(Label) typeName!: Label;
  /** The value. It stands beside the arrow, in the value's box. */
  @field(Label) numLabel!: Label;
  @field(ScrollView) selectNodeScroll!: ScrollView;
  @field(Node) tempSelectItem!: Node;
  /** Tells rows with one callback apart. */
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
    this.choose(index);
    this.setOpen(false);
  }

  /** The callback may refuse a choice. */
  setChangeCall(callback: (index: number, kind: number) => boolean): void {
    this.change = callback;
  }

  onClickOpen(): void {
    if (!this.isOpen) this.fill();
    this.setOpen(!this.isOpen);
  }

  onClickSelect({ current }: TouchEvent): void {
    const index = this.entries.indexOf(current);
    const isNew = index >= 0 && index !== this.index;
    if (isNew && (!this.change || this.change(index, this.kindIndex))) this.choose(index);
    this.onClickOpen();
  }

  override notifyVisible(visible: boolean): void {
    const parts = [this.typeName.node, this.numLabel.node.parent!.parent!, this.selectNodeScroll.node];
    for (const part of parts) part.opacity = visible ? 255 : 0;
  }

  private get entries(): readonly Node[] {
    return this.selectNodeScroll.content!.children;
  }

  private choose(index: number): void {
    this.index = index;
    this.numLabel.string = this.options[index] ?? '';
  }

  private setOpen(open: boolean): void {
    this.selectNodeScroll.node.active = open;
    this.numLabel.node.parent!.children[0].angle = open ? 90 : 0;
  }

  private fill(): void {
    while (this.entries.length < this.options.length) this.addEntry();
    this.entries.forEach((entry, index) => {
      const text = this.options[index];
      entry.setActive(text !== undefined);
      if (text === undefined) return;
      entry.children[0].getComponent(Label)!.string = text;
      entry.color = index === this.index ? CHOSEN : Color.WHITE;
    });
  }

  private addEntry(): void {
    const entry = this.tempSelectItem.copy();
    entry.parent = this.selectNodeScroll.content;
    entry.x = 0;
    entry.on('touchend', this.onClickSelect, this);
  }
}
