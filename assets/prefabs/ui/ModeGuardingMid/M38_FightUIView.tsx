import { Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { M38_FightUIView } from '#game/module/ModeGuardingMid/view/M38_FightUIView';
import {
  ColoredProgressBar,
  LevelOverlay,
  MESSAGE_TOP_MARGIN_WITH_HEADER,
  Picture,
  RichCaption,
  SlicedPicture,
} from '#kit';

export default (
  <LevelOverlay
    name="M38_FightUIView"
    view={<M38_FightUIView />}
    goalText="别让僵尸冲过小帅"
    hintText="拖动小帅，对着门开火"
    messageTopMargin={MESSAGE_TOP_MARGIN_WITH_HEADER}
    tutorialHandBottomMargin={106}
  >
    <ColoredProgressBar name="my_progressbar" fillColor="green" size={[440, 40]}>
      <Widget top={38} horizontalCenter={0} />
      <ScreenMatch />
      <Picture image="img/icon/r30900" size={[70, 70]} x={-220} />
    </ColoredProgressBar>
    <node name="bottonUI" size={[750, 80]}>
      <Widget bottom={0} horizontalCenter={0} />
      <SlicedPicture name="tip" image="img/kit/toast" size={[640, 92]} y={6}>
        <RichCaption name="richText" fontSize={30} />
      </SlicedPicture>
    </node>
  </LevelOverlay>
);
