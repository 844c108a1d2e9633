import { MTKMonster } from '#game/module/ModeThrowingKnife/game/MTKMonster';
import { Fighter, KnifeAimLine } from '#kit';

export default (
  <Fighter name="monster" group="Monsetr">
    <MTKMonster />
    <KnifeAimLine color="#ff6a5a" />
  </Fighter>
);
