/*
 * Points a stretched line from the gem at each piece of equipment that qualifies, reusing the line
 * nodes of earlier calls by index.
 */
import { GameUtil } from '#game/util/GameUtil';
import { ReactionType } from '../kinds';
import { M20Prop_Equip } from './M20Prop_Equip';
import type { M20Prop_Gemstone } from './M20Prop_Gemstone';

/** Length of the line's picture. */
const LENGTH = 393;

/** Lines from the greedy gem to all equipment that it could be set into. */
export function drawLines(gem: M20Prop_Gemstone): void {
  const { node, packView } = gem;
  const box = node.getORaddChildByName('line');
  box.zIndex = -1;
  let count = 0;
  for (const item of packView.allList) {
    const isTarget = item instanceof M20Prop_Equip && gem.relates(item);
    if (!isTarget || item.gemStones.some(({ roleID }) => roleID === ReactionType.GreedyGemstone)) continue;
    const line = box.children[count] ?? box.addChild(packView.newLine());
    count++;
    line.setActive(true);
    // The line inherits the gem's rotation through its parents, so that is subtracted.
    line.angle = GameUtil.GetAngle(node.position, item.node.position) + 90 - node.angle;
    line.scaleY = node.position.distance(item.node.position) / LENGTH;
  }
  // Hides lines left from a call with more targets: with five children and three targets, indexes
  // 3 and 4.
  for (let i = count; i < box.children.length; i++) box.children[i].setActive(false);
}
