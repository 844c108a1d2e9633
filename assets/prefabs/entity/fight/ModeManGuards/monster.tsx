import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { MMGMonster } from '#game/module/ModeManGuards/game/MMGMonster';
import { AimLine, Fighter, Picture } from '#kit';

export default (
  <Fighter name="monster" group="Monsetr">
    <MMGMonster />
    <AimLine image="img/bullet/sight_red" />
    <node name="mark" y={242}>
      <Picture image="img/mini/target">
        <AutoAmTool AmType={AutoAmType.Float} toValue={[0, 14]} amTime={0.4} />
      </Picture>
    </node>
  </Fighter>
);
