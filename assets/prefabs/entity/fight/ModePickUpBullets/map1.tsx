import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { createChutes, Gate, Machine, Plank } from '#kit';

/**
 * The first level of Bullet Rain introduces gates. In this mini-game, the player moves a hand that drops bullets into a
 * machine. The best strategy is to follow the red gate with the hand.
 */
export default (
  <Machine
    name="map1"
    groundImagePath="img/map/ground01"
    color="#5b9bff"
    setting={<MPUBMapSetting hand_left_x={-270} hand_right_x={270} />}
    gates={[
      <Gate bulletMultiplier={7} x={0} y={290} width={95} moveDistance={210} seconds={2.6} />,
      ...createChutes({ gateMultiplier: 2, columns: [-110, 10, 130, 250], y: 80, width: 120 }),
    ]}
  >
    <node name="hand_box" x={-255} y={430} />
    <Plank from={[375, -110]} to={[-120, -238]} />
  </Machine>
);
