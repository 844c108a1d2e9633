import { NPC } from '#game/module/fight/entity/NPC';
import { Fighter } from '#kit';

/** A hero on trial. */
export default (
  <Fighter name="RewardEvent_20" group="Neutrality" figure="bones/role/30300">
    <NPC />
  </Fighter>
);
