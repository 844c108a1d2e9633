/*
 * Lays out the popup in which the player picks a direction for advancing equipment: a title above
 * a row with a card, whose button calls `onClickSelect`.
 */
import { M20_Fight_Equip5View } from '#game/module/ModeBackpackHero/view/M20_Fight_Equip5View';
import { Button, Caption, PANEL_TEXT_COLOR, Picture, Popup, RichCaption, Row, TitleBar } from '#kit';

/**
 * Texts stay within this width: the description wraps at 184, the unlock text at 220.
 */
const CARD_SIZE = [226, 450] as const;

/**
 * Two nested nodes are named `layout`: the outer one holds button and unlock text, the inner one
 * the button's icon and caption. The unlock text is at -182 - 62 = -244, just below the card's
 * edge at -225.
 */
export default (
  <Popup name="M20_Fight_Equip5View" view={<M20_Fight_Equip5View />}>
    <TitleBar text="选择进阶方向" size={[480, 100]} y={360} />
    <Row name="cards" gap={10}>
      <Picture name="card" image="img/ModeBackpackHero/ui/bg_buff_08" size={CARD_SIZE}>
        <Picture name="icon" size={[124, 124]} y={114} />
        <Caption name="name" fontSize={28} y={4} size={[190, 50]} />
        <RichCaption name="desc" color={PANEL_TEXT_COLOR} fontSize={20} maxWidth={184} y={-80} />
        <node name="layout" size={[200, 70]} y={-182}>
          <Button name="btn" kind="green" size={[180, 66]} click={{ handler: 'onClickSelect' }}>
            <node name="layout">
              <Picture name="videoicon" image="img/ui/icon_ads" size={[42, 42]} x={-62} y={3} />
              <Caption text="选择" fontSize={28} x={17} y={3} size={[100, 40]} />
            </node>
          </Button>
          <RichCaption name="unlocktips" fontSize={20} y={-62} maxWidth={220} />
        </node>
      </Picture>
    </Row>
  </Popup>
);
