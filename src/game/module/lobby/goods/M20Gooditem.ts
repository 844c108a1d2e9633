import { type Color, Component, component, field, Label, Node, Sprite } from '#engine';
import { loadImageIntoSprite } from '../loadImageIntoSprite';

export interface GoodItemData {
  /** Path of the item's image. */
  path: string;
  /** Path of the background image. If omitted, there is no background. */
  bgpath?: string;
  /** Displayed amount. Nothing is displayed if it is 0 or missing. */
  count?: number;
  /** Whether the item has a fragment badge. */
  isfrag?: boolean;
  /** Colour of the light behind the item. If omitted, there is no light. */
  glowColor?: Color;
}

/** A small cell that shows an item and its amount. The background depends on the item's rarity. */
@component('M20Gooditem')
export class M20Gooditem extends Component {
  @field(Label) Count!: Label;
  @field(Sprite) goodsbg!: Sprite;
  @field(Sprite) goodimg!: Sprite;
  @field(Node) icon_pintu!: Node;
  @field(Node) aura!: Node;

  setdata({ path, bgpath = '', count = 0, isfrag = false, glowColor }: GoodItemData): void {
    this.Count.string = count;
    this.Count.node.setActive(count !== 0);
    this.icon_pintu.setActive(isfrag);
    this.aura.setActive(!!glowColor);
    if (glowColor) this.aura.color = glowColor;
    this.goodsbg.node.setActive(bgpath !== '');
    loadImageIntoSprite(this.goodimg, path);
    if (bgpath) loadImageIntoSprite(this.goodsbg, bgpath);
  }
}
