import { RichText, tween } from '#engine';
import { Manager } from '#game/manager/Manager';
import type { M20Prop } from './M20Prop';

/** So far from the middle of the screen a whole bubble has room. */
const MOST = 190;
/** From one bubble to the next above it. */
const STEP = 64;

/** A text that rises out of a thing, above those that are still there, and stays for two seconds. */
export async function showBubble(item: M20Prop, text: string): Promise<void> {
  const bubble = await Manager.loader.loadPrefab('ui/ModeBackpackHero/TipsItem');
  if (!item.isValid) {
    bubble.destroy();
    return;
  }
  const { node, packView, blockSize } = item;
  const size = 1 / packView.table.scale;
  bubble.getComByPath(RichText, 'New Sprite/New Label')!.text = text;
  bubble.setAttribute({ parent: packView.topEffectNode, position: node.position, scale: 0 });
  const below = packView.topEffectNode.children.filter(({ name }) => name === bubble.name).length - 1;
  const x = Math.max(-MOST * size, Math.min(MOST * size, node.x));
  tween(bubble)
    .to(0.1, { scale: size, x, y: node.y + (blockSize.height / 2) * node.scale + below * STEP * size })
    .delay(2)
    .to(0.1, { scale: 0 })
    .destroySelf()
    .start();
}
