import { Align, Overflow } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_CoutinueFight } from '#game/module/lobby/runs/M20_Pop_CoutinueFight';
import { Button, MessagePanel, PanelText, Popup, Row, TitleBar } from '#kit';

const BUTTON_SIZE = [240, 96] as const;

export default (
  <Popup name="M20_Pop_CoutinueFight" view={<M20_Pop_CoutinueFight UItype={GameSeting.TweenType.Not} />}>
    <MessagePanel size={[600, 420]} y={20}>
      <TitleBar text="继续战斗" size={[420, 92]} />
      <PanelText
        text="之前有未完成的战斗，是否继续？"
        fontSize={32}
        align={Align.CENTER}
        overflow={Overflow.RESIZE_HEIGHT}
        size={[500, 130]}
      />
      <Row gap={40} size={[520, 100]}>
        <Button text="返回" kind="blue" size={BUTTON_SIZE} click={{ handler: 'onClickGiveUp' }} />
        <Button text="继续" size={BUTTON_SIZE} click={{ handler: 'onClickCoutinueFight' }} />
      </Row>
    </MessagePanel>
  </Popup>
);
