/*
 * Checks that updateDrawOrder, which works on cached data, gives the same order as a plain walk
 * through the node tree. getExpectedDrawOrder computes the reference from scratch,
 * getActualDrawOrder flattens the engine's sections, and both describe an entry as a name with its
 * group, so that the lists can be compared. One test applies random changes over many frames; the
 * other shows a hidden parent while its child is being destroyed.
 */
import { expect, it } from 'vitest';
import { Component, component, director, Mask, Node, RenderComponent } from '#engine';
import { updateDrawOrder } from '#engine/core/drawOrder';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { createSeededRandom } from '#engine/headless/seededRandom';

/** Returns the expected drawing order of a node and its active descendants, from back to front. */
function getExpectedDrawOrder(node: Node, group = 0): string[] {
  // An inactive child drops out with everything below it. A groupIndex of 0 means that the child
  // inherits: under group 2, a child with 0 is drawn in group 2 and a child with 1 in group 1.
  const below = node.childrenInDrawOrder
    .filter((child) => child.activeInHierarchy)
    .flatMap((child) => getExpectedDrawOrder(child, child.groupIndex || group));
  // A mask adds a closing entry after its last descendant, in its own group.
  return [`${node.name} ${group}`, ...below, ...(node.renderer?.maskEnd ? [`end ${group}`] : [])];
}

function getActualDrawOrder(): string[] {
  return updateDrawOrder(director.scene)
    .flat()
    .map((item) => `${item instanceof Node ? item.name : 'end'} ${item.drawnGroupIndex}`);
}

it('the cached drawing order still matches the node tree after random changes', async () => {
  const game = HeadlessGame.create();
  // The fixed seed makes a failing run repeatable.
  const random = createSeededRandom(7);
  // Returns a whole number from 0 to end - 1, so below(4) is 0, and thus false, in about a quarter
  // of the cases.
  const below = (end: number) => Math.floor(random() * end);
  // The drawing order is split into sections, so the scene needs more nodes than fit in one of them.
  const nodes = Array.from({ length: 400 }, (_, i) => director.scene.addChild(new Node(`n${i}`)));
  const getRandomNode = () => nodes[below(nodes.length)];
  const addRandomRenderer = (node: Node) => node.addComponent(below(4) ? RenderComponent : Mask);
  for (const node of nodes) if (below(3)) addRandomRenderer(node);

  const changes: ((node: Node) => void)[] = [
    (node) => {
      const parent = below(3) ? getRandomNode() : director.scene;
      // A node can't move below itself or its own descendants, so such a pick changes nothing.
      if (!parent.isSelfOrDescendantOf(node)) node.parent = parent;
    },
    (node) => {
      const parent = getRandomNode();
      if (!parent.isSelfOrDescendantOf(node)) parent.insertChild(node, below(parent.childCount + 1));
    },
    (node) => node.removeFromParent(),
    (node) => node.setActive(below(4) > 0),
    (node) => node.setSiblingIndex(below(5)),
    (node) => node.setAttribute({ zIndex: below(4) }),
    (node) => node.setAttribute({ groupIndex: below(3) }),
    (node) => {
      // Reordering the array directly bypasses the node's own methods, so the node has to be told.
      node.children.reverse();
      node.invalidateChildOrder();
    },
    (node) => {
      // For a node without components this reads index 0 of an empty array, and the undefined
      // result leads to a new renderer.
      const randomComponent = node.components[below(node.components.length)];
      if (randomComponent) randomComponent.enabled = !randomComponent.enabled;
      else addRandomRenderer(node);
    },
    (node) => {
      node.destroy();
      const at = nodes.indexOf(node);
      // Keeps the list at 400 entries. The new node has no parent until a later change attaches
      // it.
      nodes[at] = new Node(`${node.name}'`);
      addRandomRenderer(nodes[at]);
    },
  ];
  for (let frame = 0; frame < 1500; frame++) {
    // Counts down to 0 inclusive, so a frame gets one to six changes.
    for (let i = below(6); i >= 0; i--) changes[below(changes.length)](getRandomNode());
    await game.runFrame();
    expect(getActualDrawOrder()).toEqual(getExpectedDrawOrder(director.scene));
  }
  game.end();
});

it('the drawing order can still be updated after a destroyed node has shown its hidden parent', async () => {
  const game = HeadlessGame.create();
  const panel = director.scene.addChild(new Node('panel'));
  @component('PanelOpener')
  class PanelOpener extends Component {
    override onDestroy(): void {
      // Makes the parent visible again while its destroyed child is being cleaned up.
      panel.active = true;
    }
  }
  const popup = panel.addChild(new Node('popup'));
  popup.addComponent(PanelOpener);
  popup.addComponent(Mask);
  panel.active = false;
  expect(getActualDrawOrder()).toEqual(['scene 0']);
  popup.destroy();
  await game.runFrame();
  // The panel is back, but neither the popup nor the end of its mask may be left in the order.
  expect(getActualDrawOrder()).toEqual(['scene 0', 'panel 0']);
  game.end();
});
