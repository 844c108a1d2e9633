import { Layout, LayoutType, ResizeMode } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { GameSeting } from '#game/GameSeting';
import { M33_FightBuff2C1View } from '#game/module/ModeChains/view/M33_FightBuff2C1View';
import {
  BuffCard,
  Button,
  CARD_CHOICE_BACKDROP_OPACITY,
  Caption,
  CardBacklight,
  CardChoiceBackground,
  Popup,
  RichCaption,
  TitleBar,
} from '#kit';

const BUTTON_SIZE = [290, 88] as const;

export default (
  <Popup
    name="M33_FightBuff2C1View"
    view={<M33_FightBuff2C1View />}
    backdropOpacity={CARD_CHOICE_BACKDROP_OPACITY}
  >
    <node name="box">
      <CardChoiceBackground y={-30} height={800} />
      <TitleBar text="选择强化属性" titleNodeName="labelArr0" size={[520, 100]} y={330} />
      <CardBacklight y={248} />
      <node name="skillRoot" size={[720, 436]} y={20}>
        <BuffCard />
      </node>
      <node size={[720, 130]} y={-290}>
        <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={30} />
        <Button
          name="nodeArr0"
          text="全都要"
          requiredAction="video"
          viewScene="BagAdGetAllBuff"
          questionBeforeAd="是否观看广告获得所有属性"
          size={BUTTON_SIZE}
          click={{ handler: 'adGetAllSkill' }}
        >
          <RichCaption name="richTextArr0" fontSize={26} y={-62} />
        </Button>
        <Button
          name="nodeArr1"
          kind="red"
          text="放弃"
          size={BUTTON_SIZE}
          click={{ handler: 'onClickGiveUp' }}
        >
          <Caption text="下个出现更高品质宝箱 金币不保留" fontSize={22} y={-62} size={[310, 36]} />
        </Button>
      </node>
    </node>
    <node name="boxSkeleton">
      <GameSkeleton skeletonData="bones/ui/box" type={GameSeting.TweenType.Not} />
    </node>
  </Popup>
);
