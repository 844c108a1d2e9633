import { Widget } from '#engine';
import { M37_FightUIView } from '#game/module/ModeDragonWar/view/M37_FightUIView';
import { Caption, LevelOverlay, Sliced } from '#kit';

export default (
  <LevelOverlay name="M37_FightUIView" view={<M37_FightUIView />} hint="按住屏幕可左右移动" hintY={-510}>
    <Sliced image="img/kit/toast" size={[320, 64]}>
      <Widget top={30} horizontalCenter={0} />
      <Caption name="powerLabel" text="战力:1" fontSize={38} outline={4} size={[300, 56]} />
    </Sliced>
  </LevelOverlay>
);
