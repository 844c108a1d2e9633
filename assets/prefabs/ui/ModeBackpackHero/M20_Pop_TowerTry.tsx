import { Align } from '#engine';
import { M20_Pop_TowerTry } from '#game/module/ModeBackpackHero/view/M20_Pop_TowerTry';
import {
  Button,
  Caption,
  Column,
  MessagePanel,
  PANEL_TEXT_COLOR,
  PanelText,
  Picture,
  Popup,
  RichCaption,
  Row,
  TitleBar,
} from '#kit';

const BUTTON_SIZE = [240, 96] as const;

export default (
  <Popup name="M20_Pop_TowerTry" view={<M20_Pop_TowerTry />}>
    <MessagePanel size={[600, 560]} y={20}>
      <TitleBar titleNodeName="itemName" size={[420, 92]} />
      <Picture image="img/kit/glow" size={[220, 200]}>
        <Picture name="icon" size={[130, 130]} />
      </Picture>
      <Column name="equipSpec1Node" gap={8} size={[460, 48]}>
        <node name="line" size={[460, 48]}>
          <Picture name="icon" size={[36, 36]} x={-200} />
          <PanelText name="name" align={Align.LEFT} x={-70} size={[200, 40]} />
          <RichCaption name="value" color={PANEL_TEXT_COLOR} fontSize={26} x={130} />
        </node>
      </Column>
      <Row gap={30} size={[510, 100]}>
        <Button
          text="免费"
          kind="green"
          requiredAction="video"
          viewScene="BagAdTower"
          size={BUTTON_SIZE}
          click={{ handler: 'onBtn', data: 'VideoGet' }}
        />
        <Button size={BUTTON_SIZE} click={{ handler: 'onBtn', data: 'BuyGet' }}>
          <Picture image="img/icon/c15" size={[52, 52]} x={-50} y={3} />
          <Caption name="labelArr0" text="100" fontSize={34} x={24} y={4} size={[110, 46]} />
        </Button>
      </Row>
    </MessagePanel>
  </Popup>
);
