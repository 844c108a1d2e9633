import { MonsterTidalBoss } from '#game/module/fight/entity/MonsterTidalBoss';
import { Fighter } from '#kit';

export default (
  <Fighter name="MonsterBoss" group="Monsetr">
    <MonsterTidalBoss />
  </Fighter>
);
