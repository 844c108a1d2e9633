import { NPC } from '#game/module/fight/entity/NPC';
import { Fighter } from '#kit';

/** A companion on trial. */
export default (
  <Fighter name="RewardEvent_21" group="Neutrality" figure="bones/role/30900">
    <NPC />
  </Fighter>
);
