import { Skeleton } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { Cheer } from '#game/component/UI/Cheer';
import { Picture } from './Picture';

/** Golden beams that turn behind what was won; `seconds`: for a twelfth of a turn. */
export const Rays = ({ seconds = 2, size = [1300, 1300], ...node }: NodeFields & { seconds?: number }) => (
  <Picture image="img/kit/rays" size={size} {...node}>
    <AutoAmTool AmType={AutoAmType.Rotate} amTime={seconds} />
  </Picture>
);

/** Behind a winner, whose node is named here: beams and a rain of stars. While it is shown he cheers. */
export const Feast = ({ winner = 'winner', ...node }: NodeFields & { winner?: string }) => (
  <node name="feast" {...node}>
    <Cheer winner={winner} />
    <Rays size={[1200, 1200]} />
    <node name="confetti" active={false}>
      <Skeleton skeletonData="bones/ui/fx_confetti" loop={false} />
    </node>
  </node>
);

/** Behind somebody who has lost: a cool light, so that he isn't left in the dark. */
export const Solace = (node: NodeFields) => (
  <Picture image="img/fx/rays_white" color="#8a86ff" size={[1150, 1150]} opacity={110} {...node}>
    <AutoAmTool AmType={AutoAmType.Rotate} amTime={4} />
  </Picture>
);
