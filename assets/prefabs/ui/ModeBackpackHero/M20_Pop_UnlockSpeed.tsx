import { Align, Overflow } from '#engine';
import { M20_Pop_UnlockSpeed } from '#game/module/ModeBackpackHero/view/M20_Pop_UnlockSpeed';
import { Button, MessagePanel, PanelText, Picture, Popup, TitleBar } from '#kit';

export default (
  <Popup name="M20_Pop_UnlockSpeed" view={<M20_Pop_UnlockSpeed />}>
    <MessagePanel size={[600, 480]} y={20}>
      <TitleBar text="战斗加速" size={[400, 92]} />
      <Picture image="img/kit/glow" size={[240, 200]}>
        <Picture image="img/lobby/mokw_img_erbei_01" size={[150, 100]} />
      </Picture>
      <PanelText
        text="观看视频，本场战斗可以加速！"
        fontSize={30}
        align={Align.CENTER}
        overflow={Overflow.RESIZE_HEIGHT}
        size={[500, 80]}
      />
      <Button
        text="解锁"
        kind="green"
        requiredAction="video"
        viewScene="BagAdUnlockSpeed"
        size={[280, 100]}
        click={{ handler: 'onClickUnlock' }}
      />
    </MessagePanel>
  </Popup>
);
