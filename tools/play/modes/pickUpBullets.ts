import { host } from '#engine';
import type { PickUpWorld } from '#game/module/ModePickUpBullets/game/PickUpWorld';
import { PLACES } from './allOutAttack';
import type { LevelPlayer } from './playLevel';

/** No thumb keeps quite still. */
const TREMBLE = 24;

/** Keeps the hand over one of the places that he has tried out. */
export const careful: LevelPlayer = {
  steer(world, choice) {
    const { hand_box, hand_left_x, hand_right_x } = (world as PickUpWorld).mapSettingComp!;
    const place = hand_left_x + ((choice + 0.5) / PLACES) * (hand_right_x - hand_left_x);
    return place - hand_box!.x + TREMBLE * (host.random() - 0.5);
  },
  count: (world) => (world as PickUpWorld)._botEffectNode.children.length,
};
