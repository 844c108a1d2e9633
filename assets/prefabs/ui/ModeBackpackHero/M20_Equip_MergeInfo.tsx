/*
 * Lays out the popup that lists advanced equipment and gems under two tabs. Both lists take the
 * same place, and the tabs report '0' or '1' to `onClickToggle`.
 */
import { Align } from '#engine';
import { M20_Equip_MergeInfo } from '#game/module/ModeBackpackHero/view/M20_Equip_MergeInfo';
import {
  CloseButton,
  PANEL_TEXT_COLOR,
  Panel,
  PanelText,
  Picture,
  Popup,
  RaisedPanel,
  RichCaption,
  ScrollArea,
  Tab,
  Tabs,
} from '#kit';

/**
 * Positions in the card derive from this width or are tuned to it. The reward's center is at 64 -
 * 310 = -246, so its picture ends at -196 and the description starts at -186. The title spans 65
 * to 241, between the name and the tag.
 */
const CARD_SIZE = [620, 128] as const;
/**
 * Leaves 10 more than a card's width. At y = -97 the list spans 283 to -477, below the text line
 * at the top.
 */
const LIST_SIZE = [630, 760] as const;

/** A list entry with the name and description of a gem or an advanced piece of equipment. */
const MergeInfoCard = () => (
  <RaisedPanel name="card" size={CARD_SIZE}>
    <node name="reward" x={64 - CARD_SIZE[0] / 2} y={3}>
      <Picture name="bg" image="img/ModeBackpackHero/bg_icon_04" size={[100, 100]} />
      <Picture name="icon" size={[82, 82]} y={2} />
    </node>
    <Picture
      name="tag"
      image="img/ModeBackpackHero/role/s"
      size={[54, 36]}
      x={CARD_SIZE[0] / 2 - 40}
      y={38}
    />
    <PanelText name="name" fontSize={28} align={Align.LEFT} x={-60} y={36} size={[250, 38]} />
    <PanelText name="title" fontSize={22} align={Align.RIGHT} opacity={180} x={153} y={36} size={[176, 30]} />
    <RichCaption
      name="desc"
      color={PANEL_TEXT_COLOR}
      fontSize={24}
      align={Align.LEFT}
      maxWidth={470}
      anchor={[0, 0.5]}
      x={-186}
      y={-18}
    />
  </RaisedPanel>
);

/**
 * The name has to be one of those in the view's `lists`.
 */
const List = ({ name }: { name: string }) => (
  <ScrollArea name={name} size={LIST_SIZE} columnGap={10} y={-97}>
    <MergeInfoCard />
  </ScrollArea>
);

/**
 * The tabs' data follow the order of `lists`: '0' goes with `variants`, '1' with `gems`.
 */
export default (
  <Popup name="M20_Equip_MergeInfo" view={<M20_Equip_MergeInfo lists={['variants', 'gems']} />}>
    <Panel title="图鉴" size={[690, 1020]}>
      <Tabs size={[500, 84]} y={395}>
        <Tab text="进阶装备" size={[250, 76]} selected check={{ handler: 'onClickToggle', data: '0' }} />
        <Tab text="宝石" size={[250, 76]} check={{ handler: 'onClickToggle', data: '1' }} />
      </Tabs>
      <PanelText name="labelArr0" fontSize={24} y={317} size={[620, 34]} />
      <List name="variants" />
      <List name="gems" />
      <CloseButton x={325} y={491} />
    </Panel>
  </Popup>
);
