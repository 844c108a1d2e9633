import { Align } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { M20Gooditem } from '#game/module/lobby/goods/M20Gooditem';
import { Caption } from './Caption';
import { Picture } from './Picture';
import { RarityGlow } from './RarityGlow';

/**
 * A slot that displays goods, such as coins or fragments. `M20Gooditem` sets the picture, the count, the mark for
 * fragments, and a background in the colour of the rarity.
 */
export const GoodsIcon = (node: NodeFields) => (
  <node size={[110, 110]} {...node}>
    <M20Gooditem />
    <RarityGlow size={[190, 190]} />
    <Picture name="goodsbg" image="img/ModeBackpackHero/bg_icon_01" size={[110, 110]} />
    <Picture name="goodimg" size={[88, 88]} y={4} />
    <Picture name="icon_pintu" image="img/kit/fragment" size={[36, 36]} x={-36} y={36} />
    <Caption
      name="Count"
      fontSize={28}
      align={Align.RIGHT}
      anchor={[1, 0.5]}
      x={50}
      y={-38}
      size={[100, 34]}
    />
  </node>
);
