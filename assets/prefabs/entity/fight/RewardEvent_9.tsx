import { NPC } from '#game/module/fight/entity/NPC';
import { Fighter } from '#kit';

/** A chest that offers the player buff cards. */
export default (
  <Fighter name="RewardEvent_9" group="Neutrality" skeletonPath="bones/ui/box">
    <NPC />
  </Fighter>
);
