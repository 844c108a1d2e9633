import { Align, Button } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Caption } from './Caption';
import { type ClickHandlers, handlers } from './clicks';
import { Picture, SlicedPicture } from './Picture';

interface CurrencyCounterProps extends NodeFields {
  icon: string;
  text?: string;
  iconNodeName?: string;
  textNodeName?: string;
  /** Click handler of the "+" button, which leads to a place where the player can get more of the currency. */
  onPlusButtonClick?: ClickHandlers;
  /** Name of the text node below the counter. The text shows when the player will receive more of the currency. */
  timerNodeName?: string;
  /** Additional components and nodes. */
  children?: Children;
}

/** Displays how much the player has of a currency, with an icon, a number and a "+" button. */
export function CurrencyCounter({
  icon,
  text = '0',
  iconNodeName = 'head',
  textNodeName = 'setlab',
  onPlusButtonClick,
  timerNodeName,
  size = [200, 52],
  children,
  ...node
}: CurrencyCounterProps) {
  const [width, height] = size;
  const left = height * 0.94;
  const right = onPlusButtonClick ? height * 0.82 : 14;
  return (
    <SlicedPicture image="img/kit/pill" size={size} {...node}>
      {children}
      <Picture
        name={iconNodeName}
        image={icon}
        size={[height * 1.3, height * 1.3]}
        x={(height * 0.6 - width) / 2}
      />
      <Caption
        name={textNodeName}
        text={text}
        fontSize={height * 0.54}
        x={(left - right) / 2}
        size={[width - left - right, height]}
      />
      {onPlusButtonClick && (
        <Picture name="plus" image="img/kit/plus" x={(width - height) / 2 + 3}>
          <Button clickEvents={handlers(onPlusButtonClick)} />
        </Picture>
      )}
      {timerNodeName !== undefined && (
        <Caption
          name={timerNodeName}
          fontSize={22}
          align={Align.CENTER}
          y={-height / 2 - 14}
          size={[width, 28]}
        />
      )}
    </SlicedPicture>
  );
}
