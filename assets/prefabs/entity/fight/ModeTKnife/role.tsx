import { MTKRole } from '#game/module/ModeThrowingKnife/game/MTKRole';
import { Caption, Fighter, KnifeAimLine, SlicedPicture } from '#kit';

const createAimReadout = (name: string, title: string, text: string, x: number) => (
  <node x={x}>
    <Caption text={title} fontSize={22} y={15} size={[110, 28]} />
    <Caption name={name} text={text} fontSize={32} y={-15} size={[110, 38]} />
  </node>
);

export default (
  <Fighter name="role" group="Role">
    <MTKRole />
    <KnifeAimLine>
      <SlicedPicture name="readings" image="img/kit/toast" size={[250, 80]} x={-60} y={190}>
        {createAimReadout('lbl_dynamics', '力度', '0%', -60)}
        {createAimReadout('lbl_angle', '角度', '0°', 60)}
      </SlicedPicture>
    </KnifeAimLine>
  </Fighter>
);
