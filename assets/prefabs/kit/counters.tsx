import { Align, Button } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Caption } from './Caption';
import { type Click, handlers } from './clicks';
import { Picture, Sliced } from './Picture';

interface CounterProps extends NodeFields {
  icon: string;
  text?: string;
  /** Names of icon and amount, as the component in `children` looks them up. */
  iconName?: string;
  textName?: string;
  /** A "+" that leads to where more of it is had. */
  plus?: Click;
  /** Name of a small text below: when more of it comes. */
  timerName?: string;
  /** Further components and nodes. */
  children?: Children;
}

/** What the player owns of a currency: icon, amount and "+". */
export function Counter({
  icon,
  text = '0',
  iconName = 'head',
  textName = 'setlab',
  plus,
  timerName,
  size = [200, 52],
  children,
  ...node
}: CounterProps) {
  const [width, height] = size;
  const left = height * 0.94;
  const right = plus ? height * 0.82 : 14;
  return (
    <Sliced image="img/kit/pill" size={size} {...node}>
      {children}
      <Picture
        name={iconName}
        image={icon}
        size={[height * 1.3, height * 1.3]}
        x={(height * 0.6 - width) / 2}
      />
      <Caption
        name={textName}
        text={text}
        fontSize={height * 0.54}
        x={(left - right) / 2}
        size={[width - left - right, height]}
      />
      {plus && (
        <Picture name="plus" image="img/kit/plus" x={(width - height) / 2 + 3}>
          <Button clickEvents={handlers(plus)} />
        </Picture>
      )}
      {timerName !== undefined && (
        <Caption
          name={timerName}
          fontSize={22}
          align={Align.CENTER}
          y={-height / 2 - 14}
          size={[width, 28]}
        />
      )}
    </Sliced>
  );
}
