import { Skeleton } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { Cheer } from '#game/component/UI/Cheer';
import { Picture } from './Picture';

/** Behind a winner, whose node is named here: beams and a rain of stars. While it is shown he cheers. */
export const Feast = ({ winner = 'winner', ...node }: NodeFields & { winner?: string }) => (
  <node name="feast" {...node}>
    <Cheer winner={winner} />
    <Picture image="img/kit/rays" size={[1200, 1200]}>
      <AutoAmTool AmType={AutoAmType.Rotate} amTime={2} />
    </Picture>
    <node name="confetti" active={false}>
      <Skeleton skeletonData="bones/ui/fx_confetti" loop={false} />
    </node>
  </node>
);
