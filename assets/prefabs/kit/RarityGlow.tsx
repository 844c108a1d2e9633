import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { SlicedPicture } from './Picture';

/** A pulsing glow in the colour of the rarity, behind rare items. It is hidden by default. */
export const RarityGlow = (node: NodeFields) => (
  <SlicedPicture name="aura" image="img/kit/aura" active={false} {...node}>
    <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.06, 0.96]} amTime={0.7} />
  </SlicedPicture>
);
