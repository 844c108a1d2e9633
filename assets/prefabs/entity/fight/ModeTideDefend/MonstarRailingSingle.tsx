import { SoundDefine } from '#game/config/SoundDefine';
import { MonstarRailingSingle } from '#game/module/ModeTideDefend/game/MonstarRailingSingle';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Caption, SlicedPicture } from '#kit';

const GATE_SIZE = [300, 100] as const;

export default (
  <node name="MonstarRailingSingle" group="Monsetr" size={[300, 150]}>
    <MonstarRailingSingle SoundId={SoundDefine.sfx_pop_1} />
    <FBoxCollider size={[300, 100]} />
    <node name="gBlod">
      <SlicedPicture name="sprLeftBold" image="img/ModeTideDefend/img_blb03" size={GATE_SIZE} />
      <Caption name="leftBlod" fontSize={48} outlineWidth={6} y={6} size={[230, 60]} />
    </node>
  </node>
);
