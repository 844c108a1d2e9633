import { MonsterElite } from '#game/module/fight/entity/MonsterElite';
import { Fighter } from '#kit';

export default (
  <Fighter name="MonsterElite" group="Monsetr">
    <MonsterElite />
  </Fighter>
);
