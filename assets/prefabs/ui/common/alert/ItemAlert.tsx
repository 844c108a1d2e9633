import { ItemAlert } from '#game/module/alert/ItemAlert';
import { Button, Caption, Checkbox, MessagePanel, MessageText, Popup, TitleBar } from '#kit';

/** A confirmation pop-up that the player can turn off for the rest of the day. */
export default (
  <Popup name="ItemAlert" view={<ItemAlert />}>
    <MessagePanel>
      <TitleBar text="提 示" />
      <MessageText name="richText" verticalMargin={16} />
      <Checkbox name="toggle" text="今日不再询问" isOnLightBackground />
      <node size={[500, 84]}>
        <Button name="btnCancel" kind="blue" text="取 消" x={-130} click={{ handler: 'onCancel' }} />
        <Button name="btnConfirm" text="确 认" x={130} click={{ handler: 'onConfirm' }} />
      </node>
    </MessagePanel>
    <Caption text="点击空白区域关闭" fontSize={24} y={-250} />
  </Popup>
);
