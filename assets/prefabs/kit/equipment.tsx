import { Align } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { Card } from './boards';
import { Button, type ButtonProps } from './buttons';
import { BROWN, Caption, Note } from './Caption';
import { Bar } from './goods';
import { Column } from './lists';
import { Picture, Sliced } from './Picture';
import { Rich } from './Rich';

export const CARD = [160, 204] as const;
/** Over the colour of a card that is still locked. */
export const LOCKED = '#b4abd6';

interface CardProps extends NodeFields {
  /** The component that fills it, a `M20Equipitem`. */
  part: Children;
  /** What stands in the place of the picture. */
  picture?: Children;
  /** Darkens its ground. */
  shade?: NodeFields['color'];
  children?: Children;
}

/** A piece of equipment or a hero: rarity by its colour, and below how far his fragments reach. */
export const EquipCard = ({
  part,
  picture = <Picture name="equipImg" size={[104, 104]} y={17} />,
  shade,
  children,
  ...node
}: CardProps) => (
  <node size={CARD} {...node}>
    {part}
    <Picture name="equipBg" image="img/ModeBackpackHero/bg_option_01" size={CARD} color={shade} />
    {picture}
    <Caption name="equipName" fontSize={24} y={82} size={[148, 30]} />
    <Caption name="equipLv" color="#ffe27a" fontSize={24} y={-47} size={[148, 30]} />
    <node name="progress" size={[140, 30]} y={-77}>
      <Bar name="equipBar" hue="green" size={[120, 32]} x={10} />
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
  /** Name of the card, whose component has the handlers. */
  card: string;
  items: { name: string; text: string; handler: string; kind?: ButtonProps['kind'] }[];
}

/** Lies over a card after a tap: what can be done with it. */
export const CardMenu = ({ card, items }: CardMenuProps) => (
  <Sliced name="dropNode" image="img/kit/shade" size={CARD} active={false}>
    <Column gap={10}>
      {items.map(({ handler, ...item }) => (
        <Button fontSize={26} size={[140, 72]} click={{ handler, target: card }} {...item} />
      ))}
    </Column>
  </Sliced>
);

/** One attribute of a list: `icon`, `name` and a rich `value`. */
export const AttributeRow = ({ size = [340, 56], ...node }: NodeFields) => (
  <Card name="attribute" size={size} {...node}>
    <Picture name="icon" size={[40, 40]} x={34 - size[0] / 2} y={2} />
    <Note name="name" fontSize={24} align={Align.LEFT} x={-20} y={2} size={[size[0] - 170, 34]} />
    <Rich
      name="value"
      color={BROWN}
      fontSize={24}
      align={Align.RIGHT}
      anchor={[1, 0.5]}
      x={size[0] / 2 - 20}
      y={2}
    />
  </Card>
);
