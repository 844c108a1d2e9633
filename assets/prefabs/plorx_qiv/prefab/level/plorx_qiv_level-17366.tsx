/*
 * Builds the node tree of one honey level, from the comb and its bees down through two gutters
 * into a jar. `CutLevel` sits on the root, while the physics bodies, the edge lines and the hint
 * are child nodes that other components find by name, such as `honeyLayer` for `HoneySurface` and
 * `beeLayer` for `SwipeHint`. Collider tags keep honey and comb apart. Order among siblings
 * matters: the rim and side lines come before the comb, and the crust comes after it.
 */
import { Mask, MaskType, SizeMode, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { CoverScreen } from '#game/component/UI/CoverScreen';
import { DrawPhysicsLineContact } from '#game/module/ModeMaterial/common/drawGame/DrawPhysicsLineContact';
import { DrawPhysicsLineTagFilter } from '#game/module/ModeMaterial/common/drawGame/DrawPhysicsLineTagFilter';
import { PhysicsPolygonMask } from '#game/module/ModeMaterial/common/drawGame/PhysicsPolygonMask';
import { PuzzleFeedback } from '#game/module/ModeMaterial/common/PuzzleFeedback';
import { CutLevel } from '#game/module/ModeMaterial/honey/CutLevel';
import { HoneySurface } from '#game/module/ModeMaterial/honey/HoneySurface';
import { PatternEdge } from '#game/module/ModeMaterial/honey/PatternEdge';
import { SwipeHint } from '#game/module/ModeMaterial/honey/SwipeHint';
import { Caption, FieldSideShadows, Picture, SlicedPicture } from '#kit';
import { PhysicsBoxCollider, PhysicsCircleCollider, PhysicsPolygonCollider, RigidBody } from '#physics';

/**
 * A position in the coordinates of the node that holds the collider, with y growing upwards.
 */
type Point = readonly [x: number, y: number];

/**
 * Used both as the name of the root node and as `gameBase` of `CutLevel`, so the two can't drift
 * apart.
 */
const LEVEL_NAME = 'plorx_qiv_level-17366';
/**
 * Shared by the ground and `nodeTouch`, so that the touch area is as large as the tiled
 * background.
 */
const BACKGROUND_SIZE = [2250, 1700] as const;
/**
 * Carried by the drop in `prefabHoney`. The comb's line filter ignores this tag.
 */
const HONEY_COLLIDER_TAG = 0;
/**
 * Has to differ from the honey's tag, or the comb's own filter would ignore the comb too.
 */
const HONEYCOMB_COLLIDER_TAG = 1;
/**
 * Height of the comb's centre. The comb's nodes stay at y = 0, so this has to be added to the
 * outline, the picture and the bees alike; otherwise the collider would no longer match what is
 * seen.
 */
const HONEYCOMB_Y = 215;

/**
 * The points are written around the comb's centre and then raised, so [-60, 196] becomes [-60,
 * 411]. They run counterclockwise from the top, and a new point has to be inserted between its
 * neighbours.
 */
const HONEYCOMB_OUTLINE: Point[] = [
  [-60, 196],
  [-158, 172],
  [-226, 110],
  [-252, 20],
  [-232, -78],
  [-160, -158],
  [-50, -192],
  [70, -194],
  [176, -152],
  [238, -70],
  [250, 30],
  [218, 120],
  [150, 176],
  [50, 200],
].map(([x, y]) => [x, y + HONEYCOMB_Y] as const);

/**
 * Right half of the outline within which the honey flows. From top to bottom, it follows the gutter, the neck of the
 * jar, and the jar itself.
 */
const RIGHT_WALL_OUTLINE: Point[] = [
  [372, 1100],
  [372, -65],
  [96, -212],
  [76, -250],
  [78, -268],
  [104, -300],
  [118, -335],
  [118, -512],
  [104, -542],
  [80, -548],
];
/**
 * The right half runs downwards, then its mirror image runs back up on the left. Without
 * `reverse`, the outline would jump from [80, -548] to [-372, 1100] and cross itself; with it, the
 * next point is [-80, -548]. If the neck changes, the sensor `check` has to follow: at y = -262
 * the neck is about 155 wide and the sensor 150, so a drop of radius 16 can't pass beside it.
 */
const HONEY_AREA_OUTLINE = [
  ...RIGHT_WALL_OUTLINE,
  ...RIGHT_WALL_OUTLINE.map(([x, y]) => [-x, y] as const).reverse(),
];

/**
 * The comb as a physics body whose picture is a child of the mask. It is used twice with the same
 * outline, and the copy starts inactive.
 */
const Honeycomb = ({ name, active }: { name: string; active?: boolean }) => (
  <node name={name} group="Monsetr" active={active}>
    <RigidBody />
    <PhysicsPolygonCollider tag={HONEYCOMB_COLLIDER_TAG} friction={0.01} points={HONEYCOMB_OUTLINE} />
    <DrawPhysicsLineTagFilter ignoreTags={[HONEY_COLLIDER_TAG]} />
    <Mask type={MaskType.SHAPE} />
    <PhysicsPolygonMask />
    <Picture image="img/mini/comb" y={HONEYCOMB_Y} />
  </node>
);

/** A node whose child component draws lines with round ends, such as the edges of the comb. */
const LinesWithRoundEnds = ({
  name,
  color,
  y,
  children,
}: {
  /**
   * The honey and the three edges of the comb each have their own.
   */
  name: string;
  /**
   * The type checks only the leading `#`. Without a color, as for the honey, the node keeps its
   * default.
   */
  color?: `#${string}`;
  /**
   * Shifts the lines as a whole. The rim at -7 and the side at -9 show below the crust at 0, which
   * gives the comb its thickness.
   */
  y?: number;
  /**
   * The component that draws, either a `PatternEdge` or a `HoneySurface`.
   */
  children: Children;
}) => (
  <node name={name} color={color} y={y} size={[64, 64]}>
    <Sprite spriteFrame="img/mini/disc" sizeMode={SizeMode.CUSTOM} />
    {children}
  </node>
);

/**
 * Takes a position relative to the comb's centre: y = 40 ends up at 255. The wings have their
 * anchor near the lower end, so their angles of 22 and -28 spread them from the root.
 */
const Bee = ({ x, y }: { x: number; y: number }) => (
  <node name="bee" x={x} y={y + HONEYCOMB_Y}>
    <node name="Node Point" />
    <node name="figure">
      <Picture name="wing" image="img/mini/bee_wing" anchor={[0.5, 0.1]} x={2} y={14} angle={22} />
      <Picture name="wing" image="img/mini/bee_wing" anchor={[0.5, 0.1]} x={8} y={14} angle={-28} />
      <Picture image="img/mini/bee" />
    </node>
  </node>
);

/** The honey puzzle. The player cuts honey off the comb, but has to leave enough of it for the bees to sit on. */
export default (
  <node name={LEVEL_NAME}>
    <CutLevel gameBase={LEVEL_NAME} cutAudioClip="audio/plorx_qiv/cut" />
    <PuzzleFeedback
      rightSound="audio/plorx_qiv/common/plorx_qiv_right"
      wrongSound="audio/plorx_qiv/common/plorx_qiv_error"
      clickSound="audio/plorx_qiv/common/plorx_qiv_click"
      rightStarSound="audio/plorx_qiv/common/plorx_qiv_star"
    />
    <node name="ground" size={BACKGROUND_SIZE}>
      <Sprite spriteFrame="img/map/apiary" type={SpriteType.TILED} />
      <CoverScreen />
    </node>
    <Picture name="guan" image="img/mini/jar_glow" y={-400} active={false} />
    <Picture name="back" image="img/mini/jar_back" y={-405} />
    <Picture name="gutter" image="img/mini/gutter" position={[-244, -164]} angle={-28} />
    <Picture name="gutter" image="img/mini/gutter" position={[244, -164]} angle={28} />
    <node name="walls" group="Monsetr">
      <RigidBody />
      <PhysicsPolygonCollider points={HONEY_AREA_OUTLINE} friction={0} />
    </node>

    <LinesWithRoundEnds name="_rim" color="#2b1a40" y={-7}>
      <PatternEdge lineWidth={34} />
    </LinesWithRoundEnds>
    <LinesWithRoundEnds name="_side" color="#d9820f" y={-9}>
      <PatternEdge lineWidth={20} />
    </LinesWithRoundEnds>
    <node name="patternLayer">
      <Honeycomb name="nodePattern" />
      <Honeycomb name="nodePattern copy" active={false} />
    </node>
    <node name="nodeTouch" size={BACKGROUND_SIZE} />
    <LinesWithRoundEnds name="_crust" color="#fff0b8">
      <PatternEdge lineWidth={9} />
    </LinesWithRoundEnds>
    <node name="panel" />

    <node name="honeyLayer" />
    <LinesWithRoundEnds name="honey">
      <HoneySurface drops="honeyLayer" />
    </LinesWithRoundEnds>
    <node name="prefabHoney" group="Monsetr" active={false}>
      <RigidBody type="dynamic" fixedRotation gravityScale={2} linearDamping={2.5} />
      <PhysicsCircleCollider radius={16} tag={HONEY_COLLIDER_TAG} friction={0} />
    </node>
    <node name="check" group="Monsetr" y={-262}>
      <RigidBody />
      <PhysicsBoxCollider size={[150, 12]} sensor />
      <DrawPhysicsLineContact />
    </node>
    <Picture name="jar" image="img/mini/jar" y={-405}>
      <Picture name="label" image="img/mini/jar_label" y={-40} />
      <Caption name="labelCnt" text="0/80" fontSize={46} y={-40} size={[150, 60]} useDigitImages />
    </Picture>
    <Picture name="gai0" image="img/mini/jar_lid" position={[248, -548]} angle={-8} />
    <Picture name="gai1" image="img/mini/jar_lid" y={-258} active={false} />

    <node name="beeLayer">
      <Bee x={-120} y={40} />
      <Bee x={30} y={-60} />
      <Bee x={110} y={90} />
      <Bee x={150} y={-80} />
    </node>

    <node name="nodeLine" anchor={[0, 0.5]} size={[0, 8]}>
      <Sprite spriteFrame="img/kit/white" sizeMode={SizeMode.CUSTOM} />
    </node>
    <node name="scissor1">
      <Picture image="img/mini/disc" scale={0.4} />
    </node>
    <node name="scissor2">
      <Picture image="img/mini/scissors" angle={-90} />
    </node>

    <SlicedPicture name="_goal" image="img/kit/toast" size={[600, 64]} y={494}>
      <Caption text="装满罐子，别切到蜜蜂" fontSize={32} />
    </SlicedPicture>
    <node name="sz" y={HONEYCOMB_Y - 118}>
      <SwipeHint bees="beeLayer" />
      <node name="trace" anchor={[0, 0.5]} size={[0, 10]}>
        <Sprite spriteFrame="img/kit/white" sizeMode={SizeMode.CUSTOM} />
      </node>
      <Picture name="finger" image="img/fx/hand" y={-30} />
    </node>
    <Picture name="rightNode" image="plorx_qiv/level/dg" position={[128, -500]} active={false} />
    <Picture name="wrongNode" image="plorx_qiv/level/cw" y={-250} active={false} />
    <FieldSideShadows />
  </node>
);
