import type { Node } from '#engine';

const CARD_GAP = 12;
/** Gap between the cards if there are exactly two. */
const CARD_GAP_FOR_TWO_CARDS = 100;

/** Arranges the cards in centred rows of at most three, and resizes their container to fit them. */
export function arrangeCards(container: Node, cards: readonly Node[]): void {
  const { length } = cards;
  const columns = length === 4 ? 2 : Math.min(length, 3);
  const rows = Math.ceil(length / columns);
  const stepX = cards[0].width + (length === 2 ? CARD_GAP_FOR_TWO_CARDS : CARD_GAP);
  const stepY = cards[0].height + CARD_GAP;
  cards.forEach((card, i) => {
    const row = Math.floor(i / columns);
    const cardsInRow = Math.min(columns, length - row * columns);
    card.setPosition(((i % columns) - (cardsInRow - 1) / 2) * stepX, ((rows - 1) / 2 - row) * stepY);
  });
  container.setContentSize(columns * stepX, rows * stepY);
}
