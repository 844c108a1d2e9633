import { MTKRole } from '#game/module/ModeThrowingKnife/game/MTKRole';
import { Caption, Fighter, KnifeArc, Sliced } from '#kit';

const reading = (name: string, title: string, text: string, x: number) => (
  <node x={x}>
    <Caption text={title} fontSize={22} y={15} size={[110, 28]} />
    <Caption name={name} text={text} fontSize={32} y={-15} size={[110, 38]} />
  </node>
);

export default (
  <Fighter name="role" group="Role">
    <MTKRole />
    <KnifeArc>
      <Sliced name="readings" image="img/kit/toast" size={[250, 80]} x={-60} y={190}>
        {reading('lbl_dynamics', '力度', '0%', -60)}
        {reading('lbl_angle', '角度', '0°', 60)}
      </Sliced>
    </KnifeArc>
  </Fighter>
);
