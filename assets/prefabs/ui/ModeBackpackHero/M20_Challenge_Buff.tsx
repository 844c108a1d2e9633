/*
 * Lays out the popup in which the player prepares a challenge: one slot for a buff and one for a
 * debuff, each with a button to keep it, two ways to refresh them, and a start button. One refresh
 * button has a price and calls `onBuyReset`; the other requires a video and calls `onAdReset`.
 */
import { GameSeting } from '#game/GameSeting';
import { M20_Challenge_Buff } from '#game/module/lobby/runs/M20_Challenge_Buff';
import {
  Button,
  CloseButton,
  PANEL_TEXT_COLOR,
  Panel,
  PanelText,
  Picture,
  Popup,
  PriceTag,
  RaisedPanel,
  RichCaption,
  Row,
} from '#kit';

/**
 * Two slots and the gap give the row's width, 270 + 24 + 270 = 564. At y = 64 the slots reach down
 * to -146, which leaves 20 above the refresh buttons.
 */
const BUFF_SLOT_SIZE = [270, 420] as const;
/**
 * For the two refresh buttons: 260 + 30 + 260 = 550, the width of their row.
 */
const BUTTON_SIZE = [260, 96] as const;
/**
 * The order matters, since the index becomes both the node name, `slot0` or `slot1`, and the data
 * that `onClickLock` receives.
 */
const BUFF_SLOT_TITLES = ['增益', '减益'];

export default (
  <Popup name="M20_Challenge_Buff" view={<M20_Challenge_Buff UItype={GameSeting.TweenType.Not} />}>
    <Panel title="选择挑战" size={[660, 840]}>
      <PanelText name="labelArr0" fontSize={34} y={312} size={[560, 46]} />
      <Row name="nodeArr0" gap={24} size={[564, BUFF_SLOT_SIZE[1]]} y={64}>
        {BUFF_SLOT_TITLES.map((text, i) => (
          <RaisedPanel name={`slot${i}`} size={BUFF_SLOT_SIZE}>
            <PanelText text={text} fontSize={28} y={180} />
            <Picture name="bg" image="img/ModeBackpackHero/bg_icon_01" size={[120, 120]} y={94} />
            <Picture name="icon" size={[100, 100]} y={95} />
            <Picture name="lock" image="img/kit/lock" size={[44, 48]} x={64} y={50} active={false} />
            <PanelText name="name" fontSize={28} y={6} size={[240, 38]} />
            <RichCaption name="desc" color={PANEL_TEXT_COLOR} fontSize={24} maxWidth={236} y={-66} />
            <Button
              name="btn"
              kind="blue"
              text="保留"
              size={[170, 70]}
              y={-160}
              click={{ handler: 'onClickLock', data: String(i) }}
            />
          </RaisedPanel>
        ))}
      </Row>
      <Row name="nodeArr1" gap={30} size={[550, 96]} y={-214}>
        <Button text="刷新" kind="blue" size={BUTTON_SIZE} click={{ handler: 'onBuyReset' }}>
          <PriceTag icon="img/icon/c11" text="10" size={[110, 38]} y={-48} />
        </Button>
        <Button
          text="刷新"
          kind="green"
          size={BUTTON_SIZE}
          requiredAction="video"
          viewScene="BagAdChallengeBuff"
          click={{ handler: 'onAdReset' }}
        />
      </Row>
      <Button text="开始挑战" size={[320, 108]} y={-332} click={{ handler: 'onClickOpenGame' }}>
        <PriceTag icon="img/icon/c1" text="5" size={[100, 38]} y={-52} />
      </Button>
      <CloseButton x={310} y={402} />
    </Panel>
  </Popup>
);
