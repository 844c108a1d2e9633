import { Align, Button as Tap, TouchBlocker, Widget } from '#engine';
import { CoverScreen } from '#game/component/UI/CoverScreen';
import { M20_PrePare_Activity } from '#game/module/lobby/M20_PrePare_Activity';
import {
  Awning,
  Button,
  Caption,
  LobbyPageBody,
  LobbyPageScrollArea,
  LockOverlay,
  PanelText,
  Picture,
  PriceTag,
  Row,
  SCREEN_SIZE,
  SlicedPicture,
  TitleBar,
} from '#kit';

const CHALLENGE_ENTRY_SIZE = [680, 222] as const;
/**
 * Z index that places the `MENU_ENTRIES` at the end of the list. The challenges before them are sorted by the chapter
 * that unlocks them.
 */
const MENU_ENTRY_Z_INDEX = 99;
/** Entries that lead to other pages. `lock` is the name of the node that covers the entry while it is locked. */
const MENU_ENTRIES = [
  {
    name: 'packChallenge',
    text: '积分挑战',
    desc: '背包战斗：赢取积分，开启宝箱',
    icon: 'img/ModeBackpackHero/dailychallenge/boxicon_02',
    key: 'ui/ModeBackpackHero/M20_ChallengeView',
    lock: 'packLock',
  },
  {
    name: 'packCoins',
    text: '金币挑战',
    desc: '背包战斗：限时收集金币',
    icon: 'img/icon/c2',
    key: 'ui/ModeBackpackHero/M20_ChallengeCoinView',
  },
  {
    name: 'MoreGames',
    text: '玩法合集',
    desc: '趣味小游戏快来挑战吧！',
    icon: 'img/kit/games',
    key: 'ui/setting/MoreGamesView',
  },
  {
    name: 'miniGames',
    text: '更多玩法',
    desc: '合成葡萄、弹跳球、龙神战争……',
    icon: 'img/icon/more_games',
    key: 'ui/setting/MiniGameView',
  },
];

export default (
  <node name="M20_PrePare_Activity" size={SCREEN_SIZE}>
    <M20_PrePare_Activity list="content" />
    <Picture image="img/ModeChains/bg/bg_knms" size={[750, 1700]}>
      <CoverScreen />
    </Picture>
    <LobbyPageBody>
      <LobbyPageScrollArea name="scroll" size={[700, 930]} columnGap={14} top={146}>
        <node name="item" size={CHALLENGE_ENTRY_SIZE}>
          <Picture name="picture" size={[660, 220]} />
          <Row name="rewardList" gap={8} anchor={[0, 0.5]} x={-308} y={4}>
            <Picture name="slot" image="img/ModeBackpackHero/bg_icon_01" size={[64, 64]}>
              <Picture name="icon" size={[50, 50]} y={2} />
            </Picture>
          </Row>
          <Caption name="num" fontSize={22} align={Align.LEFT} x={-130} y={-52} size={[360, 30]} />
          <Caption name="time" fontSize={22} align={Align.LEFT} x={-130} y={-80} size={[360, 30]} />
          <Button name="btn" text="进入" size={[170, 84]} x={226} y={-38}>
            <PriceTag name="price" icon="img/icon/c1" size={[100, 38]} y={-42} />
          </Button>
          <LockOverlay name="mask" textNodeName="lockMsg" size={[660, 220]}>
            <TouchBlocker />
          </LockOverlay>
          <Caption
            name="name"
            fontSize={38}
            outlineWidth={5}
            align={Align.LEFT}
            x={-130}
            y={70}
            size={[360, 52]}
          />
        </node>
        {MENU_ENTRIES.map(({ name, text, desc, icon, key, lock }) => (
          <SlicedPicture name={name} image="img/kit/card" size={[660, 150]} zIndex={MENU_ENTRY_Z_INDEX}>
            <Tap clickEvents={[{ handler: 'onBtn', data: key }]} />
            <Picture image={icon} size={[110, 110]} x={-250} y={3} />
            <PanelText text={text} fontSize={36} align={Align.LEFT} x={20} y={28} size={[400, 50]} />
            <PanelText
              name="desc"
              text={desc}
              fontSize={24}
              align={Align.LEFT}
              x={20}
              y={-28}
              size={[400, 36]}
            />
            <Picture image="img/kit/arrow_right" size={[40, 44]} x={286} y={3} />
            {lock !== undefined && (
              <LockOverlay name={lock} textNodeName="lockMsg" size={[660, 150]}>
                <TouchBlocker />
              </LockOverlay>
            )}
          </SlicedPicture>
        ))}
      </LobbyPageScrollArea>
      <Awning image="img/lobby/tent" depth={138} />
      <node name="head" size={[750, 130]}>
        <Widget top={-14} />
        <TitleBar text="每日挑战" size={[420, 92]} y={14} />
        <Caption text="(难度随着通关递增)" fontSize={24} y={-46} />
      </node>
    </LobbyPageBody>
  </node>
);
