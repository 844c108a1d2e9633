import { NPC } from '#game/module/fight/entity/NPC';
import { Fighter } from '#kit';

/** A chest with a blessing. */
export default (
  <Fighter name="RewardEvent_9" group="Neutrality" figure="bones/ui/box">
    <NPC />
  </Fighter>
);
