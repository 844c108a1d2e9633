import { Component, component, field, Label, Node, Vec2 } from '#engine';
import { GameUtil } from '#game/util/GameUtil';

/** Value of `handStyle` for the hand that aims before each drop. */
export const AIMING_HAND_STYLE_INDEX = 2;

/**
 * The settings of a level, such as what the hand drops and how far it can move. This component is on the root node of
 * the level's map.
 */
@component('MPUBMapSetting')
export class MPUBMapSetting extends Component {
  /** Whether the hand drops bullets that travel through pipes, instead of bullets that fall directly to the hero. */
  @field(Boolean) isUseMPUBGoodsBullets2 = false;
  /** Gravity scale of released weapons and of bullets in pipes. With a negative scale, they rise. */
  @field(Number) MPUBGoodsBullets2GravityScale = -1.3;
  /** Seconds between two drops, for both types of bullets. */
  @field(Number) MPUBGoodsBullets2GeneraTime = 0.8;
  /** Index of the visible hand, from 0 to 2. */
  @field(Number) handStyle = 0;
  /** Smallest x of the hand. 0 means that the level sets no limit. */
  @field(Number) hand_left_x = -350;
  /** Largest x of the hand. 0 means that the level sets no limit. */
  @field(Number) hand_right_x = 350;
  /** Start position of the hand. */
  @field(Node) hand_box: Node | null = null;
  /** The cup at the end of the pipes. */
  @field(Node) hand_pack: Node | null = null;
  /** Nodes that are drawn in front of the bullets. */
  @field([Node]) bulletsTopNodes: Node[] = [];
  /** Speed of bullets in the pipes, in pixels per second. */
  @field(Number) pipePower = 700;
  /** Nodes that swap their positions at random at the start of every fight. */
  @field([Node]) changePosNodes: Node[] = [];

  get bulletCountLabel(): Label | null {
    return this.hand_pack?.getComByChild(Label) ?? null;
  }

  override onLoad(): void {
    const positions = this.changePosNodes.map(({ x, y }) => new Vec2(x, y));
    GameUtil.getRandomSDiffInArray(positions, positions.length);
    this.changePosNodes.forEach((node, i) => {
      node.position = positions[i];
    });
  }
}

/** Returns the settings of the level that contains the node. */
export function findLevelSettings(node: Node): MPUBMapSetting | null {
  for (let current: Node | null = node; current; current = current.parent) {
    const setting = current.getComponent(MPUBMapSetting);
    if (setting) return setting;
  }
  return null;
}
