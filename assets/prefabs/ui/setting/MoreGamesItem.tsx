import { Align, Layout, LayoutType, ResizeMode } from '#engine';
import { MoreGamesItem } from '#game/module/moreGames/MoreGamesItem';
import { Button, Caption, PanelText, Picture, PriceTag, RaisedPanel, RichCaption } from '#kit';

const BUTTON_SIZE = [180, 84] as const;

export default (
  <RaisedPanel name="MoreGamesItem" size={[600, 170]}>
    <MoreGamesItem />
    <Picture name="icon" size={[120, 120]} x={-210} y={-4} />
    <Picture name="tagbg" size={[150, 42]} x={-210} y={52}>
      <Caption name="level_id" fontSize={24} y={2} size={[130, 32]} />
    </Picture>
    <node size={[220, 78]} x={-14} y={-10}>
      <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingY={4} />
      <PanelText name="title" fontSize={30} align={Align.LEFT} size={[220, 42]} />
      <PanelText name="lockTips" fontSize={22} align={Align.LEFT} size={[220, 60]} />
    </node>
    <node name="Layout" size={BUTTON_SIZE} x={200}>
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} />
      <Button name="openGame" text="进入" size={BUTTON_SIZE} click={{ handler: 'play' }}>
        <PriceTag name="price" icon="img/icon/c1" size={[100, 38]} y={-42} />
      </Button>
      <Button
        name="video"
        kind="green"
        requiredAction="video"
        viewScene="ModeUnlock"
        size={BUTTON_SIZE}
        active={false}
        click={{ handler: 'onVideo' }}
      >
        <RichCaption name="num" fontSize={30} x={26} y={4} />
      </Button>
      <Button
        name="notUnlock"
        kind="blue"
        text="待解锁"
        size={BUTTON_SIZE}
        active={false}
        click={{ handler: 'tellLock' }}
      />
    </node>
  </RaisedPanel>
);
