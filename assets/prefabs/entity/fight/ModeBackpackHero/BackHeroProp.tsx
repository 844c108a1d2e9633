import { GameSkeleton } from '#game/component/GameSkeleton';
import { BackHeroProp } from '#game/module/ModeBackpackHero/game/BackHeroProp';

export default (
  <node name="BackHeroProp" group="Role">
    <BackHeroProp />
    <node name="role">
      <GameSkeleton />
    </node>
  </node>
);
