import { Button as Tap } from '#engine';
import { MoreGamesMiniItem } from '#game/module/moreGames/MoreGamesMiniItem';
import { Card, LockCover, Note, Picture } from '#kit';

const SIZE = [258, 250] as const;

export default (
  <Card name="MoreGamesMiniItem" size={SIZE}>
    <MoreGamesMiniItem />
    <Tap clickEvents={[{ handler: 'openGame' }]} zoomScale={0.95} />
    <Note name="level_id" fontSize={24} y={96} size={[230, 32]} />
    <Picture name="icon" size={[130, 130]} y={14} />
    <Note name="title" fontSize={28} y={-82} size={[230, 38]} />
    <LockCover name="lock" textName="lockTips" size={SIZE} active={false} />
  </Card>
);
