import { expect, it } from 'vitest';
import { Button, director, Label, type Node, Rect, Toggle } from '#engine';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { createGameWithAllClasses } from './createGameWithAllClasses';
import { layOutView, viewPaths } from './layOutView';

/**
 * Phones with the area that the mini-app platform's own menu button covers, in CSS pixels from the upper left corner.
 */
const PHONE_SCREENS = [
  { width: 375, height: 667, covered: { left: 281, right: 368, top: 24, bottom: 56 } },
  { width: 390, height: 844, covered: { left: 296, right: 383, top: 48, bottom: 80 } },
];

/** Returns all visible nodes that can be tapped or read, with their paths. */
function findButtonsAndTexts(node: Node, nodePath = node.name): [string, Node][] {
  if (!node.activeInHierarchy) return [];
  const own = node.getComponent(Button) ?? node.getComponent(Toggle) ?? node.getComponent(Label);
  const below = node.children.flatMap((child) => findButtonsAndTexts(child, `${nodePath}/${child.name}`));
  return own ? [[nodePath, node], ...below] : below;
}

it.each(PHONE_SCREENS)(
  "nothing that can be tapped or read is behind the platform's menu button ($width × $height)",
  async (phone) => {
    const { width, height, covered } = phone;
    const game = await createGameWithAllClasses('en', { width, height });
    const coveredFractions = new Rect(
      covered.left / width,
      1 - covered.bottom / height,
      (covered.right - covered.left) / width,
      (covered.bottom - covered.top) / height,
    );
    game.platform.getMenuButtonArea = () => coveredFractions;
    Manager.vo.designSize = GameUtil.getRealDesignSize();
    const screen = director.windowSize;
    const coveredArea = new Rect(
      (coveredFractions.x - 0.5) * screen.width,
      (coveredFractions.y - 0.5) * screen.height,
      coveredFractions.width * screen.width,
      coveredFractions.height * screen.height,
    );

    const coveredNodes: string[] = [];
    for (const path of viewPaths) {
      const screenNode = await layOutView(path, game);
      for (const [nodePath, node] of findButtonsAndTexts(screenNode)) {
        const isWholeScreen = node.width >= screen.width;
        if (!isWholeScreen && node.getWorldBounds().intersects(coveredArea))
          coveredNodes.push(`${path}: ${nodePath}`);
      }
      screenNode.destroy();
      await game.runFrame();
    }
    game.end();
    expect(coveredNodes).toEqual([]);
  },
);
