import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { Caption, Gate, Machine, Picture, Pipe, Plank } from '#kit';

/** Pipes: bullets rise like bubbles, and fall in again from above when they have come out into the cup. */
export default (
  <Machine
    name="map3"
    ground="img/map/ground03"
    setting={
      <MPUBMapSetting
        isUseMPUBGoodsBullets2
        MPUBGoodsBullets2GeneraTime={0.5}
        handStyle={1}
        hand_left_x={-210}
        hand_right_x={220}
      />
    }
  >
    <node name="hand_box" x={0} y={-70} />
    {/* Bubbles slide up along its lower side, balls down along its upper one. */}
    <Plank from={[375, 440]} to={[-265, 340]} />
    <Plank from={[-265, 328]} to={[-265, -150]} />
    <Gate factor={2} x={-320} y={60} width={84} />
    <Gate factor={2} x={-170} y={150} />
    <Gate factor={3} x={170} y={220} sweep={60} />
    <Gate factor={2} x={170} y={60} />
    {/* The pipe along the right edge. */}
    <Plank from={[272, 330]} to={[272, -60]} image="img/mini/wall_steel" />
    <Pipe flow="pipe_h_b" x={325} y={375} size={[90, 60]} image="img/mini/pipe_up" />
    <Pipe flow="pipe_end" x={325} y={-60} size={[90, 30]} image="img/mini/pipe_down" />
    <Picture name="hand_pack" image="img/mini/cup" x={325} y={-170}>
      <Caption name="count" text="0" fontSize={36} y={-6} digits />
    </Picture>
  </Machine>
);
