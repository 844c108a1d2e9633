import { Layout, LayoutType, ResizeMode } from '#engine';
import { Item_Reward2C1View } from '#game/module/item/Item_Reward2C1View';
import {
  Button,
  CARD_CHOICE_BACKDROP_OPACITY,
  Caption,
  CardChoiceBackground,
  PANEL_TEXT_COLOR,
  PanelText,
  Picture,
  Popup,
  RaisedPanel,
  RichCaption,
  TitleBar,
} from '#kit';

const BUTTON_SIZE = [290, 88] as const;

export default (
  <Popup
    name="Item_Reward2C1View"
    view={<Item_Reward2C1View />}
    backdropOpacity={CARD_CHOICE_BACKDROP_OPACITY}
  >
    <CardChoiceBackground y={-5} height={750} />
    <TitleBar text="选择宝箱奖励" size={[520, 100]} y={330} />
    <Caption text="选择1个宝物" fontSize={28} y={250} />
    <node name="root" size={[720, 380]} y={20}>
      <RaisedPanel name="cell" size={[228, 380]}>
        <Picture name="frame" image="img/ModeBackpackHero/bg_icon_01" size={[140, 140]} y={96} />
        <Picture name="icon" size={[112, 112]} y={96} />
        <PanelText name="name" fontSize={30} y={0} size={[210, 44]} />
        <Caption name="num" fontSize={32} y={-44} />
        <RichCaption name="desc" color={PANEL_TEXT_COLOR} fontSize={24} maxWidth={200} y={-116} />
      </RaisedPanel>
    </node>
    <node size={[720, 100]} y={-260}>
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={30} />
      <Button
        name="nodeArr0"
        kind="blue"
        text="刷新"
        requiredAction="video"
        questionBeforeAd="是否观看广告刷新属性"
        size={BUTTON_SIZE}
        click={{ handler: 'adResetAllBuff' }}
      />
      <Button
        name="nodeArr1"
        text="全都要"
        requiredAction="video"
        questionBeforeAd="是否观看广告获得所有属性"
        size={BUTTON_SIZE}
        click={{ handler: 'adGetAllSkill' }}
      />
    </node>
  </Popup>
);
