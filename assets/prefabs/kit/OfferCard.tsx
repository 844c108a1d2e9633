import { Align } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { RaisedPanel } from './boards';
import { PANEL_TEXT_COLOR, PanelText } from './Caption';
import { Picture } from './Picture';
import { RichCaption } from './RichCaption';

interface OfferCardProps extends NodeFields {
  frameNodeName?: string;
  iconNodeName?: string;
}

/**
 * A skill or buff that is part of an offer. It has an icon, a name (in the node `name`) and a description (in the node
 * `desc`).
 */
export const OfferCard = ({
  frameNodeName = 'iconBox',
  iconNodeName = 'img',
  size = [500, 130],
  ...node
}: OfferCardProps) => (
  <RaisedPanel size={size} {...node}>
    <Picture
      name={frameNodeName}
      image="img/ModeBackpackHero/bg_icon_02"
      size={[96, 96]}
      x={66 - size[0] / 2}
      y={3}
    >
      <Picture name={iconNodeName} size={[80, 80]} />
    </Picture>
    <PanelText name="name" fontSize={28} align={Align.LEFT} x={56} y={34} size={[size[0] - 146, 36]} />
    <RichCaption name="desc" color={PANEL_TEXT_COLOR} fontSize={22} maxWidth={size[0] - 146} x={56} y={-18} />
  </RaisedPanel>
);
