import { NPC } from '#game/module/fight/entity/NPC';
import { Fighter } from '#kit';

/** A companion whom the player can try out during a fight. */
export default (
  <Fighter name="RewardEvent_21" group="Neutrality" skeletonPath="bones/role/30900">
    <NPC />
  </Fighter>
);
