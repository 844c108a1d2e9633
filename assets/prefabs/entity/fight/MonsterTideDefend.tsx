import { MonsterTideDefend } from '#game/module/fight/entity/MonsterTideDefend';
import { Caption, Fighter, Picture } from '#kit';

export default (
  <Fighter name="MonsterTideDefend" group="Monsetr">
    <MonsterTideDefend bombImgStr="entity/fight/effect/Effect_Bomb" />
    <Picture name="img_bx" y={150} size={[70, 70]} active={false} />
    <Caption name="LifeLabelMn" fontSize={30} useDigitImages />
    <Caption name="LifeLabelBoss" y={50} fontSize={36} useDigitImages />
  </Fighter>
);
