import { CommonAlert } from '#game/module/alert/CommonAlert';
import { Button, CloseButton, Message, MessagePanel, Popup, TitleBar } from '#kit';

/** A message with one way on. */
export default (
  <Popup name="CommonAlert" view={<CommonAlert />}>
    <MessagePanel>
      <TitleBar text="提 示">
        <CloseButton name="btnClose" x={282} y={-14} />
      </TitleBar>
      <Message name="desc" />
      <Button name="btnConfirm" text="确 认" click={{ handler: 'close' }} />
    </MessagePanel>
  </Popup>
);
