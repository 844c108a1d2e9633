import { GameSkeleton } from '#game/component/GameSkeleton';

/** An effect that can display any skeleton. */
export default (
  <node name="Effect_Default">
    <GameSkeleton />
  </node>
);
