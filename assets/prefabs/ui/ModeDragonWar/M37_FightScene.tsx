import { Sprite } from '#engine';
import { M37_Battle } from '#game/module/ModeDragonWar/game/M37_Battle';
import { M37_FightScene } from '#game/module/ModeDragonWar/view/M37_FightScene';
import { Caption, FieldSideShadows, MiniGameScene, Picture, SlicedPicture } from '#kit';

const GATE_SIZE = [371, 130] as const;
const WALL_WITH_LOCK_SIZE = [750, 110] as const;

export default (
  <MiniGameScene name="M37_FightScene" view={<M37_FightScene />}>
    <node name="cloudNode" />
    <node name="roadNode" />
    <node name="scaleNode" y={-260} />
    <node name="wallPrefab" active={false} size={GATE_SIZE}>
      <SlicedPicture name="bg" image="img/ModeTideDefend/img_blb03" size={GATE_SIZE} />
      <SlicedPicture name="redBg" image="img/ModeTideDefend/img_blb02" size={GATE_SIZE} />
      <Caption name="label" fontSize={64} outlineWidth={5} useDigitImages size={[350, 80]} />
    </node>
    <node name="lockPrefab" active={false} size={WALL_WITH_LOCK_SIZE}>
      <SlicedPicture name="bg" image="img/mini/wall_steel" size={WALL_WITH_LOCK_SIZE} />
      <Picture name="lockIcon" image="img/mini/chain_lock" />
      <Caption name="label" fontSize={56} outlineWidth={5} useDigitImages x={130} size={[200, 80]} />
    </node>
    <node name="doorNode" active={false}>
      <Picture image="img/mini/fort_red" scale={2.4} y={120} />
      <Caption name="label" fontSize={64} outlineWidth={5} useDigitImages y={330} size={[300, 80]} />
    </node>
    <Caption name="tips" fontSize={60} outlineWidth={5} useDigitImages active={false} size={[300, 80]} />
    <node name="battleNode" active={false}>
      <M37_Battle bg="bg" entityNode="dragons" />
      <node name="bg">
        <Sprite />
      </node>
      <node name="dragons" />
      <Caption name="ownNumber" fontSize={64} outlineWidth={5} useDigitImages size={[200, 80]} />
      <Caption name="enemyNumber" fontSize={64} outlineWidth={5} useDigitImages size={[200, 80]} />
    </node>
    <FieldSideShadows />
  </MiniGameScene>
);
