import { NPC } from '#game/module/fight/entity/NPC';
import { Fighter } from '#kit';

/** A chest that contains a skill. */
export default (
  <Fighter name="RewardEvent_7" group="Neutrality" skeletonPath="bones/ui/box">
    <NPC />
  </Fighter>
);
