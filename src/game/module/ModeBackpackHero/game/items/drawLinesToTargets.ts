import { GameUtil } from '#game/util/GameUtil';
import { ReactionType } from '../definitions';
import { M20Prop_Equip } from './M20Prop_Equip';
import type { M20Prop_Gemstone } from './M20Prop_Gemstone';

/** Length of the line's image, in px. */
const TARGET_LINE_IMAGE_LENGTH = 393;

/** Draws lines from the greedy gem to all equipment that it can be set into. This gem gives equipment random buffs. */
export function drawLinesToTargets(gem: M20Prop_Gemstone): void {
  const { node, packView } = gem;
  const lineContainer = node.getORaddChildByName('line');
  lineContainer.zIndex = -1;
  let count = 0;
  for (const item of [...packView.allList, packView.itemDrag.item]) {
    const isTarget = item instanceof M20Prop_Equip && gem.canAffect(item);
    if (!isTarget || item.gemStones.some(({ roleID }) => roleID === ReactionType.GreedyGemstone)) continue;
    const line = lineContainer.children[count] ?? lineContainer.addChild(packView.createTargetLine());
    count++;
    line.setActive(true);
    line.angle = GameUtil.GetAngle(node.position, item.node.position) + 90 - node.angle;
    line.scaleY = node.position.distance(item.node.position) / TARGET_LINE_IMAGE_LENGTH;
  }
  for (let i = count; i < lineContainer.children.length; i++) lineContainer.children[i].setActive(false);
}
