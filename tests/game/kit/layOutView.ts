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
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { CoverScreen } from '#game/component/UI/CoverScreen';
import { PopupInset } from '#game/component/UI/PopupInset';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { modeCodeLoader } from '#game/launch/modeCodeLoader';

/** The paths of all views. */
export const viewPaths = readdirSync('assets/prefabs/ui', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.tsx'))
  .map((file) => `ui/${file.replaceAll('\\', '/').slice(0, -'.tsx'.length)}`);

const COMPONENTS_AFFECTING_LAYOUT = [
  Widget,
  Layout,
  Label,
  RichText,
  Button,
  Toggle,
  ScreenMatch,
  PopupInset,
  CoverScreen,
  Sprite,
  LabelOutline,
  Mask,
];

/**
 * Removes all components that aren't needed for the layout, because they may require a player, a fight or a parameter.
 */
function removeNonLayoutComponents(node: Node): void {
  for (const component of [...node.components]) {
    if (!COMPONENTS_AFFECTING_LAYOUT.some((type) => component instanceof type)) component.destroy();
  }
  node.children.forEach(removeNonLayoutComponents);
}

/**
 * Lays out a view as it appears on the screen, but without the components that contain the view's own code.
 * `inspectView` is called before these components are removed.
 */
export async function layOutView(
  path: string,
  game: HeadlessGame,
  inspectView?: (view: Node) => void,
): Promise<Node> {
  await modeCodeLoader.loadForView(path);
  const loading = assets.load(path, Prefab);
  await game.runUntilIdle();
  const view = instantiate(await loading);
  inspectView?.(view);
  removeNonLayoutComponents(view);
  view.setContentSize(director.windowSize);
  const screen = new Node('screen');
  screen.setContentSize(director.windowSize);
  screen.addChild(view);
  director.scene.addChild(screen);
  await game.runFrames(4);
  return screen;
}
