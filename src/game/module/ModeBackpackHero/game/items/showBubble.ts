import { isValid, type Node, RichText, tween } from '#engine';
import { Manager } from '#game/manager/Manager';

/** A text that rises out of a thing, and stays for two seconds. */
export async function showBubble(owner: Node, text: string, rise: number): Promise<void> {
  const bubble = await Manager.loader.loadPrefab('ui/ModeBackpackHero/TipsItem');
  if (!isValid(owner)) return bubble.destroy();
  bubble.getComByPath(RichText, 'New Sprite/New Label')!.text = text;
  bubble.setAttribute({ parent: owner, scale: 0, zIndex: 99, angle: -owner.angle });
  tween(bubble).to(0.1, { scale: 1, y: rise }).delay(2).to(0.1, { scale: 0 }).destroySelf().start();
}
