import { readdirSync } from 'node:fs';
import {
  assets,
  Button,
  director,
  instantiate,
  Label,
  LabelOutline,
  Layout,
  Mask,
  Node,
  Prefab,
  RichText,
  Sprite,
  Toggle,
  Widget,
} from '#engine';
import type { Stage } from '#engine/headless/stage';
import { PopupRoom } from '#game/component/UI/PopupRoom';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { modeCode } from '#game/launch/modeCode';

/** The paths of all views. */
export const views = readdirSync('assets/prefabs/ui', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.tsx'))
  .map((file) => `ui/${file.replaceAll('\\', '/').slice(0, -'.tsx'.length)}`);

const LAYOUT = [
  Widget,
  Layout,
  Label,
  RichText,
  Button,
  Toggle,
  ScreenMatch,
  PopupRoom,
  Sprite,
  LabelOutline,
  Mask,
];

/** Everything else wants a player, a fight or a param. */
function leaveLayout(node: Node): void {
  for (const component of [...node.components]) {
    if (!LAYOUT.some((type) => component instanceof type)) component.destroy();
  }
  node.children.forEach(leaveLayout);
}

/** The view laid out as on the screen, but without its own code; `look` sees it before that leaves. */
export async function layOut(path: string, stage: Stage, look?: (view: Node) => void): Promise<Node> {
  await modeCode.loadFor(path);
  const loading = assets.load(path, Prefab);
  await stage.idle();
  const view = instantiate(await loading);
  look?.(view);
  leaveLayout(view);
  view.setContentSize(director.windowSize);
  const screen = new Node('screen');
  screen.setContentSize(director.windowSize);
  screen.addChild(view);
  director.scene.addChild(screen);
  await stage.frames(4);
  return screen;
}
