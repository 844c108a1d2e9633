/*
 * Lays out the popup of the score challenge: a reward track with a box, a speech bubble that
 * starts hidden, the two chosen effects, and buttons to add attempts or to start. The engine's
 * `Button` is imported as `Tap` because the kit has a `Button` too; the box needs only the bare
 * component, without the kit's art.
 */
import { Button as Tap } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { M20_ChallengeView } from '#game/module/lobby/runs/M20_ChallengeView';
import { Button, Caption, CloseButton, Panel, PanelText, Picture, Popup, Row, SlicedPicture } from '#kit';

/**
 * Two buttons and the gap fill the lower row exactly: 260 + 30 + 260 = 550.
 */
const BUTTON_SIZE = [260, 104] as const;

/**
 * The names in `buff` have to match the nodes that the row of chosen effects creates from the
 * indexes 0 and 1, so a third effect needs a change in both places. That row's width would change
 * as well: for two it is 90 + 30 + 90 = 210. The bubble and its `list` share x = 50, so they have
 * to move together.
 */
export default (
  <Popup
    name="M20_ChallengeView"
    view={<M20_ChallengeView UItype={GameSeting.TweenType.Not} buff={['chosen0', 'chosen1']} />}
  >
    <Panel title="积分挑战" titleNodeName="labelArr3" size={[680, 820]}>
      <PanelText text="选择增益和减益，赢取积分，开启宝箱！" fontSize={28} y={300} size={[600, 44]} />
      <PanelText name="labelArr2" fontSize={32} y={248} size={[600, 44]} />
      <node name="track" y={100}>
        <SlicedPicture image="img/kit/bar_back" size={[436, 30]} />
        <node name="rewardList">
          <SlicedPicture name="bar" image="img/kit/bar_yellow" size={[540, 20]} anchor={[0, 0.5]} />
          <node name="box" size={[60, 90]}>
            <Tap />
            <Picture name="icon" image="img/ModeBackpackHero/boxicon" size={[60, 60]} y={8} />
            <Caption name="wave" fontSize={22} y={-34} size={[80, 28]} />
          </node>
        </node>
        {/* A speech bubble above a box. The node's origin is at the tip of the bubble's tail. */}
        <node name="talk" active={false}>
          <SlicedPicture image="img/kit/bubble" size={[180, 120]} x={50} y={106} />
          <Row name="list" x={50} y={112}>
            <node name="slot" size={[90, 90]}>
              <Picture name="icon" size={[64, 64]} y={10} />
              <Caption name="val" fontSize={24} y={-32} size={[110, 28]} />
            </node>
          </Row>
        </node>
      </node>
      <Row gap={30} size={[210, 90]} y={-64}>
        {[0, 1].map((i) => (
          <Picture name={`chosen${i}`} image="img/ModeBackpackHero/bg_icon_01" size={[90, 90]}>
            <Picture name="icon" size={[74, 74]} />
          </Picture>
        ))}
      </Row>
      <PanelText name="labelArr0" fontSize={26} y={-140} size={[600, 36]} />
      <PanelText name="labelArr1" fontSize={26} y={-180} size={[600, 36]} />
      <Row gap={30} size={[550, 104]} y={-280}>
        <Button
          name="videoBtn"
          kind="green"
          text="增加次数"
          size={BUTTON_SIZE}
          requiredAction="video"
          viewScene="BagAdChallenge"
          click={{ handler: 'onClickAddChallengeNum' }}
        />
        <Button text="开始挑战" size={BUTTON_SIZE} click={{ handler: 'onClickOpenGame' }} />
      </Row>
      <CloseButton x={320} y={392} />
    </Panel>
  </Popup>
);
