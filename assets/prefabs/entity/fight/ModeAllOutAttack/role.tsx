import { MonsterAOA } from '#game/module/fight/entity/MonsterAOA';
import { Fighter } from '#kit';

export default (
  <Fighter name="role" group="Role">
    <MonsterAOA />
  </Fighter>
);
