import { NPC } from '#game/module/fight/entity/NPC';
import { Fighter } from '#kit';

/** A chest that contains a treasure. */
export default (
  <Fighter name="RewardEvent_8" group="Neutrality" skeletonPath="bones/ui/box">
    <NPC />
  </Fighter>
);
