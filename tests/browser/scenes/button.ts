import {
  Button,
  Color,
  Component,
  component,
  EventHandler,
  Graphics,
  Label,
  LabelOutline,
  Node,
  platform,
  Rect,
} from '#engine';
import { showScene } from '../showScene';

/** Counts how often the player presses the button, and displays the number. */
@component('Counter')
class Counter extends Component {
  count = 0;

  press(): void {
    this.count++;
    this.getComponent(Label)!.string = `按了 ${this.count}`;
  }
}

/**
 * Displays a button and a text. Nothing changes until the player presses the button, so that screenshots can be
 * compared.
 */
void showScene((canvas) => {
  const text = canvas.addChild(new Node('text'));
  text.y = 200;
  text.addComponent(Label).string = '龙 Dragon';
  text.addComponent(LabelOutline).color = Color.fromHex('#a02020');
  text.addComponent(Counter);

  const button = canvas.addChild(new Node('button'));
  button.setContentSize(300, 120);
  const background = button.addComponent(Graphics);
  background.fillColor = Color.fromHex('#ffc83d');
  background.fillRect(-150, -60, 300, 120);
  button.addComponent(Button).clickEvents = [new EventHandler(text, 'Counter', 'press')];
  Object.assign(window, {
    clicks: () => text.getComponent(Counter)!.count,
    openTextField: () =>
      platform.openTextInput({
        value: '',
        maxLength: 0,
        box: new Rect(50, 300, 200, 50),
        alignment: 'left',
        style: { fontSize: 20, lineHeight: 20, fontFamily: 'sans-serif', bold: false },
        onChange() {},
        onEnd() {},
      }),
  });
});
