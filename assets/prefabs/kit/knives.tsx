import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AimArc } from '#game/module/ModeThrowingKnife/game/AimArc';
import { FarLand } from '#game/module/ModeThrowingKnife/game/FarLand';
import { TileMap } from '#game/module/smallModes/TileMap';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { FPolygonCollider } from '#game/util/collider-system/FPolygonCollider';
import { knifeDuels, LAND } from '../../tables/facts/knifeDuels';
import { standing } from './duels';
import { Picture } from './Picture';

const { width, height } = LAND;
/** Deeper than any knife gets in one frame. */
const DEPTH = 300;

/** The land of a knife duel. */
export function KnifeLand({ duel }: { duel: number }) {
  const { feet, ground, walls = [] } = knifeDuels[duel];
  const size = [width, height] as const;
  const born = [standing('player', feet.player, {}, size), standing('monster', feet.opponent, {}, size)];
  const below = -height / 2 - DEPTH;
  return (
    <node name="land" size={size}>
      <TileMap born={born} />
      <Picture name="far" image={`img/map/knife${duel}_far`}>
        <FarLand />
      </Picture>
      <Picture image={`img/map/knife${duel}`} y={-height / 2} anchor={[0.5, 0]} />
      <node name="map" group="Wall">
        <FPolygonCollider points={[...ground, [width / 2, below], [-width / 2, below]]} />
      </node>
      {walls.map(([x, y, wide, tall]) => (
        <node name="map" group="Wall" x={x} y={y}>
          <FBoxCollider size={[wide, tall]} />
        </node>
      ))}
    </node>
  );
}

const DOTS = 12;

/** The way that a knife will take, its dots smaller and smaller. */
export const KnifeArc = ({ color, children }: { color?: NodeFields['color']; children?: Children }) => (
  <node name="line" active={false}>
    <AimArc />
    {Array.from({ length: DOTS }, (_, i) => (
      <Picture name={`dots${i}`} image="img/bullet/dot" color={color} scale={1 - (0.6 * i) / DOTS} />
    ))}
    {children}
  </node>
);
