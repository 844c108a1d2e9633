import { Skeleton, Sprite, SpriteType } from '#engine';
import { Collision } from '#game/module/ModeMaterial/common/Collision';
import { FruitItem } from '#game/module/ModeMaterial/fruit/FruitItem';
import { FruitLevel } from '#game/module/ModeMaterial/fruit/FruitLevel';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import { PhysicsBoxCollider, PhysicsCircleCollider, RigidBody } from '#physics';
import { fruitWidths } from '../../art/texture/f29487/fruitWidths';
import { Caption, INK } from './Caption';
import { Picture, Sliced } from './Picture';
import { TextField } from './TextField';

/** Half of the box's inside. */
const HALF = 375;
const WALL = 60;
const WALL_HEIGHT = 1400;
/** The box's floor, from the middle of the fruits' layer. */
const FLOOR = -150;
/** Of what stands around the box. */
const FRONT = 600;
/** Bodies rest a hair apart: so much further they feel each other. */
const FEEL = 2;
/** Of the line of aim. */
const DOTS = 20;
const DOT = 28;

/** The kind and its place, from the middle of the floor; without a height it lies there. */
type PlacedFruit = readonly [kind: number, x: number, y?: number];

interface FruitBoxProps {
  levelID: number;
  /** Height of the dead line over the floor. */
  limit: number;
  /** A hand shows how to aim. */
  isFirst?: boolean;
  /** Lie in the box from the start. */
  placed?: readonly PlacedFruit[];
}

const Effect = ({ name, figure }: { name: string; figure: string }) => (
  <node name={name} active={false}>
    <Skeleton skeletonData={figure} loop={false} />
  </node>
);

/** Sky over it, a wall on both sides, and below the kinds as they follow each other. */
const Stall = () => (
  <node name="stall" y={FLOOR}>
    <Picture image="img/map/greenhouse" size={[750, 1140]} anchor={[0.5, 0]} />
    {[-1, 1].map((side) => (
      <Picture image="img/kit/white" color="#2b2d5e" x={side * 1125} size={[1500, 2600]} />
    ))}
    {[-1, 1].map((side) => (
      <Sliced
        image="img/mini/wall_wood"
        x={side * (HALF + WALL / 2)}
        y={WALL_HEIGHT / 2}
        size={[WALL, WALL_HEIGHT]}
      />
    ))}
    <node y={-FRONT / 2} size={[2 * HALF + 2 * WALL, FRONT]}>
      <Sprite spriteFrame="img/mini/planks" type={SpriteType.TILED} />
    </node>
    <Picture image="img/kit/white" color={INK} size={[2 * HALF + 2 * WALL, 6]} />
    <Sliced image="img/kit/card" y={-120} size={[710, 96]}>
      {fruitWidths.map((width, i) => (
        <Picture image={`texture/f29487/f29487_${i + 1}`} x={-320 + 58 * i} scale={(34 + 1.8 * i) / width} />
      ))}
    </Sliced>
  </node>
);

const Box = () => (
  <node name="boxNode" group="Monsetr" y={FLOOR}>
    <PhysicsBoxCollider size={[2 * HALF + 2 * WALL, WALL]} offset={[0, -WALL / 2]} friction={0.5} />
    {[-1, 1].map((side) => (
      <PhysicsBoxCollider
        size={[WALL, WALL_HEIGHT]}
        offset={[side * (HALF + WALL / 2), WALL_HEIGHT / 2]}
        friction={0}
      />
    ))}
  </node>
);

/** What a fruit of each kind looks like, and its shapes. */
const Kinds = () => (
  <node name="fruitIconParentNode" active={false}>
    {fruitWidths.map((width, i) => (
      <node name={`${i + 1}=fruit${i + 1}`}>
        <Sprite />
        <PhysicsCircleCollider radius={width / 2} friction={0.6} />
        <FCircleCollider radius={width / 2 + FEEL} tag={1} />
      </node>
    ))}
  </node>
);

/** For whoever tries the levels out. */
const Tools = () => (
  <node name="tools">
    <Caption name="autoTouch" text="自动" y={500} x={-280} active={false} />
    <Caption name="adjustBtn" text="重力" y={500} x={280} active={false} />
    <node name="adjustBox" active={false}>
      <TextField name="adjustText" placeholder="重力 10-120" />
      <Caption name="adjustSure" text="确 认" y={-80} />
    </node>
  </node>
);

/** A level in which fruits fall into a box and merge. */
export const FruitBox = ({ levelID, limit, isFirst = false, placed = [] }: FruitBoxProps) => (
  <node name="Level-29487">
    <FruitLevel levelID={levelID} levelJSON="data/-29487" folder="f29487" />
    <node name="game" size={[3000, 2400]} y={-140}>
      <Stall />
      <Box />
      <Picture image="img/kit/white" y={FLOOR} anchor={[0.5, 0]} size={[2 * HALF, limit]} opacity={90} />
      <node name="deadLine" y={FLOOR + limit} size={[2 * HALF, 12]} group="Monsetr" color="#ff9a3c">
        <Sprite spriteFrame="img/mini/limit" type={SpriteType.TILED} />
        <FBoxCollider tag={2} size={[2 * HALF, 8]} />
      </node>
      <node name="lineNode" y={400}>
        {Array.from({ length: DOTS }, (_, i) => (
          <Picture image="img/mini/dot" y={-DOT * i} />
        ))}
      </node>
      {/* Before those in the box: of nodes with one name the first is found. */}
      <Kinds />
      <node name="nodeList">
        {placed.map(([kind, x, y = fruitWidths[kind - 1] / 2]) => (
          <node name={`fruit${kind}`} x={x} y={FLOOR + y} />
        ))}
      </node>
      <node name="fruitItemNode" group="Monsetr" active={false}>
        <RigidBody gravityScale={8} angularDamping={4} />
        <Collision />
        <FruitItem />
        <Picture name="imgIcon" image="texture/f29487/f29487_1" />
      </node>
      <node name="fruitParentNode" />
      <node name="effectLayer" />
      <Effect name="xiaochu" figure="bones/fruit/juice" />
      <Effect name="hecheng" figure="bones/fruit/ripe" />
      <Effect name="xx" figure="bones/fruit/bump" />
      <Caption name="scoreText" text="0" fontSize={84} outline={6} y={690} digits />
      <Caption name="goalText" fontSize={30} y={622} />
      <Caption name="maxScoreText" fontSize={26} y={586} />
      <Caption name="lbTime" fontSize={30} y={550} active={false} />
      {isFirst && (
        <node name="hint" y={FLOOR - 270}>
          <Sliced image="img/kit/toast" size={[620, 64]} y={60}>
            <Caption text="让相同的水果碰在一起" fontSize={32} size={[570, 50]} />
          </Sliced>
          <Picture name="finger" image="img/fx/hand" y={-40} />
        </node>
      )}
      <Tools />
    </node>
    <Caption name="title" text="合成葡萄" fontSize={34} y={630} />
    <node name="cw" active={false} />
    <node name="dg" active={false} />
  </node>
);
