import { Align, ButtonTransition, Button as Tap } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_AdReward } from '#game/module/lobby/adReward/M20_Pop_AdReward';
import {
  Caption,
  CloseButton,
  ColoredProgressBar,
  Panel,
  Picture,
  Popup,
  ScrollArea,
  SlicedPicture,
} from '#kit';

const REWARD_ROW_SIZE = [600, 122] as const;

export default (
  <Popup
    name="M20_Pop_AdReward"
    view={<M20_Pop_AdReward scrollercontent="content" UItype={GameSeting.TweenType.Not} />}
  >
    <Panel title="广告奖励" size={[680, 1000]}>
      <Picture image="img/kit/videos" size={[84, 84]} x={-250} y={390} />
      <ColoredProgressBar name="progress" size={[440, 44]} x={40} y={388}>
        <Caption fontSize={28} />
      </ColoredProgressBar>
      <ScrollArea name="scroller" size={[610, 790]} y={-60} columnGap={10}>
        <node name="item" size={REWARD_ROW_SIZE}>
          <Tap transition={ButtonTransition.NONE} />
          <Picture name="info" image="img/ModeBackpackHero/adreward/bg_AdReward_03" size={REWARD_ROW_SIZE}>
            <node name="reward" size={REWARD_ROW_SIZE}>
              <Picture name="bg" size={[88, 88]} x={220} y={2} />
              <Picture name="icon" size={[70, 70]} x={220} y={6} />
              <Caption name="count" fontSize={24} x={220} y={-30} size={[90, 30]} />
              <Caption name="num" fontSize={28} align={Align.LEFT} x={-10} y={4} size={[330, 60]} />
            </node>
          </Picture>
          <Picture name="icon" image="img/kit/round" size={[72, 72]} x={-246} y={3}>
            <Caption name="lv" fontSize={30} size={[60, 40]} />
          </Picture>
        </node>
      </ScrollArea>
      <SlicedPicture name="tipsnode" image="img/kit/toast" size={[520, 56]} y={-500} active={false}>
        <Caption text="最后一档可重复领取" fontSize={26} size={[480, 40]} />
      </SlicedPicture>
      <CloseButton x={320} y={480} />
    </Panel>
  </Popup>
);
