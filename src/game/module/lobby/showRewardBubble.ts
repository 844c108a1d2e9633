import { Label, type Node, Sprite, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { fillList } from './fillList';
import { loadImageIntoSprite } from './loadImageIntoSprite';

/**
 * Shows the contents of a reward box in a speech bubble beside the box. Each entry of `goods` contains an item ID and an
 * amount. The bubble's child `list` displays them.
 */
export function showRewardBubble(bubble: Node, box: Node, goods: readonly (readonly number[])[]): void {
  fillList(bubble.getChildByName('list')!, goods, (slot, [id, count]) => {
    loadImageIntoSprite(slot.getComByChild(Sprite, 'icon')!, Cfg.CurrencyConfig.get(id)!.icon);
    slot.getComByChild(Label, 'val')!.string = `x${count}`;
  });
  bubble.setAttribute({ active: true, position: box.parent!.position.add(box.position), scale: 0 });
  tween(bubble).stopLast().to(0.1, { scale: 1 }, { easing: 'backOut' }).start();
}
