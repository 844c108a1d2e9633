import { SoundDefine } from '#game/config/SoundDefine';
import { MonstarRailing } from '#game/module/ModeTideDefend/game/MonstarRailing';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Caption, Picture, Sliced } from '#kit';

const PLATE = [350, 110] as const;
const TEXT = [300, 60] as const;

export default (
  <node name="MonstarRailing" group="Monsetr" size={[750, 150]}>
    <MonstarRailing
      MAXHITTIME={1.5}
      SoundId={SoundDefine.sfx_pop_1}
      bombImgStr="entity/fight/effect/Effect_HitSpark"
    />
    <FBoxCollider size={[750, 100]} />
    <node name="gBlod">
      <Sliced
        name="sprLeftBold"
        image="img/ModeTideDefend/img_blb03"
        size={PLATE}
        anchor={[0, 0.5]}
        x={-350}
      />
      <Sliced
        name="sprRightBold"
        image="img/ModeTideDefend/img_blb03"
        size={PLATE}
        anchor={[1, 0.5]}
        x={350}
      />
      <Picture name="spr2" image="img/kit/white" color="#fff3c4" size={[12, 130]} />
      <Caption name="leftBlod" fontSize={44} outline={5} x={-170} y={8} size={TEXT} />
      <Caption name="rightBlod" fontSize={44} outline={5} x={170} y={8} size={TEXT} />
    </node>
  </node>
);
