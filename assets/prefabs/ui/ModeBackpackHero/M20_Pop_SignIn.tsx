import { Button as Tap } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { VideoButton } from '#game/component/UI/rewardButtons';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_SignIn } from '#game/module/lobby/signIn/M20_Pop_SignIn';
import { Caption, CloseButton, Column, Panel, Picture, Popup, RedDot, Row, SlicedPicture } from '#kit';

const CARD_SIZE = [300, 118] as const;

interface RewardCardProps {
  name: string;
  x: number;
  /** Side length of a goods cell. */
  rewardIconSize: number;
  rewardIconX: number;
  children: Children;
}

/** One of a day's two rewards. The whole card is a button, which pulses while the player can claim the reward. */
const RewardCard = ({ name, x, rewardIconSize, rewardIconX, children }: RewardCardProps) => (
  <SlicedPicture name={name} image="img/kit/card" size={CARD_SIZE} x={x}>
    <SlicedPicture
      name="claimable"
      image="img/kit/calling"
      size={[CARD_SIZE[0] + 44, CARD_SIZE[1] + 44]}
      active={false}
    >
      <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.03, 1]} amTime={0.8} />
    </SlicedPicture>
    {children}
    <Row name="List" gap={6} x={rewardIconX}>
      <Picture
        name="cell"
        image="img/ModeBackpackHero/bg_icon_01"
        size={[rewardIconSize, rewardIconSize]}
        y={2}
      >
        <Picture name="icon" size={[rewardIconSize * 0.8, rewardIconSize * 0.8]} y={3} />
        <Picture
          name="img_chip"
          image="img/kit/fragment"
          size={[rewardIconSize * 0.35, rewardIconSize * 0.35]}
          x={rewardIconSize * -0.33}
          y={rewardIconSize * 0.33}
        />
        <Caption
          name="count"
          fontSize={rewardIconSize * 0.28}
          y={rewardIconSize * -0.36}
          size={[rewardIconSize - 2, 28]}
        />
      </Picture>
    </Row>
    <Picture name="unenable" image="img/kit/passed" size={[96, 96]} x={rewardIconX} active={false} />
    <RedDot x={138} y={44} active={false} />
  </SlicedPicture>
);

export default (
  <Popup
    name="M20_Pop_SignIn"
    view={<M20_Pop_SignIn UItype={GameSeting.TweenType.Not} goldbg="img/kit/card_gold" />}
  >
    <Panel title="七日签到" size={[690, 1010]}>
      <Column name="root" gap={8} y={-10}>
        <node name="day" size={[630, CARD_SIZE[1]]}>
          <RewardCard name="itemSign" x={-157} rewardIconSize={90} rewardIconX={38}>
            <Tap clickEvents={[{ handler: 'Sign', data: '0' }]} />
            <node name="img_day_db" size={[70, 100]} x={-100}>
              <Caption name="txt_day" fontSize={26} size={[70, 60]} />
            </node>
          </RewardCard>
          <RewardCard name="itemAdSign" x={157} rewardIconSize={76} rewardIconX={24}>
            <VideoButton clickEvents={[{ handler: 'Sign', data: '1' }]} />
            <Picture name="videoicon" image="img/ui/icon_ads" size={[40, 40]} x={-122} />
          </RewardCard>
        </node>
      </Column>
      <CloseButton x={325} y={485} />
    </Panel>
  </Popup>
);
