import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { BulletLandingArea, Gate, Machine, Plank, Spring } from '#kit';

/**
 * This level of Bullet Rain introduces springs. After the first gate, the springs throw the bullets up to another gate
 * below the roof.
 */
export default (
  <Machine
    name="map2"
    groundImagePath="img/map/ground02"
    color="#a07bff"
    setting={<MPUBMapSetting hand_left_x={-300} hand_right_x={330} />}
    gates={[
      <Gate bulletMultiplier={7} x={155} y={280} width={80} moveDistance={140} seconds={2} />,
      <Gate bulletMultiplier={2} x={-135} y={90} width={220} />,
    ]}
  >
    <node name="hand_box" x={-295} y={430} />
    <Plank from={[-45, 290]} to={[-230, 240]} />
    <BulletLandingArea x={-135} y={150} size={[220, 30]} />
    <Spring x={25} y={-90} angle={79} power={707} width={84} />
    <Spring x={115} y={-90} angle={74} power={721} width={84} />
    <Spring x={205} y={-90} angle={69} power={743} width={84} />
    <Spring x={295} y={-90} angle={64} power={770} width={84} />
    <Plank from={[375, -130]} to={[-120, -238]} />
  </Machine>
);
