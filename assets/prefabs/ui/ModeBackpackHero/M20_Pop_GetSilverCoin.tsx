import { Align, Overflow } from '#engine';
import { M20_Pop_GetSilverCoin } from '#game/module/ModeBackpackHero/view/M20_Pop_GetSilverCoin';
import { Button, Caption, MessagePanel, PanelText, Picture, Popup, TitleBar } from '#kit';

export default (
  <Popup name="M20_Pop_GetSilverCoin" view={<M20_Pop_GetSilverCoin />}>
    <MessagePanel size={[600, 480]} y={20}>
      <TitleBar text="银币不足" size={[400, 92]} />
      <Picture image="img/kit/glow" size={[240, 220]}>
        <Picture image="img/icon/c15" size={[130, 130]} y={10} />
        <Caption name="labelArr0" text="30" fontSize={44} y={-72} />
      </Picture>
      <PanelText
        name="labelArr1"
        fontSize={30}
        align={Align.CENTER}
        overflow={Overflow.RESIZE_HEIGHT}
        size={[500, 80]}
      />
      <Button
        text="免费"
        kind="green"
        requiredAction="video"
        viewScene="BagAdGetSilverCoin"
        size={[280, 100]}
        click={{ handler: 'onClickVideoReward' }}
      />
    </MessagePanel>
  </Popup>
);
