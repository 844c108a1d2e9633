import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AimArc } from '#game/module/ModeThrowingKnife/game/AimArc';
import { FarLand } from '#game/module/ModeThrowingKnife/game/FarLand';
import { TileMap } from '#game/module/miniGames/TileMap';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { FPolygonCollider } from '#game/util/collider-system/FPolygonCollider';
import { knifeDuels, LEVEL_MAP_SIZE } from '../../tables/facts/knifeDuels';
import { createFighterSpawnPoint } from './duels';
import { Picture } from './Picture';

const { width, height } = LEVEL_MAP_SIZE;
/** Additional depth of the ground. Without it, fast knives could pass through the ground within one frame. */
const EXTRA_GROUND_DEPTH = 300;

export function KnifeDuelMap({ duel }: { duel: number }) {
  const { fighterStartPositions, groundProfile, walls = [] } = knifeDuels[duel];
  const size = [width, height] as const;
  const born = [
    createFighterSpawnPoint('player', fighterStartPositions.player, {}, size),
    createFighterSpawnPoint('monster', fighterStartPositions.opponent, {}, size),
  ];
  const below = -height / 2 - EXTRA_GROUND_DEPTH;
  return (
    <node name="land" size={size}>
      <TileMap born={born} />
      <Picture name="far" image={`img/map/knife${duel}_far`}>
        <FarLand />
      </Picture>
      <Picture image={`img/map/knife${duel}`} y={-height / 2} anchor={[0.5, 0]} />
      <node name="map" group="Wall">
        <FPolygonCollider points={[...groundProfile, [width / 2, below], [-width / 2, below]]} />
      </node>
      {walls.map(([x, y, wide, tall]) => (
        <node name="map" group="Wall" x={x} y={y}>
          <FBoxCollider size={[wide, tall]} />
        </node>
      ))}
    </node>
  );
}

const AIM_DOT_COUNT = 12;

/** The predicted path of a knife, displayed as a row of dots that become smaller and smaller. */
export const KnifeAimLine = ({ color, children }: { color?: NodeFields['color']; children?: Children }) => (
  <node name="line" active={false}>
    <AimArc />
    {Array.from({ length: AIM_DOT_COUNT }, (_, i) => (
      <Picture name={`dots${i}`} image="img/bullet/dot" color={color} scale={1 - (0.6 * i) / AIM_DOT_COUNT} />
    ))}
    {children}
  </node>
);
