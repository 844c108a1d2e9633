import { GameSkeleton } from '#game/component/GameSkeleton';

/** Plays any skeleton. */
export default (
  <node name="Effect_Default">
    <GameSkeleton />
  </node>
);
