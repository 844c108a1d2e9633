/*
 * Sets up the fight on the shared mini-game scene, with a defense line and a cannon 620 below the
 * origin.
 */
import { M36_FightScene } from '#game/module/ModeAllOutAttack/view/M36_FightScene';
import { MiniGameScene, Picture } from '#kit';

export default (
  <MiniGameScene name="M36_FightScene" view={<M36_FightScene />} hasDefenseLine>
    <node name="launcher" y={-620}>
      <Picture name="launcher_top" image="img/mini/cannon_top" y={78} />
      <Picture image="img/mini/cannon" y={8} />
    </node>
  </MiniGameScene>
);
