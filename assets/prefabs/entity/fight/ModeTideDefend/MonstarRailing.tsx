import { SoundDefine } from '#game/config/SoundDefine';
import { MonstarRailing } from '#game/module/ModeTideDefend/game/MonstarRailing';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Caption, Picture, SlicedPicture } from '#kit';

const GATE_SIZE = [350, 110] as const;
const GATE_TEXT_SIZE = [270, 66] as const;

export default (
  <node name="MonstarRailing" group="Monsetr" size={[750, 150]}>
    <MonstarRailing MAXHITTIME={1.5} SoundId={SoundDefine.sfx_pop_1} />
    <FBoxCollider size={[750, 100]} />
    <node name="gBlod">
      <SlicedPicture
        name="sprLeftBold"
        image="img/ModeTideDefend/img_blb03"
        size={GATE_SIZE}
        anchor={[0, 0.5]}
        x={-350}
      />
      <SlicedPicture
        name="sprRightBold"
        image="img/ModeTideDefend/img_blb03"
        size={GATE_SIZE}
        anchor={[1, 0.5]}
        x={350}
      />
      <Picture name="spr2" image="img/mini/gate_pillar" />
      <Caption name="leftBlod" fontSize={52} outlineWidth={6} x={-170} y={8} size={GATE_TEXT_SIZE} />
      <Caption name="rightBlod" fontSize={52} outlineWidth={6} x={170} y={8} size={GATE_TEXT_SIZE} />
    </node>
  </node>
);
