import { type Node, tween } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { BuffCardItem } from './BuffCardItem';

/** Rays burst out behind each rare card as soon as it is there; `lights` lies at the upper edge of the cards' holder. */
export function lightRare(lights: Node, cards: readonly BuffCardItem[]): void {
  lights.hideAllChildren();
  cards.forEach((card, i) => {
    if (GameSeting.getRarity(card.rarity).light) burst(lights.findOrAddChild(i), card, 0.2 * i + 0.3);
  });
}

/** The card that was taken shines, however common it is. */
export function lightTaken(lights: Node, card: BuffCardItem): void {
  lights.hideAllChildren();
  burst(lights.findOrAddChild(0), card, 0);
}

function burst(rays: Node, { node, rarity }: BuffCardItem, delay: number): void {
  const { light, color } = GameSeting.getRarity(rarity);
  const y = node.y - node.parent!.height / 2;
  rays.setActive(true).setAttribute({ color: light ?? color, x: node.x, y, scale: 0 });
  tween(rays).delay(delay).to(0.3, { scale: 1 }, { easing: 'backOut' }).start();
}
