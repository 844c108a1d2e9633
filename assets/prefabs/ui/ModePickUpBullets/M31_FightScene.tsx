import { GameSkeleton } from '#game/component/GameSkeleton';
import { M31_FightScene } from '#game/module/ModePickUpBullets/view/M31_FightScene';
import { Caption, LevelField, Picture, Sliced } from '#kit';

/** How far above the muzzle the middle of the hand is. */
const GRIP = 74;
/** Where the supply stands: on the cuff. */
const BEHIND = 126;
const Supply = ({ name, x = 0, y }: { name: string; x?: number; y: number }) => (
  <Sliced image="img/kit/toast" size={[84, 46]} x={x} y={y}>
    <Caption name={name} text="0" fontSize={32} outline={0} size={[70, 40]} digits />
  </Sliced>
);

/** The first hand points down, the others up. */
export default (
  <LevelField name="M31_FightScene" view={<M31_FightScene />}>
    <node name="launcher0" active={false}>
      <Picture image="img/mini/launcher0" angle={180} y={GRIP} />
      <Supply name="launcher0Num" y={BEHIND} />
    </node>
    <node name="launcher1" active={false}>
      <Picture image="img/mini/launcher1" y={-GRIP} />
      <Supply name="launcher1Num" x={-80} y={-GRIP} />
    </node>
    <node name="launcher2" active={false}>
      <node y={-2 * GRIP}>
        <GameSkeleton skeletonData="bones/ui/launcher2" />
      </node>
      <Supply name="launcher2Num" y={-BEHIND} />
    </node>
  </LevelField>
);
