import { Skeleton, Sprite, SpriteType } from '#engine';
import { Collision } from '#game/module/ModeMaterial/common/Collision';
import { Fruit } from '#game/module/ModeMaterial/fruit/Fruit';
import { FruitLevel } from '#game/module/ModeMaterial/fruit/FruitLevel';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import { PhysicsBoxCollider, PhysicsCircleCollider, RigidBody } from '#physics';
import { fruitWidths } from '../../art/texture/f29487/fruitWidths';
import { Caption, OUTLINE_COLOR } from './Caption';
import { Picture, SlicedPicture } from './Picture';
import { TextField } from './TextField';

/** Half the inner width of the box into which the fruits fall. */
const BOX_HALF_WIDTH = 375;
const WALL_WIDTH = 60;
const WALL_HEIGHT = 1400;
/** Y coordinate of the box's floor, relative to the middle of the layer that contains the fruits. */
const FLOOR_Y = -150;
/** Height of the planks below the box. */
const HEIGHT_OF_PLANKS_BELOW_BOX = 900;
/**
 * Additional radius of the colliders that detect contact. It is necessary because rigid bodies stop slightly apart from
 * each other.
 */
const CONTACT_SENSOR_MARGIN = 2;
const AIM_DOT_COUNT = 20;
const AIM_DOT_SPACING = 28;

/** Type of a fruit, and its position relative to the middle of the floor. Without `y`, the fruit lies on the floor. */
type PlacedFruit = readonly [kind: number, x: number, y?: number];

interface FruitBoxProps {
  levelID: number;
  /** Height of the line that the fruits must not cross, measured from the floor. */
  maxPileHeight: number;
  /** Whether an animated hand shows how to aim. */
  showsAimingHint?: boolean;
  /** Fruits that are in the box from the start. */
  initialFruits?: readonly PlacedFruit[];
}

const Effect = ({ name, skeleton }: { name: string; skeleton: string }) => (
  <node name={name} active={false}>
    <Skeleton skeletonData={skeleton} loop={false} />
  </node>
);

/** The scenery around the box: the sky, a wall on each side, and a row with all types of fruit below. */
const FruitBoxBackground = () => (
  <node name="stall" y={FLOOR_Y}>
    <Picture image="img/map/greenhouse" size={[750, 1140]} anchor={[0.5, 0]} />
    {/* The sky continues above the greenhouse on very high screens. */}
    <Picture image="img/kit/white" color="#5ebfee" size={[750, 300]} y={1290} />
    {[-1, 1].map((side) => (
      <Picture image="img/kit/white" color="#2b2d5e" x={side * 1125} size={[1500, 2600]} />
    ))}
    {[-1, 1].map((side) => (
      <SlicedPicture
        image="img/mini/wall_wood"
        x={side * (BOX_HALF_WIDTH + WALL_WIDTH / 2)}
        y={WALL_HEIGHT / 2}
        size={[WALL_WIDTH, WALL_HEIGHT]}
      />
    ))}
    <node
      y={-HEIGHT_OF_PLANKS_BELOW_BOX / 2}
      size={[2 * BOX_HALF_WIDTH + 2 * WALL_WIDTH, HEIGHT_OF_PLANKS_BELOW_BOX]}
    >
      <Sprite spriteFrame="img/mini/planks" type={SpriteType.TILED} />
    </node>
    <Picture image="img/kit/white" color={OUTLINE_COLOR} size={[2 * BOX_HALF_WIDTH + 2 * WALL_WIDTH, 6]} />
    <SlicedPicture image="img/kit/card" y={-120} size={[710, 96]}>
      {fruitWidths.map((width, i) => (
        <Picture image={`texture/f29487/f29487_${i + 1}`} x={-320 + 58 * i} scale={(34 + 1.8 * i) / width} />
      ))}
    </SlicedPicture>
  </node>
);

const Box = () => (
  <node name="boxNode" group="Monsetr" y={FLOOR_Y}>
    <PhysicsBoxCollider
      size={[2 * BOX_HALF_WIDTH + 2 * WALL_WIDTH, WALL_WIDTH]}
      offset={[0, -WALL_WIDTH / 2]}
      friction={0.5}
    />
    {[-1, 1].map((side) => (
      <PhysicsBoxCollider
        size={[WALL_WIDTH, WALL_HEIGHT]}
        offset={[side * (BOX_HALF_WIDTH + WALL_WIDTH / 2), WALL_HEIGHT / 2]}
        friction={0}
      />
    ))}
  </node>
);

/** Picture and colliders of each type of fruit. New fruits are copied from these nodes. */
const FruitTemplates = () => (
  <node name="fruitIconParentNode" active={false}>
    {fruitWidths.map((width, i) => (
      <node name={`${i + 1}=fruit${i + 1}`}>
        <Sprite />
        <PhysicsCircleCollider radius={width / 2} friction={0.6} />
        <FCircleCollider radius={width / 2 + CONTACT_SENSOR_MARGIN} tag={1} />
      </node>
    ))}
  </node>
);

const TestTools = () => (
  <node name="tools">
    <Caption name="autoTouch" text="自动" y={500} x={-280} active={false} />
    <Caption name="adjustBtn" text="重力" y={500} x={280} active={false} />
    <node name="adjustBox" active={false}>
      <TextField name="adjustText" placeholder="重力 10-120" />
      <Caption name="adjustSure" text="确 认" y={-80} />
    </node>
  </node>
);

/** A level of the fruit puzzle. Fruits fall into a box, and equal ones merge. */
export const FruitBox = ({
  levelID,
  maxPileHeight,
  showsAimingHint = false,
  initialFruits = [],
}: FruitBoxProps) => (
  <node name="Level-29487">
    <FruitLevel levelID={levelID} levelJSON="data/-29487" folder="f29487" />
    <node name="game" size={[3000, 2400]} y={-140}>
      <FruitBoxBackground />
      <Box />
      <Picture
        image="img/kit/white"
        y={FLOOR_Y}
        anchor={[0.5, 0]}
        size={[2 * BOX_HALF_WIDTH, maxPileHeight]}
        opacity={90}
      />
      <node
        name="deadLine"
        y={FLOOR_Y + maxPileHeight}
        size={[2 * BOX_HALF_WIDTH, 12]}
        group="Monsetr"
        color="#ff9a3c"
      >
        <Sprite spriteFrame="img/mini/limit" type={SpriteType.TILED} />
        <FBoxCollider tag={2} size={[2 * BOX_HALF_WIDTH, 8]} />
      </node>
      <node name="lineNode" y={400}>
        {Array.from({ length: AIM_DOT_COUNT }, (_, i) => (
          <Picture image="img/mini/dot" y={-AIM_DOT_SPACING * i} />
        ))}
      </node>
      {/*
       * The templates have to come before the fruits, because a search for a node returns the first node with that
       * name.
       */}
      <FruitTemplates />
      <node name="nodeList">
        {initialFruits.map(([kind, x, y = fruitWidths[kind - 1] / 2]) => (
          <node name={`fruit${kind}`} x={x} y={FLOOR_Y + y} />
        ))}
      </node>
      <node name="fruitItemNode" group="Monsetr" active={false}>
        <RigidBody gravityScale={8} angularDamping={4} />
        <Collision />
        <Fruit />
        <Picture name="imgIcon" image="texture/f29487/f29487_1" />
      </node>
      <node name="fruitParentNode" />
      <node name="effectLayer" />
      <Effect name="xiaochu" skeleton="bones/fruit/juice" />
      <Effect name="hecheng" skeleton="bones/fruit/ripe" />
      <Effect name="xx" skeleton="bones/fruit/bump" />
      <Caption name="scoreText" text="0" fontSize={84} outlineWidth={6} y={690} useDigitImages />
      <Caption name="goalText" fontSize={30} y={622} />
      <Caption name="maxScoreText" fontSize={26} y={586} />
      <Caption name="lbTime" fontSize={30} y={550} active={false} />
      {showsAimingHint && (
        <node name="hint" y={FLOOR_Y - 270}>
          <SlicedPicture image="img/kit/toast" size={[620, 64]} y={60}>
            <Caption text="让相同的水果碰在一起" fontSize={32} size={[570, 50]} />
          </SlicedPicture>
          <Picture name="finger" image="img/fx/hand" y={-40} />
        </node>
      )}
      <TestTools />
    </node>
    <Caption name="title" text="合成葡萄" fontSize={34} y={630} />
    <node name="cw" active={false} />
    <node name="dg" active={false} />
  </node>
);
