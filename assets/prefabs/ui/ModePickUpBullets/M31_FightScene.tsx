import { GameSkeleton } from '#game/component/GameSkeleton';
import { M31_FightScene } from '#game/module/ModePickUpBullets/view/M31_FightScene';
import { Caption, LevelField, Picture, SlicedPicture } from '#kit';

/** Distance from the muzzle to the middle of the hand. */
const GRIP_DISTANCE = 74;
/** Distance from the muzzle to the wrist, where the number of remaining bullets is displayed. */
const COUNTER_DISTANCE = 104;
const BulletCounter = ({ name, x = 0, y }: { name: string; x?: number; y: number }) => (
  <SlicedPicture image="img/kit/toast" size={[84, 46]} x={x} y={y}>
    <Caption name={name} text="0" fontSize={32} outlineWidth={0} size={[70, 40]} digits />
  </SlicedPicture>
);

/**
 * The scene of Bullet Rain. Each level uses one of these three hands. The first hand points down, and the others point
 * up.
 */
export default (
  <LevelField name="M31_FightScene" view={<M31_FightScene />}>
    <node name="launcher0" active={false}>
      <Picture image="img/mini/launcher0" angle={180} y={GRIP_DISTANCE} />
      <BulletCounter name="launcher0Num" y={COUNTER_DISTANCE} />
    </node>
    <node name="launcher1" active={false}>
      <Picture image="img/mini/launcher1" y={-GRIP_DISTANCE} />
      <BulletCounter name="launcher1Num" x={-80} y={-GRIP_DISTANCE} />
    </node>
    <node name="launcher2" active={false}>
      <node y={-2 * GRIP_DISTANCE}>
        <GameSkeleton skeletonData="bones/ui/launcher2" />
      </node>
      <BulletCounter name="launcher2Num" y={-COUNTER_DISTANCE} />
    </node>
  </LevelField>
);
