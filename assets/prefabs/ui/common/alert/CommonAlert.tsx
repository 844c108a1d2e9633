import { RichText } from '#engine';
import { CommonAlert } from '#game/module/alert/CommonAlert';
import { BROWN, Button, CloseButton, Panel, Popup } from '#kit';

/** A message with one way on. */
export default (
  <Popup name="CommonAlert" view={<CommonAlert />}>
    <Panel size={[600, 440]} title="提 示">
      <node name="desc" color={BROWN} y={30}>
        <RichText fontSize={30} maxWidth={480} />
      </node>
      <Button name="btnConfirm" text="确 认" y={-135} click={{ handler: 'close' }} />
      <CloseButton name="btnClose" x={282} y={202} />
    </Panel>
  </Popup>
);
