import { ToggleContainer } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Row } from './lists';
import { Sliced } from './Picture';
import { Tab } from './tabs';

interface PageTabsProps extends NodeFields {
  texts: readonly string[];
  /** Check handler: its data is the page, counted from `first`. */
  handler: string;
  first?: number;
  checked?: number;
  /** Names the tabs `tabs0`, `tabs1` …, with something on each. */
  mark?: (page: number) => Children;
}

/** Chooses between the pages of a pop-up, on paper. */
export const PageTabs = ({
  texts,
  handler,
  first = 0,
  checked = 0,
  mark,
  size = [600, 76],
  ...node
}: PageTabsProps) => (
  <Sliced image="img/kit/well" size={size} {...node}>
    <Row gap={0} y={-5}>
      <ToggleContainer />
      {texts.map((text, i) => (
        <Tab
          name={`tabs${i}`}
          text={text}
          size={[(size[0] - 16) / texts.length, size[1] - 16]}
          checked={i === checked}
          check={{ handler, data: String(first + i) }}
        >
          {mark?.(i)}
        </Tab>
      ))}
    </Row>
  </Sliced>
);
