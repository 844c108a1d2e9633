import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { Sliced } from './Picture';

/** Breathes behind what is rare, once code has switched it on and given it the colour of the rarity. */
export const RareLight = (node: NodeFields) => (
  <Sliced name="aura" image="img/kit/aura" active={false} {...node}>
    <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.06, 0.96]} amTime={0.7} />
  </Sliced>
);
