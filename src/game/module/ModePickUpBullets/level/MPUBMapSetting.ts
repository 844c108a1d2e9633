import { Component, component, field, Label, Node, Vec2 } from '#engine';
import { GameUtil } from '#game/util/GameUtil';

/** On the root of every level: what the hand drops, how, and where it may go. */
@component('MPUBMapSetting')
export class MPUBMapSetting extends Component {
  /** The hand drops pieces that travel pipes, in place of those that the hero catches. */
  @field(Boolean) isUseMPUBGoodsBullets2 = false;
  /** Of these pieces, and of weapons that come free; below 0 they rise. */
  @field(Number) MPUBGoodsBullets2GravityScale = -1.3;
  /** Seconds between two drops, of either kind. */
  @field(Number) MPUBGoodsBullets2GeneraTime = 0.8;
  /** Which launcher the scene shows; the third takes aim before each drop. */
  @field(Number) handStyle = 0;
  @field(Number) hand_left_x = -350;
  @field(Number) hand_right_x = 350;
  /** Where the hand begins. */
  @field(Node) hand_box: Node | null = null;
  /** The cup at the end of the pipes. */
  @field(Node) hand_pack: Node | null = null;
  /** Drawn above the pieces. */
  @field([Node]) bulletsTopNodes: Node[] = [];
  /** Speed in a pipe. */
  @field(Number) pipePower = 700;
  /** They change places among themselves in every fight. */
  @field([Node]) changePosNodes: Node[] = [];

  get cupLabel(): Label | null {
    return this.hand_pack?.getComByChild(Label) ?? null;
  }

  override onLoad(): void {
    const places = this.changePosNodes.map(({ x, y }) => new Vec2(x, y));
    GameUtil.getRandomSDiffInArray(places, places.length);
    this.changePosNodes.forEach((node, i) => {
      node.position = places[i];
    });
  }
}

/** The setting of the level in which a node stands. */
export function settingOf(node: Node): MPUBMapSetting | null {
  for (let at: Node | null = node; at; at = at.parent) {
    const setting = at.getComponent(MPUBMapSetting);
    if (setting) return setting;
  }
  return null;
}
