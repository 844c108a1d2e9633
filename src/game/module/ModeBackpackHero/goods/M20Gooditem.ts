import { type Color, Component, component, field, Label, Node, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';

export interface GoodItemData {
  /** Picture of the thing, and of the ground behind it, if any. */
  path: string;
  bgpath?: string;
  /** 0 and none are not shown. */
  count?: number;
  /** Bears the mark of fragments. */
  isfrag?: boolean;
  /** Of the light behind it. */
  light?: Color;
}

/** A small cell that shows goods: picture, ground by rarity, count. */
@component('M20Gooditem')
export class M20Gooditem extends Component {
  @field(Label) Count!: Label;
  @field(Sprite) goodsbg!: Sprite;
  @field(Sprite) goodimg!: Sprite;
  @field(Node) icon_pintu!: Node;
  @field(Node) aura!: Node;

  setdata({ path, bgpath = '', count = 0, isfrag = false, light }: GoodItemData): void {
    const owner = this.node.parent;
    this.Count.string = count;
    this.Count.node.setActive(count !== 0);
    this.icon_pintu.setActive(isfrag);
    this.aura.setActive(!!light);
    if (light) this.aura.color = light;
    this.goodsbg.node.setActive(bgpath !== '');
    void Manager.loader.loadSpriteToSprit(path, this.goodimg, owner);
    if (bgpath) void Manager.loader.loadSpriteToSprit(bgpath, this.goodsbg, owner);
  }
}
