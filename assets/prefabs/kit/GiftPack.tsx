import type { Children } from '#engine/prefab/jsx-runtime';
import { Panel, Popup } from './boards';
import { Button, CloseButton } from './buttons';
import { PanelText } from './Caption';
import { GoodsIconRow } from './GoodsIconRow';
import { RedDot } from './goods';
import { PageTabs } from './PageTabs';

interface GiftPackPopupProps {
  /** Name of the root node. The view uses it to find the gifts, because several gift packs share a view class. */
  name: string;
  view: Children;
  title: string;
  /** Pages of the pop-up. Each page describes a task for the player and displays its rewards. */
  pages: readonly { tab?: string; info: string; goods: readonly number[] }[];
  /** Whether the player has to share the game to receive the rewards. */
  share?: boolean;
}

/** A pop-up with gifts for players who use certain features of the platform. Its `view` has to be a `GiftPackView`. */
export const GiftPackPopup = ({ name, view, title, pages, share }: GiftPackPopupProps) => (
  <Popup name={name} view={view}>
    <Panel title={title} size={[620, 600]}>
      {pages.length > 1 && (
        <PageTabs
          tabTitles={pages.map(({ tab = '' }) => tab)}
          handler="onTab"
          first={1}
          size={[520, 76]}
          y={186}
          renderBadge={(i) => <RedDot name={`dots${i}`} x={110} y={26} active={false} />}
        />
      )}
      {pages.map(({ info, goods }, i) => (
        <node name={pages.length > 1 ? `infos${i}` : 'info'} size={[560, 300]} y={10}>
          <PanelText text={info} fontSize={28} size={[570, 90]} y={88} />
          <GoodsIconRow goods={goods} slotSize={130} y={-50} />
        </node>
      ))}
      <Button
        name="btn_get"
        textNodeName="getText"
        text="领取奖励"
        size={[share ? 400 : 300, 92]}
        y={-210}
        requiredAction={share ? 'share' : undefined}
        click={{ handler: 'onBtn', data: 'Get' }}
      />
      <CloseButton x={290} y={282} />
    </Panel>
  </Popup>
);
