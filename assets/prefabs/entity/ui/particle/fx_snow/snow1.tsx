import { ParticleSystem } from '#engine';

/** Falls from its place over the height of the tallest screen. */
export default (
  <node name="snow1" x={150}>
    <ParticleSystem
      spriteFrame="img/fx/flake"
      rate={16}
      most={250}
      life={10}
      area={[1150, 0]}
      speed={[-30, -180]}
      size={18}
      variety={0.5}
    />
  </node>
);
