import { Button as Tap } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { MiniGameView } from '#game/module/moreGames/MiniGameView';
import { Card, Cells, CloseButton, LockCover, Note, Panel, Picture, Popup } from '#kit';

const SIZE = [270, 250] as const;

export default (
  <Popup name="MiniGameView" view={<MiniGameView UItype={GameSeting.TweenType.Not} />}>
    <Panel title="更多玩法" size={[660, 950]}>
      <Cells name="content" gap={20} size={[560, 790]} y={-14}>
        <Card name="entry" size={SIZE}>
          <Tap zoomScale={0.95} />
          <Picture name="icon" size={[150, 150]} y={-22} />
          <Note name="name" fontSize={30} y={86} size={[240, 42]} />
          <LockCover name="mask" textName="lockMsg" size={SIZE} />
        </Card>
      </Cells>
      <CloseButton x={310} y={457} />
    </Panel>
  </Popup>
);
