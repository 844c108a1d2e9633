import { Align } from '#engine';
import { BuffView } from '#game/module/fight/buff/view/BuffView';
import { BROWN, Caption, Card, CloseButton, Panel, Picture, Popup, Rich, Scroll } from '#kit';

export default (
  <Popup name="BuffView" view={<BuffView nodeArr={['content']} />}>
    <Panel title="强化效果" size={[620, 760]}>
      <Scroll name="scroll" size={[560, 620]} y={-26} column={10}>
        <Card size={[550, 104]}>
          <Picture name="icon" size={[80, 80]} x={-216} />
          <Caption name="layers" fontSize={26} x={-186} y={-30} />
          <Rich
            name="text"
            color={BROWN}
            fontSize={30}
            align={Align.LEFT}
            anchor={[0, 0.5]}
            maxWidth={400}
            x={-150}
          />
        </Card>
      </Scroll>
      <CloseButton x={290} y={370} />
    </Panel>
  </Popup>
);
