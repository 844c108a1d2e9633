import type { Node } from '#engine';

const GAP = 12;
/** Two cards alone stand well apart. */
const PAIR_GAP = 100;

/** Stands the cards in rows of at most three, each row in the middle, and gives their holder the size they need. */
export function placeCards(holder: Node, cards: readonly Node[]): void {
  const { length } = cards;
  const most = length === 4 ? 2 : Math.min(length, 3);
  const rows = Math.ceil(length / most);
  const stepX = cards[0].width + (length === 2 ? PAIR_GAP : GAP);
  const stepY = cards[0].height + GAP;
  cards.forEach((card, i) => {
    const row = Math.floor(i / most);
    const inRow = Math.min(most, length - row * most);
    card.setPosition(((i % most) - (inRow - 1) / 2) * stepX, ((rows - 1) / 2 - row) * stepY);
  });
  holder.setContentSize(most * stepX, rows * stepY);
}
