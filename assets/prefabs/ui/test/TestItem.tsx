/*
 * Builds one row of the test item lists, with an icon, a name, a count and three buttons. All
 * three buttons call onBtn, and only their data (minus, plus or get) tells the handler which one
 * was tapped.
 */
import { Align } from '#engine';
import { TestItem } from '#game/module/test/TestItem';
import { Button, PanelText, Picture, RaisedPanel } from '#kit';

export default (
  <RaisedPanel name="TestItem" size={[640, 100]}>
    <TestItem />
    <Picture name="itemIcon" size={[70, 70]} x={-270} y={3} />
    <PanelText name="itemName" fontSize={24} align={Align.LEFT} x={-120} y={3} size={[200, 40]} />
    <Button
      name="leftBtn"
      text="-"
      size={[70, 64]}
      x={20}
      y={3}
      click={{ handler: 'onBtn', data: 'minus' }}
    />
    <PanelText name="itemCount" fontSize={28} x={85} y={3} />
    <Button text="+" size={[70, 64]} x={150} y={3} click={{ handler: 'onBtn', data: 'plus' }} />
    <Button
      kind="green"
      text="获得"
      size={[100, 64]}
      x={250}
      y={3}
      click={{ handler: 'onBtn', data: 'get' }}
    />
  </RaisedPanel>
);
