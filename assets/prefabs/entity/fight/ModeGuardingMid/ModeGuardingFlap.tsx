import { ModeGuardingFlap } from '#game/module/ModeGuardingMid/game/ModeGuardingFlap';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Caption, Sliced } from '#kit';

/** What can be hit ends well below the place where its shots begin, or it would multiply them for ever. */
export default (
  <node name="ModeGuardingFlap" group="Monsetr" size={[230, 100]}>
    <ModeGuardingFlap />
    <FBoxCollider size={[230, 50]} offset={[0, -65]} />
    <Sliced name="imgRect" image="img/mini/gate_orange" size={[230, 90]} y={-45} />
    <Caption name="lbNum" fontSize={50} outline={5} y={-40} size={[200, 70]} />
  </node>
);
