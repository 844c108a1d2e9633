/*
 * Lays out the popup of the coin challenge: the player's two records, two lines of text, and
 * buttons to start, to add attempts or to sweep. Each button names the handler it calls, and the
 * last two require a video first, each with its own `viewScene`.
 */
import { GameSeting } from '#game/GameSeting';
import { M20_ChallengeCoinView } from '#game/module/lobby/runs/M20_ChallengeCoinView';
import { Button, CloseButton, Panel, PanelText, Picture, Popup, PriceTag, RaisedPanel, Row } from '#kit';

/**
 * Two of these and the gap take 240 + 24 + 240 = 504, which fits the row's width of 520.
 */
const BUTTON_SIZE = [240, 100] as const;

/** A card that displays one of the player's records. */
const BestResultCard = ({ icon, text, name }: { icon: string; text: string; name: string }) => (
  <RaisedPanel size={[256, 200]}>
    <PanelText text={text} fontSize={26} y={68} size={[236, 36]} />
    <Picture image={icon} size={[80, 80]} y={4} />
    <PanelText name={name} text="0" fontSize={36} y={-64} size={[220, 46]} />
  </RaisedPanel>
);

/**
 * The numbers in `labelArr0` to `labelArr4` don't follow the order on screen: the title is 2 and
 * the record cards are 3 and 4. Keep each name with its text when moving nodes.
 */
export default (
  <Popup name="M20_ChallengeCoinView" view={<M20_ChallengeCoinView UItype={GameSeting.TweenType.Not} />}>
    <Panel title="金币挑战" titleNodeName="labelArr2" size={[640, 720]}>
      <PanelText text="300秒内击败尽可能多的敌人，赢取金币！" fontSize={28} y={256} size={[560, 44]} />
      <Row gap={24} size={[536, 200]} y={112}>
        <BestResultCard icon="img/kit/tab_fight" text="最多击败" name="labelArr3" />
        <BestResultCard icon="img/icon/c2" text="最多金币" name="labelArr4" />
      </Row>
      <PanelText name="labelArr0" fontSize={26} y={-30} size={[560, 36]} />
      <PanelText name="labelArr1" fontSize={26} y={-70} size={[560, 36]} />
      <Button text="开始挑战" size={[320, 116]} y={-162} click={{ handler: 'onClickOpenGame' }}>
        <PriceTag icon="img/icon/c1" text="5" size={[100, 38]} y={-56} />
      </Button>
      <Row gap={24} size={[520, 100]} y={-284}>
        <Button
          name="videoBtn"
          kind="green"
          text="增加次数"
          size={BUTTON_SIZE}
          requiredAction="video"
          viewScene="BagAdChallengeCoin"
          click={{ handler: 'onClickAddChallengeNum' }}
        />
        <Button
          name="nodeArr0"
          kind="green"
          text="扫荡"
          size={BUTTON_SIZE}
          requiredAction="video"
          viewScene="BagAdChallengeSweep"
          click={{ handler: 'onSweepByVideo' }}
        />
      </Row>
      <CloseButton x={300} y={342} />
    </Panel>
  </Popup>
);
