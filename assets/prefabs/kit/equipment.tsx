import { Align } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { RaisedPanel } from './boards';
import { Button, type ButtonProps } from './buttons';
import { Caption, PANEL_TEXT_COLOR, PanelText } from './Caption';
import { ColoredProgressBar } from './goods';
import { Column } from './lists';
import { Picture, SlicedPicture } from './Picture';
import { RichCaption } from './RichCaption';

export const EQUIPMENT_CARD_SIZE = [160, 204] as const;
/** Colour that tints the background of locked cards. */
export const LOCKED_CARD_TINT = '#b4abd6';

interface EquipmentCardProps extends NodeFields {
  /** The component that fills the card with content. It has to be an `M20Equipitem` or a subclass of it. */
  component: Children;
  /** Node that is displayed instead of the usual picture. */
  picture?: Children;
  /** Colour that darkens the background of the card. */
  backgroundTint?: NodeFields['color'];
  children?: Children;
}

/**
 * A card for a piece of equipment or a hero. Its colour shows the rarity, and the bar at the bottom shows the collected
 * fragments.
 */
export const EquipmentCard = ({
  component,
  picture = <Picture name="equipImg" size={[104, 104]} y={17} />,
  backgroundTint,
  children,
  ...node
}: EquipmentCardProps) => (
  <node size={EQUIPMENT_CARD_SIZE} {...node}>
    {component}
    <Picture
      name="equipBg"
      image="img/ModeBackpackHero/bg_option_01"
      size={EQUIPMENT_CARD_SIZE}
      color={backgroundTint}
    />
    {picture}
    <Caption name="equipName" fontSize={24} y={82} size={[148, 30]} />
    <Caption name="equipLv" color="#ffe27a" fontSize={24} y={-47} size={[148, 30]} />
    <node name="progress" size={[140, 30]} y={-77}>
      <ColoredProgressBar name="equipBar" fillColor="green" size={[120, 32]} x={10} />
      <Caption name="equipFrame" fontSize={22} x={18} y={1} size={[98, 30]} />
      <Picture name="puzzleNode" image="img/kit/fragment" size={[34, 34]} x={-54} />
      <node name="upgradeNode" x={-54} y={-5}>
        <Picture image="img/ModeBackpackHero/icon_shengji" size={[40, 40]}>
          <AutoAmTool AmType={AutoAmType.Float} toValue={[0, 10]} amTime={0.5} />
        </Picture>
      </node>
    </node>
    {children}
  </node>
);

interface CardMenuProps {
  /** Name of the card's node. The component on this node has to contain the click handlers. */
  clickHandlerNodeName: string;
  items: { name: string; text: string; handler: string; kind?: ButtonProps['kind'] }[];
}

/** A menu of actions, which covers a card after the player has tapped it. */
export const CardMenu = ({ clickHandlerNodeName, items }: CardMenuProps) => (
  <SlicedPicture name="dropNode" image="img/kit/shade" size={EQUIPMENT_CARD_SIZE} active={false}>
    <Column gap={10}>
      {items.map(({ handler, ...item }) => (
        <Button fontSize={26} size={[140, 72]} click={{ handler, target: clickHandlerNodeName }} {...item} />
      ))}
    </Column>
  </SlicedPicture>
);

/** One attribute in a list. It has the nodes `icon`, `name` and `value`, which contains rich text. */
export const AttributeRow = ({ size = [340, 56], ...node }: NodeFields) => (
  <RaisedPanel name="attribute" size={size} {...node}>
    <Picture name="icon" size={[40, 40]} x={34 - size[0] / 2} y={2} />
    <PanelText name="name" fontSize={24} align={Align.LEFT} x={-20} y={2} size={[size[0] - 170, 34]} />
    <RichCaption
      name="value"
      color={PANEL_TEXT_COLOR}
      fontSize={24}
      align={Align.RIGHT}
      anchor={[1, 0.5]}
      x={size[0] / 2 - 20}
      y={2}
    />
  </RaisedPanel>
);
