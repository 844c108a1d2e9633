import { type Node, RichText, tween } from '#engine';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import type { M20Prop } from './M20Prop';

/**
 * Maximum horizontal distance of a bubble from the middle of the screen, in px. Beyond it, the edge of the screen would
 * cut off the bubble.
 */
const MAX_SPEECH_BUBBLE_OFFSET_X = 190;
/** Minimum vertical distance between two bubbles, in px. */
const SPEECH_BUBBLE_SPACING = 64;

/** Y coordinate to which each visible bubble rises, keyed by bubble node. */
const targetYByBubble = new WeakMap<Node, number>();

/** Shows a speech bubble above an item for two seconds. If it would cover other bubbles, it is placed above them. */
export async function showSpeechBubble(item: M20Prop, text: string): Promise<void> {
  const bubble = await Manager.loader.loadPrefab('ui/ModeBackpackHero/TipsItem');
  if (!item.isValid) {
    bubble.destroy();
    return;
  }
  const { node, packView, blockSize } = item;
  const bubbleScale = 1 / packView.table.scale;
  bubble.getComByPath(RichText, 'New Sprite/New Label')!.text = text;
  const others = packView.topEffectNode.children.flatMap((child) => targetYByBubble.get(child) ?? []);
  bubble.setAttribute({ parent: packView.topEffectNode, position: node.position, scale: 0 });
  const maxX = MAX_SPEECH_BUBBLE_OFFSET_X * bubbleScale;
  const x = GameUtil.clampf(node.x, -maxX, maxX);
  let y = node.y + (blockSize.height / 2) * node.scale;
  const distance = SPEECH_BUBBLE_SPACING * bubbleScale;
  for (const other of others.sort((a, b) => a - b)) if (Math.abs(other - y) < distance) y = other + distance;
  targetYByBubble.set(bubble, y);
  tween(bubble).to(0.1, { scale: bubbleScale, x, y }).delay(2).to(0.1, { scale: 0 }).destroySelf().start();
}
