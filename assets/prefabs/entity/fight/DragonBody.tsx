import { DragonBody } from '#game/module/fight/entity/DragonBody';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import { Picture, SlicedPicture } from '#kit';

export default (
  <node name="DragonBody" group="Monsetr">
    <DragonBody />
    <node name="List">
      <Picture name="item" group="Monsetr" size={[150, 150]}>
        <FCircleCollider radius={70} listenCom="DragonBody" />
      </Picture>
    </node>
    <Picture name="halo" image="img/kit/glow" active={false} />
    <SlicedPicture name="collar" image="img/fight/collar" size={[116, 60]} active={false} />
    <Picture name="role" size={[80, 80]} />
  </node>
);
