import { GameSkeleton } from '#game/component/GameSkeleton';
import { M31_FightScene } from '#game/module/ModePickUpBullets/view/M31_FightScene';
import { Caption, MiniGameScene, Picture, SlicedPicture } from '#kit';

/** Distance from the muzzle to the middle of the hand. */
const MUZZLE_TO_HAND_DISTANCE = 74;
/** Distance from the muzzle to the wrist, where the number of remaining bullets is displayed. */
const MUZZLE_TO_COUNTER_DISTANCE = 104;
const BulletCounter = ({ name, x = 0, y }: { name: string; x?: number; y: number }) => (
  <SlicedPicture image="img/kit/toast" size={[84, 46]} x={x} y={y}>
    <Caption name={name} text="0" fontSize={32} outlineWidth={0} size={[70, 40]} useDigitImages />
  </SlicedPicture>
);

/**
 * The scene of Bullet Rain, in which the player drops bullets from a hand. Each level uses one of the three hands. The
 * first hand points down, and the other two point up.
 */
export default (
  <MiniGameScene name="M31_FightScene" view={<M31_FightScene />}>
    <node name="launcher0" active={false}>
      <Picture image="img/mini/launcher0" angle={180} y={MUZZLE_TO_HAND_DISTANCE} />
      <BulletCounter name="launcher0Num" y={MUZZLE_TO_COUNTER_DISTANCE} />
    </node>
    <node name="launcher1" active={false}>
      <Picture image="img/mini/launcher1" y={-MUZZLE_TO_HAND_DISTANCE} />
      <BulletCounter name="launcher1Num" x={-80} y={-MUZZLE_TO_HAND_DISTANCE} />
    </node>
    <node name="launcher2" active={false}>
      <node y={-2 * MUZZLE_TO_HAND_DISTANCE}>
        <GameSkeleton skeletonData="bones/ui/launcher2" />
      </node>
      <BulletCounter name="launcher2Num" y={-MUZZLE_TO_COUNTER_DISTANCE} />
    </node>
  </MiniGameScene>
);
