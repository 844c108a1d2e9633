import { Button, Widget } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { RBadge } from '#game/module/badge/RBadge';
import { RBadgePoint } from '#game/module/badge/RBadgePoint';
import { MainView } from '#game/module/bottombar/MainView';
import { Caption, Picture, RedDot, SCREEN_SIZE, SlicedPicture } from '#kit';

const { Key } = RBadge;
const LOBBY_TABS = [
  { icon: 'img/kit/tab_shop', badge: Key.Shop },
  { icon: 'img/kit/tab_role', badge: Key.Role },
  { icon: 'img/kit/tab_fight', badge: Key.Fight },
  { icon: 'img/kit/tab_equip', badge: Key.Equip },
  { icon: 'img/kit/tab_activity', badge: Key.Activity },
];
const TAB_WIDTH = 129;

export default (
  <node name="MainView" size={SCREEN_SIZE}>
    <MainView UItype={GameSeting.TweenType.Not} />
    <node name="pageView" size={SCREEN_SIZE}>
      <Widget top={0} bottom={0} />
    </node>
    <SlicedPicture name="menuListNode" image="img/kit/stage" size={[750, 130]}>
      <Widget bottom={0} />
      <SlicedPicture name="selectbg" image="img/kit/tab_on" size={[140, 140]} y={6} />
      <node name="iconNode">
        {LOBBY_TABS.map(({ icon }, i) => (
          <Picture image={icon} size={[80, 80]} x={TAB_WIDTH * (i - 2)} y={16}>
            <Button clickEvents={[{ handler: 'onBtn', data: String(i) }]} />
          </Picture>
        ))}
      </node>
      {LOBBY_TABS.map(({ badge }, i) => (
        <RedDot name={`badge${i + 1}`} x={TAB_WIDTH * (i - 2) + 40} y={50} opacity={0}>
          <RBadgePoint myKey={badge} />
        </RedDot>
      ))}
      <Caption name="tabName" fontSize={26} y={-42} size={[130, 36]} />
    </SlicedPicture>
  </node>
);
