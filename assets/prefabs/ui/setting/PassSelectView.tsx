import { GameSeting } from '#game/GameSeting';
import { PassSelectView } from '#game/module/moreGames/PassSelectView';
import { CloseButton, Panel, Popup, ScrollGrid } from '#kit';

const LIST_SIZE = [620, 800] as const;

export default (
  <Popup name="PassSelectView" view={<PassSelectView UItype={GameSeting.TweenType.Not} />}>
    <Panel title="关卡选择" size={[690, 960]}>
      <ScrollGrid name="challenges" cell="ui/setting/MoreGamesItem" gap={[0, 14]} size={LIST_SIZE} y={-16} />
      <ScrollGrid
        name="miniGames"
        cell="ui/setting/MoreGamesMiniItem"
        cellsPerLine={2}
        gap={[20, 16]}
        size={LIST_SIZE}
        y={-16}
        active={false}
      />
      <CloseButton x={325} y={462} />
    </Panel>
  </Popup>
);
