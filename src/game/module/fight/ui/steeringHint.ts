import { type Node, tween } from '#engine';

const HAND_SWING_DISTANCE = 150;

/**
 * Shows new players how to move, with a hand that swings from side to side. The hand's parent is also made visible,
 * because it contains the explanation.
 */
export function showSteeringHint(hand: Node): void {
  hand.parent!.active = true;
  hand.x = HAND_SWING_DISTANCE;
  tween(hand)
    .stopLast()
    .to(1, { x: -HAND_SWING_DISTANCE }, { easing: 'sineInOut' })
    .to(1, { x: HAND_SWING_DISTANCE }, { easing: 'sineInOut' })
    .union()
    .repeatForever()
    .start();
}

export function hideSteeringHint(hand: Node): void {
  hand.parent!.active = false;
}
