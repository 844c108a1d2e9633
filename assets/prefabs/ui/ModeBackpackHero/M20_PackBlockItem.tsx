import { M20_PackBlockItem } from '#game/module/ModeBackpackHero/game/M20_PackBlockItem';
import { Picture } from '#kit';

export default (
  <node name="M20_PackBlockItem" size={[110, 110]}>
    <M20_PackBlockItem />
    <Picture name="square" image="img/pack/cell" />
  </node>
);
