import { ToggleContainer } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Row } from './lists';
import { SlicedPicture } from './Picture';
import { Tab } from './tabs';

interface PageTabsProps extends NodeFields {
  tabTitles: readonly string[];
  /**
   * Name of the view's method that is called when a tab is selected. It receives the number of the page, counted from
   * `first`.
   */
  handler: string;
  first?: number;
  selectedIndex?: number;
  /** Returns additional nodes for a tab, such as a red dot. If this is set, the tabs are named `tabs0`, `tabs1` … */
  renderBadge?: (page: number) => Children;
}

/** Tabs that switch between the pages of a pop-up. */
export const PageTabs = ({
  tabTitles,
  handler,
  first = 0,
  selectedIndex = 0,
  renderBadge,
  size = [600, 76],
  ...node
}: PageTabsProps) => (
  <SlicedPicture image="img/kit/well" size={size} {...node}>
    <Row gap={0} y={-5}>
      <ToggleContainer />
      {tabTitles.map((text, i) => (
        <Tab
          name={`tabs${i}`}
          text={text}
          size={[(size[0] - 16) / tabTitles.length, size[1] - 16]}
          selected={i === selectedIndex}
          check={{ handler, data: String(first + i) }}
        >
          {renderBadge?.(i)}
        </Tab>
      ))}
    </Row>
  </SlicedPicture>
);
