import { M34_Pop_Ad } from '#game/module/ModeTideDefend/view/M34_Pop_Ad';
import { Button, Panel, PanelText, Popup } from '#kit';

export default (
  <Popup name="M34_Pop_Ad" view={<M34_Pop_Ad />}>
    <Panel title="提示" size={[600, 440]}>
      <PanelText name="desc" fontSize={32} y={50} size={[500, 160]} />
      <Button text="返回" kind="blue" x={-140} y={-130} click={{ handler: 'close' }} />
      <Button
        text="继续"
        requiredAction="video"
        viewScene="tidedefend"
        x={140}
        y={-130}
        click={{ handler: 'onVideo' }}
      />
    </Panel>
  </Popup>
);
