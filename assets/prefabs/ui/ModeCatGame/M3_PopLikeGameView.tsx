import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { M3_PopLikeGameView } from '#game/module/lobby/notices/M3_PopLikeGameView';
import { Button, Panel, PanelText, Picture, Popup } from '#kit';

export default (
  <Popup name="M3_PopLikeGameView" view={<M3_PopLikeGameView />}>
    <Panel title="喜欢这个游戏吗？" size={[600, 460]}>
      <node y={80}>
        <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.08, 1]} amTime={0.8} />
        {[-2, -1, 0, 1, 2].map((index) => (
          <Picture image="img/kit/star" x={78 * index} />
        ))}
      </node>
      <PanelText text="给个好评，就是对我们最大的鼓励！" fontSize={30} y={-14} size={[500, 90]} />
      <Button kind="blue" text="不了" x={-135} y={-128} click={{ handler: 'onBtn', data: 'no' }} />
      <Button text="去评分" x={135} y={-128} click={{ handler: 'onBtn', data: 'yes' }} />
    </Panel>
  </Popup>
);
