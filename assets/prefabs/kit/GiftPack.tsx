import { ToggleContainer } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { Panel, Popup } from './boards';
import { Button, CloseButton } from './buttons';
import { Note } from './Caption';
import { GoodsRow } from './GoodsRow';
import { RedDot } from './goods';
import { Row } from './lists';
import { Tab } from './tabs';

interface GiftPackProps {
  /** Names the gifts: the view has a class for several prefabs. */
  name: string;
  view: Children;
  title: string;
  /** What each page asks of the player, and what it brings. */
  pages: readonly { tab?: string; info: string; goods: readonly number[] }[];
  /** The button shares the game first. */
  share?: boolean;
}

/** A pop-up with the gifts of a host, for the `GiftPackView`s. */
export const GiftPack = ({ name, view, title, pages, share }: GiftPackProps) => (
  <Popup name={name} view={view}>
    <Panel title={title} size={[620, 600]}>
      {pages.length > 1 && (
        <Row gap={16} y={186}>
          <ToggleContainer />
          {pages.map(({ tab }, i) => (
            <Tab
              name={`tabs${i}`}
              text={tab}
              size={[230, 66]}
              checked={i === 0}
              check={{ handler: 'onTab', data: String(i + 1) }}
            >
              <RedDot name={`dots${i}`} x={104} y={30} active={false} />
            </Tab>
          ))}
        </Row>
      )}
      {pages.map(({ info, goods }, i) => (
        <node name={pages.length > 1 ? `infos${i}` : 'info'} size={[560, 300]} y={10}>
          <Note text={info} fontSize={30} size={[540, 90]} y={88} />
          <GoodsRow goods={goods} side={130} y={-50} />
        </node>
      ))}
      <Button
        name="btn_get"
        textName="getText"
        text="领取奖励"
        size={[300, 92]}
        y={-210}
        after={share ? 'share' : undefined}
        click={{ handler: 'onBtn', data: 'Get' }}
      />
      <CloseButton x={290} y={282} />
    </Panel>
  </Popup>
);
