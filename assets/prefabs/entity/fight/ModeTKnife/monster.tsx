import { MTKMonster } from '#game/module/ModeThrowingKnife/game/MTKMonster';
import { Fighter, KnifeArc } from '#kit';

export default (
  <Fighter name="monster" group="Monsetr">
    <MTKMonster />
    <KnifeArc color="#ff6a5a" />
  </Fighter>
);
