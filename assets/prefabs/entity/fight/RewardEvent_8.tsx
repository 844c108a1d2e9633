import { NPC } from '#game/module/fight/entity/NPC';
import { Fighter } from '#kit';

/** A chest with a treasure. */
export default (
  <Fighter name="RewardEvent_8" group="Neutrality" figure="bones/ui/box">
    <NPC />
  </Fighter>
);
