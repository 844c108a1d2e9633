import { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import { Fighter } from '#kit';

export default (
  <Fighter name="Monster" group="Monsetr">
    <MonsterTidal />
  </Fighter>
);
