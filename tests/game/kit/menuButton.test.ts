import { expect, it } from 'vitest';
import { Button, director, Label, type Node, Rect, Toggle } from '#engine';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { gameStage } from './gameStage';
import { layOutView, views } from './layOutView';

/**
 * Phones with the area that the mini-app platform's own menu button covers, in CSS pixels from the upper left corner.
 */
const PHONES = [
  { width: 375, height: 667, covered: { left: 281, right: 368, top: 24, bottom: 56 } },
  { width: 390, height: 844, covered: { left: 296, right: 383, top: 48, bottom: 80 } },
];

/** Returns all visible nodes that can be tapped or read, with their paths. */
function findUsableNodes(node: Node, way = node.name): [string, Node][] {
  if (!node.activeInHierarchy) return [];
  const own = node.getComponent(Button) ?? node.getComponent(Toggle) ?? node.getComponent(Label);
  const below = node.children.flatMap((child) => findUsableNodes(child, `${way}/${child.name}`));
  return own ? [[way, node], ...below] : below;
}

it.each(PHONES)(
  "nothing that can be tapped or read is behind the platform's menu button ($width × $height)",
  async (phone) => {
    const { width, height, covered } = phone;
    const stage = await gameStage('en', { width, height });
    const share = new Rect(
      covered.left / width,
      1 - covered.bottom / height,
      (covered.right - covered.left) / width,
      (covered.bottom - covered.top) / height,
    );
    stage.host.getMenuButtonArea = () => share;
    Manager.vo.designSize = GameUtil.getRealDesignSize();
    const screen = director.windowSize;
    const box = new Rect(
      (share.x - 0.5) * screen.width,
      (share.y - 0.5) * screen.height,
      share.width * screen.width,
      share.height * screen.height,
    );

    const beneath: string[] = [];
    for (const path of views) {
      const shown = await layOutView(path, stage);
      for (const [way, node] of findUsableNodes(shown)) {
        const isWholeScreen = node.width >= screen.width;
        if (!isWholeScreen && node.getWorldBounds().intersects(box)) beneath.push(`${path}: ${way}`);
      }
      shown.destroy();
      await stage.frame();
    }
    stage.end();
    expect(beneath).toEqual([]);
  },
);
