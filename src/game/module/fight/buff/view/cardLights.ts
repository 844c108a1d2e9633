import { type Node, tween } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { BuffCardItem } from './BuffCardItem';

/**
 * Shows light rays behind each rare card as soon as the card has appeared. `lights` must be at the top edge of the
 * cards' container.
 */
export function highlightRareCards(lights: Node, cards: readonly BuffCardItem[]): void {
  lights.hideAllChildren();
  cards.forEach((card, i) => {
    if (GameSeting.getRarity(card.rarity).glowColor)
      showLightRays(lights.findOrAddChild(i), card, 0.2 * i + 0.3);
  });
}

/** Shows light rays behind the card that the player has taken, regardless of its rarity. */
export function highlightPickedCard(lights: Node, card: BuffCardItem): void {
  lights.hideAllChildren();
  showLightRays(lights.findOrAddChild(0), card, 0);
}

function showLightRays(rays: Node, { node, rarity }: BuffCardItem, delay: number): void {
  const { glowColor, color } = GameSeting.getRarity(rarity);
  const y = node.y - node.parent!.height / 2;
  rays.setActive(true).setAttribute({ color: glowColor ?? color, x: node.x, y, scale: 0 });
  tween(rays).delay(delay).to(0.3, { scale: 1 }, { easing: 'backOut' }).start();
}
