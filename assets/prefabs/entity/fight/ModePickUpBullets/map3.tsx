import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { Caption, createChutes, Gate, Machine, Picture, Pipe, Plank, SlicedPicture } from '#kit';

/**
 * This level of Bullet Rain introduces pipes. The bullets rise like bubbles and fall through a pipe into the cup.
 * Afterwards, they are dropped into the machine from above.
 */
export default (
  <Machine
    name="map3"
    groundImagePath="img/map/ground03"
    color="#3fc4bc"
    setting={
      <MPUBMapSetting
        isUseMPUBGoodsBullets2
        MPUBGoodsBullets2GravityScale={-4}
        handStyle={1}
        hand_left_x={-220}
        hand_right_x={220}
      />
    }
    gates={[
      <Gate bulletMultiplier={6} x={0} y={40} width={80} moveDistance={170} seconds={2.2} />,
      ...createChutes({
        gateMultiplier: 2,
        columns: [-197, -100, 100, 197],
        y: 190,
        width: 97,
        triggerAreaHeight: 60,
      }),
      <SlicedPicture name="tube" image="img/mini/tube" size={[110, 470]} x={321} y={160} />,
    ]}
  >
    <node name="hand_box" x={0} y={-70} />
    {/* Rising bullets slide along the lower side of this wall. Falling bullets slide along its upper side. */}
    <Plank from={[375, 480]} to={[-265, 270]} />
    <Plank from={[-265, 258]} to={[-265, -150]} />
    {/* The glass pipe along the right edge. */}
    <Plank from={[262, 320]} to={[262, -60]} image="img/mini/wall_steel" />
    <Pipe flow="pipe_h_b" x={338} y={405} size={[64, 90]} />
    <Pipe flow="pipe_end" x={320} y={-25} size={[100, 100]} />
    <Picture name="hand_pack" image="img/mini/cup" x={320} y={-160}>
      <Caption name="count" text="0" fontSize={36} y={-6} useDigitImages />
    </Picture>
  </Machine>
);
