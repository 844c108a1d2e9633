import { RichText } from '#engine';
import { ItemAlert } from '#game/module/alert/ItemAlert';
import { BROWN, Button, Caption, CheckBox, Panel, Popup } from '#kit';

/** A question about an item, which can be muted for the day. */
export default (
  <Popup name="ItemAlert" view={<ItemAlert />}>
    <Panel size={[600, 460]} title="提 示">
      <node name="richText" color={BROWN} y={70}>
        <RichText fontSize={30} maxWidth={480} />
      </node>
      <CheckBox name="toggle" text="今日不再询问" x={-90} y={-50} />
      <Button name="btnCancel" kind="blue" text="取 消" x={-130} y={-145} click={{ handler: 'onCancel' }} />
      <Button name="btnConfirm" text="确 认" x={130} y={-145} click={{ handler: 'onConfirm' }} />
    </Panel>
    <Caption text="点击空白区域关闭" fontSize={24} y={-290} />
  </Popup>
);
