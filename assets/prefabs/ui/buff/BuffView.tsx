import { Align } from '#engine';
import { BuffView } from '#game/module/fight/buff/view/BuffView';
import {
  Caption,
  CloseButton,
  PANEL_TEXT_COLOR,
  Panel,
  Picture,
  Popup,
  RaisedPanel,
  RichCaption,
  ScrollArea,
} from '#kit';

export default (
  <Popup name="BuffView" view={<BuffView nodeArr={['content']} />}>
    <Panel title="强化效果" size={[620, 760]}>
      <ScrollArea name="scroll" size={[560, 620]} y={-26} columnGap={10}>
        <RaisedPanel size={[550, 104]}>
          <Picture name="icon" size={[80, 80]} x={-216} />
          <Caption name="layers" fontSize={26} x={-186} y={-30} />
          <RichCaption
            name="text"
            color={PANEL_TEXT_COLOR}
            fontSize={30}
            align={Align.LEFT}
            anchor={[0, 0.5]}
            maxWidth={400}
            x={-150}
          />
        </RaisedPanel>
      </ScrollArea>
      <CloseButton x={290} y={370} />
    </Panel>
  </Popup>
);
