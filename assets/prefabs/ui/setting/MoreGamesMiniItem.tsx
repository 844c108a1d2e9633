import { Button as Tap } from '#engine';
import { MoreGamesMiniItem } from '#game/module/moreGames/MoreGamesMiniItem';
import { Caption, PanelText, Picture, RaisedPanel, SlicedPicture } from '#kit';

const CELL_SIZE = [258, 250] as const;

export default (
  <RaisedPanel name="MoreGamesMiniItem" size={CELL_SIZE}>
    <MoreGamesMiniItem />
    <Tap clickEvents={[{ handler: 'openGame' }]} zoomScale={0.95} />
    {/* The picture of a level is as wide as the card. */}
    <Picture name="icon" y={22} />
    <SlicedPicture image="img/kit/toast" size={[128, 46]} x={-58} y={98}>
      <Caption name="level_id" fontSize={24} y={1} size={[112, 34]} />
    </SlicedPicture>
    <PanelText name="title" fontSize={28} y={-87} size={[230, 38]} />
    {/* The shade is transparent, so that the picture of the level remains visible. */}
    <node name="lock" active={false}>
      <SlicedPicture image="img/kit/shade" size={[232, 144]} y={11} opacity={120} />
      <Picture image="img/kit/lock" size={[58, 64]} x={84} y={-30} />
      <PanelText name="lockTips" fontSize={24} y={-87} size={[236, 38]} />
    </node>
  </RaisedPanel>
);
