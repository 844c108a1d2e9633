import type { NodeFields } from '#engine/prefab/sourceFields';
import { MovingBGSprite } from '#game/component/MovingBG/MovingBGSprite';

/** Together they cover the tallest screen: small flakes far away, and large ones near, which fall faster. */
const SKIES = [
  { side: 850, y: 0, haste: 1 },
  { side: 850, y: -850, haste: 1 },
  { side: 1700, y: 0, haste: 0.8 },
];

/** Snow that falls for ever from its origin on; `speed` counts pictures a second, sideways and down. */
export const Snowfall = ({ speed: [x, y], ...node }: NodeFields & { speed: readonly [number, number] }) => (
  <node {...node}>
    {SKIES.map(({ side, haste, y: top }) => (
      <node size={[side, side]} anchor={[0.5, 1]} y={top}>
        <MovingBGSprite spriteFrame="img/fx/snowfall" moveSpeed={[x * haste, y * haste]} />
      </node>
    ))}
  </node>
);
