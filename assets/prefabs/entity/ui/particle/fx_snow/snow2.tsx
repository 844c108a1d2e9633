import { ParticleSystem } from '#engine';

/** Snow that the wind blows to the left. Most flakes start to the right of the screen. */
export default (
  <node name="snow2" x={500}>
    <ParticleSystem
      spriteFrame="img/fx/flake"
      rate={260}
      maxCount={1000}
      lifetime={2.5}
      area={[1900, 0]}
      speed={[-400, -720]}
      size={22}
      variation={0.5}
    />
  </node>
);
