import { Button as Tap } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { VideoButton } from '#game/component/UI/VideoButton';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_SignIn } from '#game/module/ModeBackpackHero/signIn/M20_Pop_SignIn';
import { Caption, CloseButton, Column, Panel, Picture, Popup, RedDot, Row, Sliced } from '#kit';

const ROW = [300, 112] as const;

/** One of a day's two rewards; the whole of it is the button. */
const Reward = ({ name, children }: { name: string; children: Children }) => (
  <Sliced name={name} image="img/kit/card" size={ROW} x={name === 'itemSign' ? -157 : 157}>
    {children}
    <Row name="List" gap={6} x={name === 'itemSign' ? 34 : 24}>
      <Picture name="cell" image="img/ModeBackpackHero/bg_icon_01" size={[74, 74]}>
        <Picture name="icon" size={[58, 58]} y={3} />
        <Picture name="img_chip" image="img/kit/fragment" size={[26, 26]} x={-24} y={24} />
        <Caption name="count" fontSize={20} y={-27} size={[72, 24]} />
      </Picture>
    </Row>
    <Picture name="unenable" image="img/kit/passed" size={[88, 88]} x={104} active={false} />
    <RedDot x={138} y={44} active={false} />
  </Sliced>
);

export default (
  <Popup
    name="M20_Pop_SignIn"
    view={<M20_Pop_SignIn UItype={GameSeting.TweenType.Not} goldbg="img/kit/card_gold" />}
  >
    <Panel title="七日签到" size={[690, 1010]}>
      <Column name="root" gap={8} y={-20}>
        <node name="day" size={[630, 112]}>
          <Reward name="itemSign">
            <Tap clickEvents={[{ handler: 'Sign', data: '0' }]} />
            <node name="img_day_db" size={[70, 100]} x={-100}>
              <Caption name="txt_day" fontSize={24} size={[66, 60]} />
            </node>
          </Reward>
          <Reward name="itemAdSign">
            <VideoButton clickEvents={[{ handler: 'Sign', data: '1' }]} />
            <Picture name="videoicon" image="img/ui/icon_ads" size={[40, 40]} x={-122} />
          </Reward>
        </node>
      </Column>
      <CloseButton x={325} y={485} />
    </Panel>
  </Popup>
);
