import { CommonAlert } from '#game/module/alert/CommonAlert';
import { Button, CloseButton, MessagePanel, MessageText, Popup, TitleBar } from '#kit';

/** A pop-up with a message and a single button. */
export default (
  <Popup name="CommonAlert" view={<CommonAlert />}>
    <MessagePanel>
      <TitleBar text="提 示">
        <CloseButton name="btnClose" x={282} y={-14} />
      </TitleBar>
      <MessageText name="desc" />
      <Button name="btnConfirm" text="确 认" click={{ handler: 'close' }} />
    </MessagePanel>
  </Popup>
);
