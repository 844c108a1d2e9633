import { host } from '#engine';
import type { PickUpWorld } from '#game/module/ModePickUpBullets/game/PickUpWorld';
import { PLACES } from './allOutAttack';
import type { LevelPlayer } from './playLevel';

/** No thumb keeps quite still. */
const TREMBLE = 24;

/** Keeps the hand over one of the places that he has tried out. */
export const careful: LevelPlayer = {
  steer(world, choice) {
    const { hand_left_x, hand_right_x } = (world as PickUpWorld).mapSettingComp!;
    const place = hand_left_x + ((choice + 0.5) / PLACES) * (hand_right_x - hand_left_x);
    return place + TREMBLE * (host.random() - 0.5);
  },
  begin: (world) => (world as PickUpWorld).joytPos.x,
  count: (world) => (world as PickUpWorld)._botEffectNode.children.length,
};
