import { ParticleSystem } from '#engine';

/** Snow that falls from the node's position. It reaches the lower edge of the screen even on the tallest phones. */
export default (
  <node name="snow1" x={150}>
    <ParticleSystem
      spriteFrame="img/fx/flake"
      rate={16}
      maxCount={250}
      lifetime={10}
      area={[1150, 0]}
      speed={[-30, -180]}
      size={18}
      variation={0.5}
    />
  </node>
);
