import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { chutes, Gate, Machine, Mouth, Plank } from '#kit';

const { places, nodes } = chutes({
  factors: [3, 4, 2, 3],
  columns: [-100, 20, 140, 260],
  rows: [80],
  width: 120,
});

/** A weapon to set free, and then the best gate to find for it. */
export default (
  <Machine
    name="map5"
    ground="img/map/ground05"
    setting={
      <MPUBMapSetting
        MPUBGoodsBullets2GravityScale={2.5}
        hand_left_x={-270}
        hand_right_x={270}
        changePosNodes={places}
      />
    }
  >
    <node name="hand_box" x={-255} y={430} />
    <Mouth x={-100} y={250} num={12} weaponOf={1004} />
    {nodes}
    <Gate factor={2} x={80} y={-40} sweep={180} seconds={3} />
    <Plank from={[375, -130]} to={[-120, -238]} />
  </Machine>
);
