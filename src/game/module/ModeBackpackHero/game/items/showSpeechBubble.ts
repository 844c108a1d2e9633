import { RichText, tween } from '#engine';
import { Manager } from '#game/manager/Manager';
import type { M20Prop } from './M20Prop';

/** Maximum distance from the middle of the screen at which a whole bubble is visible. */
const MAX_BUBBLE_X = 190;
/** Vertical distance between two bubbles. */
const BUBBLE_DISTANCE = 64;

/** Shows a text above an item for two seconds. It appears above the bubbles that are still visible. */
export async function showSpeechBubble(item: M20Prop, text: string): Promise<void> {
  const bubble = await Manager.loader.loadPrefab('ui/ModeBackpackHero/TipsItem');
  if (!item.isValid) {
    bubble.destroy();
    return;
  }
  const { node, packView, blockSize } = item;
  const bubbleScale = 1 / packView.table.scale;
  bubble.getComByPath(RichText, 'New Sprite/New Label')!.text = text;
  bubble.setAttribute({ parent: packView.topEffectNode, position: node.position, scale: 0 });
  const bubblesBelow = packView.topEffectNode.children.filter(({ name }) => name === bubble.name).length - 1;
  const x = Math.max(-MAX_BUBBLE_X * bubbleScale, Math.min(MAX_BUBBLE_X * bubbleScale, node.x));
  tween(bubble)
    .to(0.1, {
      scale: bubbleScale,
      x,
      y: node.y + (blockSize.height / 2) * node.scale + bubblesBelow * BUBBLE_DISTANCE * bubbleScale,
    })
    .delay(2)
    .to(0.1, { scale: 0 })
    .destroySelf()
    .start();
}
