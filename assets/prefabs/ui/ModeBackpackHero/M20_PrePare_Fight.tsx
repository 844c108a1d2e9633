import {
  Align,
  Layout,
  LayoutAxis,
  LayoutType,
  ResizeMode,
  Skeleton,
  Button as Tap,
  VerticalAlign,
  Widget,
} from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { CoverScreen } from '#game/component/UI/CoverScreen';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { ShrinkToFit } from '#game/component/UI/ShrinkToFit';
import { GameSeting } from '#game/GameSeting';
import { RBadge } from '#game/module/badge/RBadge';
import { RBadgePoint } from '#game/module/badge/RBadgePoint';
import { M20_PrePare_Fight } from '#game/module/lobby/M20_PrePare_Fight';
import {
  Button,
  Caption,
  ColoredProgressBar,
  IconButton,
  Picture,
  RedDot,
  RichCaption,
  Row,
  SCREEN_SIZE,
  SideButton,
  SlicedPicture,
  StartButton,
  TitleBar,
} from '#kit';

const createClickHandler = (data: string) => ({ handler: 'onBtn', data });
const SIDE_BUTTON_SIZE = [104, 150] as const;

/** Reward buttons at the left edge of the page. */
const LEFT_BUTTONS = [
  { name: 'btn_cbl_tt', text: '侧边栏', icon: 'img/kit/bag', key: 'PlatformTTSidebarRewardView' },
  { name: 'btn_desk_tt', text: '添加桌面', icon: 'img/kit/home', key: 'PlatformTTDeskRewardView' },
  {
    name: 'btn_ksset',
    text: '快手福利',
    icon: 'img/kit/gift',
    key: 'ui/platform/PlatformKSSidebarRewardView',
  },
  { name: 'brNewUserGift', text: '新手礼包', icon: 'img/kit/gift', key: 'ui/shop/Shop_NewUserGift' },
  { name: 'brnSubscribeView', text: '月卡', icon: 'img/kit/month_card', key: 'ui/shop/Shop_SubscribeView' },
  { name: 'btn_signIn', text: '签到', icon: 'img/kit/calendar', key: 'showsignin' },
  {
    name: 'btn_adReward',
    text: '广告奖励',
    icon: 'img/kit/treasure',
    key: 'ui/ModeBackpackHero/M20_Pop_AdReward',
  },
  { name: 'btn_shareGift', text: '分享有礼', icon: 'img/kit/gift', key: 'ui/platform/TT_ShareGiftView' },
  { name: 'btn_liveCode', text: '直播福袋', icon: 'img/kit/code', key: 'showExchangeCodeView' },
  { name: 'btn_share', text: '分享', icon: 'img/kit/share', key: 'Share' },
];
/** Keys of the red dots that an `RBadgePoint` component switches on and off, by button name. */
const BADGE_KEYS_BY_BUTTON: Record<string, RBadge.Key | undefined> = {
  btn_cbl_tt: RBadge.Key.Fight_NavReward,
  btn_desk_tt: RBadge.Key.Fight_DeskReward,
};
/** Names of the red dots that the page itself switches on and off, by button name. */
const BADGE_NODE_NAMES_BY_BUTTON: Record<string, string | undefined> = {
  btn_ksset: 'redpoint',
  brnSubscribeView: 'ggtipicon',
  btn_signIn: 'signinRedpoint',
  btn_adReward: 'rewardRedpoint',
};

export default (
  <node name="M20_PrePare_Fight" size={SCREEN_SIZE}>
    <M20_PrePare_Fight />
    <Picture name="ground" image="img/ModeChains/bg/bg_ptms" size={[750, 1700]}>
      <CoverScreen />
    </Picture>

    <node name="content" size={[750, 1074]}>
      <Widget top={110} bottom={150} horizontalCenter={0} />
      <ScreenMatch />
      <ShrinkToFit />

      {/* There is space for four buttons in a column. Platforms with more buttons get a second column. */}
      <node
        name="LeftBox"
        size={[SIDE_BUTTON_SIZE[0], 4 * SIDE_BUTTON_SIZE[1]]}
        anchor={[0, 1]}
        x={-370}
        y={530}
      >
        <Layout
          type={LayoutType.GRID}
          startAxis={LayoutAxis.VERTICAL}
          resizeMode={ResizeMode.FIT_CHILDREN}
          cellSize={SIDE_BUTTON_SIZE}
        />
        {LEFT_BUTTONS.map(({ name, text, icon, key }) => (
          <SideButton
            name={name}
            text={text}
            icon={icon}
            size={SIDE_BUTTON_SIZE}
            click={createClickHandler(key)}
          >
            {BADGE_KEYS_BY_BUTTON[name] !== undefined && (
              <RedDot name="badge" x={32} y={54} opacity={0}>
                <RBadgePoint myKey={BADGE_KEYS_BY_BUTTON[name]} />
              </RedDot>
            )}
            {BADGE_NODE_NAMES_BY_BUTTON[name] !== undefined && (
              <RedDot name={BADGE_NODE_NAMES_BY_BUTTON[name]} x={32} y={54} active={false} />
            )}
          </SideButton>
        ))}
        <SideButton
          text="挑战"
          icon="img/kit/tab_activity"
          size={SIDE_BUTTON_SIZE}
          click={{ handler: 'toChallenges' }}
        />
      </node>
      <node name="RightBox" size={[SIDE_BUTTON_SIZE[0], 100]} anchor={[0.5, 1]} x={318} y={530}>
        <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.FIT_CHILDREN} />
        <SideButton
          text="设置"
          icon="img/kit/gear"
          size={SIDE_BUTTON_SIZE}
          click={createClickHandler('openSetting')}
        />
        <SideButton
          text="玩法合集"
          icon="img/kit/games"
          size={SIDE_BUTTON_SIZE}
          click={{ handler: 'toHub', data: '33' }}
        />
        <SideButton
          name="btn_pack"
          text="背包战斗"
          icon="img/kit/bag"
          size={SIDE_BUTTON_SIZE}
          click={createClickHandler('mode_20')}
        >
          <SlicedPicture image="img/kit/pill" size={[66, 34]} x={10} y={6}>
            <Picture image="img/icon/c1" size={[26, 26]} x={-16} />
            <Caption name="packCost" text="x5" fontSize={22} x={11} size={[36, 30]} />
          </SlicedPicture>
          <Caption name="packBest" fontSize={22} color="#8cf05a" y={58} size={[SIDE_BUTTON_SIZE[0], 28]} />
        </SideButton>
        <SideButton
          name="btn_task"
          text="任务"
          icon="img/kit/passed"
          size={SIDE_BUTTON_SIZE}
          click={{ handler: 'toTasks' }}
        />
        <SideButton
          name="btn_videogame"
          text="视频玩法"
          icon="img/kit/videos"
          size={SIDE_BUTTON_SIZE}
          click={createClickHandler('ui/ModeBackpackHero/M20_Pop_AdSsGame')}
        />
        <SideButton
          name="btnRecommend"
          text="推荐码"
          icon="img/kit/code"
          size={SIDE_BUTTON_SIZE}
          click={{ handler: 'toRecommendCode' }}
        />
        <SideButton
          text="反馈投诉"
          icon="img/kit/feedback"
          size={SIDE_BUTTON_SIZE}
          click={createClickHandler('ui/ModeBackpackHero/M20_Pop_FeedBack')}
        />
      </node>

      <node name="card">
        <TitleBar titleNodeName="cardTitle" size={[410, 92]} y={478} />
        <IconButton
          name="pagelbtn"
          image="img/kit/arrow_left"
          x={-232}
          y={484}
          click={{ handler: 'pageChange', data: '-1' }}
        >
          <RedDot name="leftnode" x={-18} y={-24} active={false} />
        </IconButton>
        <IconButton
          name="pagerbtn"
          image="img/kit/arrow_right"
          x={232}
          y={484}
          click={{ handler: 'pageChange', data: '1' }}
        >
          <RedDot name="rightnode" x={18} y={-24} active={false} />
        </IconButton>

        <node name="nodeItem" size={[500, 357]} y={212}>
          <SlicedPicture image="img/kit/card" size={[526, 388]} y={-4} />
          {/* Dark area behind the chapter's picture, which is partly transparent while the chapter is locked. */}
          <SlicedPicture image="img/kit/well" size={[486, 343]} />
          <Picture name="passImg" image="img/lv/1" size={[500, 357]} />
          <Picture name="lock" image="img/kit/lock" y={30} active={false} />
          <Caption name="unlockinfo" fontSize={32} y={-50} size={[440, 44]} active={false} />
          <SlicedPicture image="img/kit/pill" size={[280, 54]} y={-176}>
            <Caption name="cardProgress" fontSize={28} size={[250, 42]} />
          </SlicedPicture>
        </node>
        <Button
          name="DiffSelect"
          kind="dark"
          size={[276, 62]}
          y={398}
          click={createClickHandler('ui/ModeChains/M33_Pop_DiffSelectGeneral')}
        >
          <RichCaption name="diffText" fontSize={24} x={-12} y={3} />
          <Picture image="img/kit/arrow_right" size={[30, 30]} angle={-90} x={113} y={3} />
        </Button>
      </node>

      <Caption text="关卡进度奖励" fontSize={26} y={-32} size={[300, 34]} />
      <ColoredProgressBar name="roundBar" fillColor="green" size={[500, 30]} y={-146} />
      <node name="boxnode" size={[500, 110]} y={-116}>
        {[-125, 0, 226].map((x) => (
          <node name="box" size={[96, 110]} x={x}>
            <Tap />
            <Picture name="light" image="img/kit/glow" size={[150, 150]} y={14} active={false} />
            <Picture name="icon" image="img/ModeBackpackHero/boxicon_01" size={[90, 90]} y={16} />
            <Caption name="wave" fontSize={24} y={-62} size={[120, 30]} />
            <RedDot x={34} y={46} active={false} />
          </node>
        ))}
      </node>

      {/* The start button is within reach of the player's thumb, even on tall phones. */}
      <node name="foot" size={[750, 330]} y={-350}>
        <StartButton
          name="btn_start"
          text="开始游戏"
          withoutPulse
          costNodeName="startCost"
          size={[450, 172]}
          x={118}
          y={-40}
          click={createClickHandler('mode_33')}
        >
          <node name="hand" x={176} y={-92} active={false}>
            <Skeleton skeletonData="bones/ui/hand" defaultAnimation="idle" />
          </node>
        </StartButton>

        <Picture image="img/kit/shadow" size={[180, 40]} x={-206} y={-142} />
        <node name="hero" size={[200, 260]} x={-206} y={-138}>
          <GameSkeleton type={GameSeting.TweenType.Not} />
        </node>

        <node name="sweeps" size={[240, 110]} x={223} y={118}>
          <Button name="btnSweeping" kind="green" size={[240, 72]} click={createClickHandler('sweeping')}>
            <Row gap={6} y={4}>
              <Caption text="扫荡" fontSize={28} />
              <Picture image="img/icon/c1" size={[38, 38]} />
              <Caption name="sweepCost" fontSize={28} />
            </Row>
            <Caption name="count" fontSize={22} y={-51} size={[230, 30]} />
          </Button>
          <Button
            name="btnSweepingAd"
            kind="green"
            text="扫荡"
            size={[240, 72]}
            requiredAction="video"
            click={createClickHandler('sweeping')}
          >
            <Caption name="count" fontSize={22} y={-51} size={[230, 30]} />
          </Button>
        </node>
      </node>

      {/*
       * A speech bubble above a chest. The node's origin is at the tip of the bubble's tail. The bubble extends to the
       * left, because the last chest is near the right edge of the screen.
       */}
      <node name="talk" active={false}>
        <SlicedPicture image="img/kit/bubble" size={[260, 120]} scale={[-1, 1]} x={-90} y={122} />
        <Row name="list" gap={14} x={-90} y={128}>
          <node name="slot" size={[90, 90]}>
            <Picture name="icon" size={[64, 64]} y={10} />
            <Caption
              name="val"
              fontSize={24}
              y={-32}
              size={[90, 28]}
              align={Align.CENTER}
              verticalAlign={VerticalAlign.CENTER}
            />
          </node>
        </Row>
      </node>
    </node>
  </node>
);
