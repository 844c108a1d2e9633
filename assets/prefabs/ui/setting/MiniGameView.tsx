import { Button as Tap } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { MiniGameView } from '#game/module/moreGames/MiniGameView';
import { Card, Cells, CloseButton, LockCover, Note, Panel, Picture, Popup } from '#kit';

const SIZE = [186, 224] as const;

export default (
  <Popup name="MiniGameView" view={<MiniGameView UItype={GameSeting.TweenType.Not} />}>
    <Panel title="更多玩法" size={[660, 890]}>
      <Cells name="content" gap={14} size={[590, 720]} y={-14}>
        <Card name="entry" size={SIZE}>
          <Tap zoomScale={0.95} />
          <Picture name="icon" size={[140, 140]} y={-20} />
          <Note name="name" fontSize={28} y={80} size={[166, 40]} />
          <LockCover name="mask" textName="lockMsg" size={SIZE} />
        </Card>
      </Cells>
      <CloseButton x={310} y={427} />
    </Panel>
  </Popup>
);
