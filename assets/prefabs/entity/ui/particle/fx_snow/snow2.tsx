import { ParticleSystem } from '#engine';

/** Driven by the wind, so most of it comes from beside the screen. */
export default (
  <node name="snow2" x={500}>
    <ParticleSystem
      spriteFrame="img/fx/flake"
      rate={260}
      most={1000}
      life={2.5}
      area={[1900, 0]}
      speed={[-400, -720]}
      size={22}
      variety={0.5}
    />
  </node>
);
