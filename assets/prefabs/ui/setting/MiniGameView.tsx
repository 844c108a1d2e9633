import { Button as Tap } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { MiniGameView } from '#game/module/moreGames/MiniGameView';
import { CloseButton, LockOverlay, Panel, PanelText, Picture, Popup, RaisedPanel, WrappingGrid } from '#kit';

const CELL_SIZE = [186, 224] as const;

export default (
  <Popup name="MiniGameView" view={<MiniGameView UItype={GameSeting.TweenType.Not} />}>
    <Panel title="玩法合集" size={[660, 890]}>
      <WrappingGrid name="content" gap={14} size={[590, 720]} y={-14}>
        <RaisedPanel name="entry" size={CELL_SIZE}>
          <Tap zoomScale={0.95} />
          <Picture name="icon" size={[140, 140]} y={-20} />
          <PanelText name="name" fontSize={28} y={80} size={[166, 40]} />
          <LockOverlay name="mask" textNodeName="lockMsg" size={CELL_SIZE} />
        </RaisedPanel>
      </WrappingGrid>
      <CloseButton x={310} y={427} />
    </Panel>
  </Popup>
);
