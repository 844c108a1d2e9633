import { M20_Pop_GameFail } from '#game/module/ModeBackpackHero/view/M20_Pop_GameFail';
import { Button, PanelText, Row, RunEndPopup } from '#kit';

const BUTTON_SIZE = [270, 88] as const;

export default (
  <RunEndPopup
    name="M20_Pop_GameFail"
    view={<M20_Pop_GameFail />}
    title="挑战失败"
    bannerImagePath="img/common/img_sbbt"
    image="img/ModeBackpackHero/img_sb"
  >
    <PanelText name="labelArr0" fontSize={30} size={[560, 40]} />
    <Row name="nodeArr2" gap={24} size={[570, 88]}>
      <Button text="升级角色" kind="blue" size={BUTTON_SIZE} click={{ handler: 'onClickToRole' }} />
      <Button text="升级装备" kind="blue" size={BUTTON_SIZE} click={{ handler: 'onClickToEquip' }} />
    </Row>
  </RunEndPopup>
);
