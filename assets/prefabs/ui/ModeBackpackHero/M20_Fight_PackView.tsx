import { Label, LabelOutline, Layout, LayoutType, ResizeMode, TouchBlocker, Widget } from '#engine';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { GoodsUIItem } from '#game/module/item/GoodsUIItem';
import { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';
import {
  Backdrop,
  BarFill,
  Button,
  Caption,
  CurrencyCounter,
  IconButton,
  PageBackground,
  Picture,
  SCREEN_SIZE,
  SlicedPicture,
} from '#kit';

const createClickHandler = (data: string) => ({ handler: 'onBtn', data });
const BONUS_LABEL_SIZE = [196, 46] as const;
const BUTTON_SIZE = 96;

/**
 * Displays what the items in the backpack give the hero every second, such as armour. While the player drags an item,
 * the text below shows how the item would change this value.
 */
const BonusPerSecondLabel = ({ name, icon }: { name: string; icon: string }) => (
  <SlicedPicture name={name} image="img/kit/pill" size={BONUS_LABEL_SIZE}>
    <Picture image={icon} size={[40, 40]} x={-74} />
    <Caption name="num" text="0/s" fontSize={26} x={14} size={[120, 36]} />
    <node name="add" x={14} y={-38}>
      <Label string="+0/s" fontSize={28} bold />
      <LabelOutline width={3} />
      <Picture name="icon" size={[28, 28]} x={-58} />
    </node>
  </SlicedPicture>
);

export default (
  <node name="M20_Fight_PackView" size={SCREEN_SIZE}>
    <M20_Fight_PackView
      blockPrefab="ui/ModeBackpackHero/M20_PackBlockItem"
      linePrefab="ui/ModeBackpackHero/M20_GemLine"
      AllButton={['videoResetBtn', 'btn_StartGame', 'ResetBtn']}
      stats="Layout"
    />
    <Backdrop opacity={215} />
    <node name="bg" size={SCREEN_SIZE}>
      <Widget left={0} right={0} top={0} bottom={0} />
      <TouchBlocker />
      <PageBackground color="#8b7ce0" />
      <node name="Top" size={[750, 124]}>
        <Widget left={0} right={0} top={0} />
        <ScreenMatch />
        <SlicedPicture image="img/kit/price" size={[200, 50]} x={-250} y={20}>
          <Caption name="roundLabel" text="第1波" fontSize={26} size={[180, 40]} />
        </SlicedPicture>
        <Picture name="life" image="img/kit/life_back" size={[240, 40]} y={20}>
          <BarFill name="hpSpript" image="img/kit/life_fill" size={[230, 30]} color="#5fd84a" />
          <Caption name="hpLabel" fontSize={26} useDigitImages />
        </Picture>
        <CurrencyCounter name="silver" icon="img/icon/c15" size={[190, 50]} x={255} y={20}>
          <GoodsUIItem Ename="15" KnapsackName="MBackpackHero" />
        </CurrencyCounter>
        <node name="Layout" size={[620, 46]} y={-38}>
          <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={14} />
          <BonusPerSecondLabel name="Atk" icon="img/icon/a2002" />
          <BonusPerSecondLabel name="Hp" icon="img/icon/a2005" />
          <BonusPerSecondLabel name="Def" icon="img/icon/a2006" />
        </node>
      </node>

      <node name="table">
        <Picture image="img/pack/light" size={[1200, 1200]} opacity={190} />
        <node name="botEffectNode" />
        <SlicedPicture name="boxBg" image="img/pack/frame" size={[376, 382]}>
          <Picture image="img/pack/handle">
            <Widget top={-46} horizontalCenter={0} />
          </Picture>
          <Picture image="img/pack/pocket">
            <Widget left={-56} verticalCenter={0} />
          </Picture>
          <Picture image="img/pack/pocket" scale={[-1, 1]}>
            <Widget right={-56} verticalCenter={0} />
          </Picture>
          <node name="knapsack_04">
            <Widget top={-10} />
            <node name="knapsack_02" />
          </node>
        </SlicedPicture>
        <node name="BlockBox_1" opacity={0} />
        <node name="BlockBox_2" size={[550, 990]} />
        <node name="EquipmentBox" />
      </node>

      <SlicedPicture name="tray" image="img/kit/card" size={[734, 186]} color="#d6ccff">
        <Widget bottom={109} />
      </SlicedPicture>
      <node name="shelf" size={[750, 120]}>
        <Widget left={0} right={0} bottom={285} />
        <IconButton
          name="StoreNode"
          image="img/pack/store"
          size={[112, 112]}
          x={-300}
          click={createClickHandler('UnlockStore')}
        >
          <Picture name="lock" image="img/kit/lock" size={[48, 52]} />
          <SlicedPicture name="tips" image="img/kit/toast" size={[330, 84]} x={150} y={98} active={false}>
            <Caption text="解锁暂存暴打小僵尸!" fontSize={24} size={[300, 66]} />
          </SlicedPicture>
        </IconButton>
        <Button
          name="GridNode"
          kind="green"
          requiredAction="video"
          viewScene="BagAdGrid"
          size={[170, 76]}
          x={200}
          click={createClickHandler('getADGrid')}
        >
          <Picture image="img/icon/r20000" size={[52, 52]} x={2} y={3} />
          <Caption name="num" text="x3" fontSize={26} x={52} y={3} />
        </Button>
        <IconButton
          name="btn_help"
          image="img/kit/round"
          size={[72, 72]}
          x={326}
          click={{ handler: 'openView', data: 'ui/ModeBackpackHero/M20_Equip_MergeInfo' }}
        >
          <Caption text="?" fontSize={42} y={2} />
        </IconButton>
        <IconButton
          name="adgame"
          image="img/kit/tab_fight"
          size={[72, 72]}
          x={70}
          click={createClickHandler('showadgame')}
        />
      </node>

      <node name="btnLayout" size={[740, BUTTON_SIZE]}>
        <Widget bottom={10} />
        <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={12} />
        <IconButton
          name="btn_SettingView"
          image="img/kit/pause"
          size={[76, 76]}
          click={createClickHandler('SettingView')}
        />
        <Button
          name="videoResetBtn"
          kind="blue"
          requiredAction="video"
          viewScene="BagAdRefreshEquip"
          size={[232, BUTTON_SIZE]}
          click={createClickHandler('VideoReset')}
        >
          <Caption name="title" text="刷新" fontSize={30} x={22} y={20} size={[160, 40]} />
          <Caption name="Label" fontSize={22} x={22} y={-18} size={[168, 30]} />
          <SlicedPicture name="tips" image="img/kit/toast" size={[330, 56]} y={84} scale={0}>
            <Caption text="视频刷新必出格子" fontSize={24} size={[300, 40]} />
          </SlicedPicture>
        </Button>
        <Button name="ResetBtn" kind="green" size={[176, BUTTON_SIZE]} click={createClickHandler('Reset')}>
          <Caption text="刷新" fontSize={30} y={20} size={[140, 40]} />
          <Picture image="img/icon/c15" size={[34, 34]} x={-38} y={-18} />
          <Caption name="num" text="免费" fontSize={26} x={16} y={-18} size={[80, 34]} />
        </Button>
        <Button
          name="btn_StartGame"
          text="开始战斗"
          size={[196, BUTTON_SIZE]}
          click={createClickHandler('StartGame')}
        />
        <Button
          name="BlockEnd"
          kind="green"
          text="完成拼接"
          size={[300, BUTTON_SIZE]}
          click={createClickHandler('SetBlockEnd')}
        />
      </node>

      <node name="hands">
        <node name="SpareBox" />
        <node name="MoveBox" />
        <node name="topEffectNode">
          <node name="marker" active={false}>
            <Picture image="img/ModeBackpackHero/icon_shengji" size={[52, 52]} />
          </node>
        </node>
        <node name="forecast" active={false}>
          <Picture image="img/kit/glow" size={[110, 110]} />
          <Picture name="sign" size={[64, 64]}>
            <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.15, 1]} amTime={0.4} />
          </Picture>
        </node>
      </node>
    </node>
  </node>
);
