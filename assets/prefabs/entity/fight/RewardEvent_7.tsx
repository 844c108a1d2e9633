import { NPC } from '#game/module/fight/entity/NPC';
import { Fighter } from '#kit';

/** A chest with a skill. */
export default (
  <Fighter name="RewardEvent_7" group="Neutrality" figure="bones/ui/box">
    <NPC />
  </Fighter>
);
