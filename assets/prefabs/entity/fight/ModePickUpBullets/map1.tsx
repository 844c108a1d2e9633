import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { chutes, Gate, Machine, Plank } from '#kit';

/** Gates: the hand that follows the red one has the most bullets. */
export default (
  <Machine
    name="map1"
    ground="img/map/ground01"
    colour="#5b9bff"
    setting={<MPUBMapSetting hand_left_x={-270} hand_right_x={270} />}
    gates={[
      <Gate factor={7} x={0} y={290} width={95} sweep={210} seconds={2.6} />,
      ...chutes({ factor: 2, columns: [-110, 10, 130, 250], y: 80, width: 120 }),
    ]}
  >
    <node name="hand_box" x={-255} y={430} />
    <Plank from={[375, -110]} to={[-120, -238]} />
  </Machine>
);
