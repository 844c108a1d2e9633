import { Skeleton } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { Cheer } from '#game/component/UI/Cheer';
import { Picture } from './Picture';

/** Golden rays that rotate behind rewards. `seconds` is the time for a rotation by 30 degrees. */
export const RotatingRays = ({
  seconds = 2,
  size = [1300, 1300],
  ...node
}: NodeFields & { seconds?: number }) => (
  <Picture image="img/kit/rays" size={size} {...node}>
    <AutoAmTool AmType={AutoAmType.Rotate} amTime={seconds} />
  </Picture>
);

/**
 * Rays and a rain of stars behind a winner. While they are visible, the winner plays a cheering animation. `winner` is
 * the name of the winner's node.
 */
export const VictoryEffects = ({ winner = 'winner', ...node }: NodeFields & { winner?: string }) => (
  <node name="feast" {...node}>
    <Cheer winner={winner} />
    <RotatingRays size={[1200, 1200]} />
    <node name="confetti" active={false}>
      <Skeleton skeletonData="bones/ui/fx_confetti" loop={false} />
    </node>
  </node>
);

/** Bluish light behind a defeated hero. Without it, the hero would be hard to see on the dark background. */
export const DefeatRays = (node: NodeFields) => (
  <Picture image="img/fx/rays_white" color="#8a86ff" size={[1150, 1150]} opacity={110} {...node}>
    <AutoAmTool AmType={AutoAmType.Rotate} amTime={4} />
  </Picture>
);
