import { Layout, LayoutType, ResizeMode, Toggle, ToggleContainer } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Caption } from './Caption';
import { type ClickHandlers, handlers } from './clicks';
import { Picture, SlicedPicture } from './Picture';

interface TabProps extends NodeFields {
  icon?: string;
  text?: string;
  selected?: boolean;
  /** Called when the player selects the tab. */
  check?: ClickHandlers;
  /** Whether the tab displays a padlock. The padlock's node has the name `lock`. */
  locked?: boolean;
  /** Additional nodes on the tab, such as a red dot. */
  children?: Children;
}

/** Distance by which the selected tab is raised above the others. */
const SELECTED_TAB_OFFSET_Y = 22;

/** One tab of a `Tabs` bar. The selected tab is raised and bright. */
export function Tab({
  icon,
  text = '',
  selected = false,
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
      <Toggle isChecked={selected} checkMark="checkmark" checkEvents={handlers(check)} />
      {icon !== undefined && <Picture image={icon} size={[height * 0.58, height * 0.58]} y={at} />}
      {label && <Caption {...line} color="#cfd3ff" y={icon ? 24 - height / 2 : 0} />}
      <SlicedPicture
        name="checkmark"
        image="img/kit/tab_on"
        size={[width, height + SELECTED_TAB_OFFSET_Y]}
        y={SELECTED_TAB_OFFSET_Y / 2}
        active={selected}
      >
        {icon !== undefined && <Picture image={icon} size={[height * 0.76, height * 0.76]} y={at + 6} />}
        {label && (
          <Caption {...line} fontSize={28} y={icon ? 26 - (height + SELECTED_TAB_OFFSET_Y) / 2 : 0} />
        )}
      </SlicedPicture>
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

/** A bar with several tabs. Exactly one of them is selected. `parts` are additional components for the bar. */
export const Tabs = ({
  check,
  size = [750, 130],
  parts,
  children,
  ...node
}: NodeFields & { check?: ClickHandlers; parts?: Children; children?: Children }) => (
  <SlicedPicture image="img/kit/stage" size={size} {...node}>
    {parts}
    <node name="tabs" size={size}>
      <ToggleContainer checkEvents={handlers(check)} />
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} />
      {children}
    </node>
  </SlicedPicture>
);
