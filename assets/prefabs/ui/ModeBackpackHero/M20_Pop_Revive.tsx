import { Align, Overflow } from '#engine';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { M20_Pop_Revive } from '#game/module/ModeBackpackHero/view/M20_Pop_Revive';
import { Button, MessagePanel, PanelText, Picture, Popup, Row, TitleBar } from '#kit';

export default (
  <Popup name="M20_Pop_Revive" view={<M20_Pop_Revive />}>
    <MessagePanel size={[640, 640]} y={20}>
      <TitleBar text="是否复活" size={[440, 92]} />
      <Picture image="img/ModeBackpackHero/img_sb" size={[400, 300]}>
        <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.03, 1]} amTime={1} />
      </Picture>
      <PanelText
        name="labelArr0"
        fontSize={30}
        align={Align.CENTER}
        overflow={Overflow.RESIZE_HEIGHT}
        size={[520, 80]}
      />
      <Row gap={40} size={[560, 110]}>
        <Button text="放弃" kind="blue" size={[200, 84]} click={{ handler: 'onClickGiveUp' }} />
        <Button
          text="复活"
          requiredAction="video"
          viewScene="BagAdRevive"
          fontSize={42}
          size={[330, 116]}
          click={{ handler: 'onClickRelive' }}
        />
      </Row>
    </MessagePanel>
  </Popup>
);
