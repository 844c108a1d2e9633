import { NPC } from '#game/module/fight/entity/NPC';
import { Fighter } from '#kit';

/** A hero whom the player can try out during a fight. */
export default (
  <Fighter name="RewardEvent_20" group="Neutrality" skeletonPath="bones/role/30300">
    <NPC />
  </Fighter>
);
