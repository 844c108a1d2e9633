/*
 * Boots the engine on the page's canvas and runs a scene with a text and a button. A press travels
 * from the button's EventHandler to the Counter on the text node, which rewrites the Label beside
 * it. The count can be read from outside through window.clicks.
 */
import {
  Button,
  Camera,
  Color,
  Component,
  director,
  EventHandler,
  Graphics,
  groups,
  Label,
  LabelOutline,
  Node,
  registerClass,
} from '#engine';
import { boot } from '#engine/browser/boot';

/** Counts what the player presses. */
class Counter extends Component {
  count = 0;

  press(): void {
    this.count++;
    this.getComponent(Label)!.string = `按了 ${this.count}`;
  }
}
// The click handler below finds the component by this string, so the two must stay equal.
registerClass('Counter', Counter);

/** A still picture with a text, and a button that changes it. */
async function show(): Promise<void> {
  await boot(document.querySelector('canvas')!);
  const canvas = new Node('Canvas');
  canvas.addChild(new Node('Camera')).addComponent(Camera).cullGroups = [...groups.names];

  const text = canvas.addChild(new Node('text'));
  text.y = 200;
  text.addComponent(Label).string = '龙 Dragon';
  text.addComponent(LabelOutline).color = Color.hex('#a02020');
  text.addComponent(Counter);

  const button = canvas.addChild(new Node('button'));
  button.setContentSize(300, 120);
  const plate = button.addComponent(Graphics);
  plate.fillColor = Color.hex('#ffc83d');
  // Spans -150 to 150 and -60 to 60, which centres the plate on the node's origin.
  plate.fillRect(-150, -60, 300, 120);
  button.addComponent(Button).clickEvents = [new EventHandler(text, 'Counter', 'press')];
  director.runScene(canvas);
  Object.assign(window, { clicks: () => text.getComponent(Counter)!.count });
}

show();
