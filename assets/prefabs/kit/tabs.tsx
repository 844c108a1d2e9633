import { Layout, LayoutType, ResizeMode, Toggle, ToggleContainer } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Caption } from './Caption';
import { type Click, handlers } from './clicks';
import { Picture, Sliced } from './Picture';

interface TabProps extends NodeFields {
  icon?: string;
  text?: string;
  checked?: boolean;
  /** Check handler. */
  check?: Click;
  /** Shows a padlock, named `lock`. */
  locked?: boolean;
  /** A red dot, and whatever else belongs to it. */
  children?: Children;
}

/** How far the chosen tab rises above the others. */
const RISE = 22;

/** One of several tabs; the chosen one is raised and bright. */
export function Tab({
  icon,
  text = '',
  checked = false,
  check,
  locked,
  size = [150, 120],
  children,
  ...node
}: TabProps) {
  const [width, height] = size;
  const label = text !== '';
  const at = label ? 16 : 0;
  const line = { text, size: [width - 24, 34], fontSize: 26 } as const;
  return (
    <node size={size} {...node}>
      <Toggle isChecked={checked} checkMark="checkmark" checkEvents={handlers(check)} />
      {icon !== undefined && <Picture image={icon} size={[height * 0.58, height * 0.58]} y={at} />}
      {label && <Caption {...line} color="#cfd3ff" y={icon ? 24 - height / 2 : 0} />}
      <Sliced
        name="checkmark"
        image="img/kit/tab_on"
        size={[width, height + RISE]}
        y={RISE / 2}
        active={checked}
      >
        {icon !== undefined && <Picture image={icon} size={[height * 0.76, height * 0.76]} y={at + 6} />}
        {label && <Caption {...line} fontSize={28} y={icon ? 26 - (height + RISE) / 2 : 0} />}
      </Sliced>
      {locked !== undefined && (
        <Picture
          name="lock"
          image="img/kit/lock"
          size={[34, 37]}
          x={width * 0.24}
          y={height * 0.1}
          active={locked}
        />
      )}
      {children}
    </node>
  );
}

/** The bar on which tabs stand side by side; one of them is always chosen. `parts` are further components of the bar. */
export const Tabs = ({
  check,
  size = [750, 130],
  parts,
  children,
  ...node
}: NodeFields & { check?: Click; parts?: Children; children?: Children }) => (
  <Sliced image="img/kit/stage" size={size} {...node}>
    {parts}
    <node name="tabs" size={size}>
      <ToggleContainer checkEvents={handlers(check)} />
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.CONTAINER} />
      {children}
    </node>
  </Sliced>
);
