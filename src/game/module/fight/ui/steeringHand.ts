import { type Node, tween } from '#engine';

const SWING = 150;

/** Shows a new player how to move; the hand's parent holds the words, too. */
export function showHand(hand: Node): void {
  hand.parent!.active = true;
  hand.x = SWING;
  tween(hand)
    .stopLast()
    .to(1, { x: -SWING }, { easing: 'sineInOut' })
    .to(1, { x: SWING }, { easing: 'sineInOut' })
    .union()
    .repeatForever()
    .start();
}

export function hideHand(hand: Node): void {
  hand.parent!.active = false;
}
