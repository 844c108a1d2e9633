import { ExchangeCodeView } from '#game/module/activity/ExchangeCodeView';
import { Button, CloseButton, Panel, Popup, TextField } from '#kit';

export default (
  <Popup name="ExchangeCodeView" view={<ExchangeCodeView />}>
    <Panel title="兑换码" titleNodeName="title" size={[600, 400]}>
      <TextField name="code" placeholder="请输入兑换码" size={[480, 90]} y={40} />
      <Button text="确 认" y={-100} click={{ handler: 'onConfirm' }} />
      <CloseButton x={280} y={182} />
    </Panel>
  </Popup>
);
