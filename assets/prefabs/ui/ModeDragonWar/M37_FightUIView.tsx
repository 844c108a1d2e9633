import { Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { M37_FightUIView } from '#game/module/ModeDragonWar/view/M37_FightUIView';
import { Caption, LevelOverlay, MESSAGE_TOP_MARGIN_WITH_HEADER, SlicedPicture } from '#kit';

export default (
  <LevelOverlay
    name="M37_FightUIView"
    view={<M37_FightUIView />}
    goalText="长得比敌人的龙更大"
    hintText="拖动巨龙，选更好的门"
    messageTopMargin={MESSAGE_TOP_MARGIN_WITH_HEADER}
    tutorialHandY={-560}
  >
    <SlicedPicture image="img/kit/toast" size={[320, 64]}>
      <Widget top={30} horizontalCenter={0} />
      <ScreenMatch />
      <Caption name="powerLabel" text="战力:1" fontSize={38} outlineWidth={4} size={[300, 56]} />
    </SlicedPicture>
  </LevelOverlay>
);
