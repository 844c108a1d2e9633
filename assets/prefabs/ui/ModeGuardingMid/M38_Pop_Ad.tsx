import { M38_Pop_Ad } from '#game/module/ModeGuardingMid/view/M38_Pop_Ad';
import { Button, Panel, PanelText, Popup } from '#kit';

export default (
  <Popup name="M38_Pop_Ad" view={<M38_Pop_Ad />}>
    <Panel title="提示" size={[600, 440]}>
      <PanelText text="是否观看视频直接进入?" fontSize={32} y={50} size={[500, 160]} />
      <Button text="返回" kind="blue" x={-140} y={-130} click={{ handler: 'close' }} />
      <Button
        text="继续"
        requiredAction="video"
        viewScene="tidedefend"
        x={140}
        y={-130}
        click={{ handler: 'close' }}
      />
    </Panel>
  </Popup>
);
