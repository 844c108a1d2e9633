import { Align, Overflow } from '#engine';
import { M20_Pop_UnlockPos } from '#game/module/ModeBackpackHero/view/M20_Pop_UnlockPos';
import { Button, Caption, CloseButton, MessagePanel, PanelText, Picture, Popup, TitleBar } from '#kit';

export default (
  <Popup name="M20_Pop_UnlockPos" view={<M20_Pop_UnlockPos />}>
    <MessagePanel>
      <TitleBar text="暂存格" size={[400, 92]}>
        <CloseButton x={270} />
      </TitleBar>
      <Picture image="img/pack/store" size={[150, 150]}>
        <Picture image="img/kit/lock" size={[64, 70]} />
      </Picture>
      <PanelText
        text="解锁后可暂存一件物品，本局有效"
        fontSize={28}
        align={Align.CENTER}
        overflow={Overflow.RESIZE_HEIGHT}
        size={[500, 60]}
      />
      <Button name="buy" size={[240, 96]} click={{ handler: 'onClickBuy' }}>
        <Picture image="img/icon/c15" size={[54, 54]} x={-44} y={3} />
        <Caption text="100" fontSize={36} x={28} y={4} />
      </Button>
    </MessagePanel>
  </Popup>
);
