import { ModeGuardingFlap } from '#game/module/ModeGuardingMid/game/ModeGuardingFlap';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Caption, SlicedPicture } from '#kit';

/**
 * A gate in Hold the Middle, which multiplies bullets. New bullets appear above its collider. Otherwise, they would hit
 * the gate again and multiply forever.
 */
export default (
  <node name="ModeGuardingFlap" group="Monsetr" size={[230, 100]}>
    <ModeGuardingFlap />
    <FBoxCollider size={[230, 50]} offset={[0, -65]} />
    <SlicedPicture name="imgRect" image="img/mini/gate_orange" size={[230, 90]} y={-45} />
    <Caption name="lbNum" fontSize={50} outlineWidth={5} y={-40} size={[200, 70]} />
  </node>
);
