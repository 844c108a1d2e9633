import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { chutes, Gate, Lock, Machine, Mouth, Plank } from '#kit';

/** Locks and a mouth below the gate to follow: locks give back what they take. */
export default (
  <Machine
    name="map4"
    ground="img/map/ground04"
    colour="#5fb86a"
    setting={<MPUBMapSetting hand_left_x={-270} hand_right_x={270} />}
    gates={[
      <Gate factor={7} x={70} y={385} width={90} sweep={180} seconds={2.2} />,
      ...chutes({ factor: 2, columns: [-70, 70, 210], y: 20, width: 140 }),
    ]}
  >
    <node name="hand_box" x={-255} y={460} />
    <Lock level="map4" x={-70} y={200} count={6} />
    <Mouth x={70} y={230} num={6} />
    <Lock level="map4" x={210} y={200} count={10} />
    <Plank from={[375, -110]} to={[-120, -238]} />
  </Machine>
);
