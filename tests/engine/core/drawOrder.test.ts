import { expect, it } from 'vitest';
import { director, Mask, Node, RenderComponent } from '#engine';
import { getFirstEntry } from '#engine/core/drawOrder';
import { seededRandom } from '#engine/headless/seededRandom';
import { Stage } from '#engine/headless/stage';

/** Returns the expected drawing order of a node and its active descendants, from back to front. */
function getExpectedOrder(node: Node, group = 0): string[] {
  const below = node.orderedChildren
    .filter((child) => child.activeInHierarchy)
    .flatMap((child) => getExpectedOrder(child, child.groupIndex || group));
  return [`${node.name} ${group}`, ...below, ...(node.renderer?.maskEndEntry ? [`end ${group}`] : [])];
}

function getActualOrder(): string[] {
  const names: string[] = [];
  for (let place = getFirstEntry(director.scene); place; place = place.next) {
    names.push(`${place.node?.name ?? 'end'} ${place.group}`);
  }
  return names;
}

it('the cached drawing order still matches the node tree after random changes', async () => {
  const stage = Stage.create();
  const random = seededRandom(7);
  const below = (end: number) => Math.floor(random() * end);
  const nodes = Array.from({ length: 60 }, (_, i) => new Node(`n${i}`));
  const any = () => nodes[below(nodes.length)];
  const wear = (node: Node) => node.addComponent(below(4) ? RenderComponent : Mask);
  for (const node of nodes) if (below(3)) wear(node);

  const changes: ((node: Node) => void)[] = [
    (node) => {
      const parent = below(3) ? any() : director.scene;
      if (!parent.isChildOf(node)) node.parent = parent;
    },
    (node) => {
      const parent = any();
      if (!parent.isChildOf(node)) parent.insertChild(node, below(parent.childrenCount + 1));
    },
    (node) => node.removeFromParent(),
    (node) => node.setActive(!node.active),
    (node) => node.setSiblingIndex(below(5)),
    (node) => node.setAttribute({ zIndex: below(4) }),
    (node) => node.setAttribute({ groupIndex: below(3) }),
    (node) => {
      node.children.reverse();
      node.refreshDrawOrder();
    },
    (node) => {
      const part = node.components[below(node.components.length)];
      if (part) part.enabled = !part.enabled;
      else wear(node);
    },
    (node) => {
      node.destroy();
      const at = nodes.indexOf(node);
      nodes[at] = new Node(`${node.name}'`);
      wear(nodes[at]);
    },
  ];
  for (let frame = 0; frame < 1500; frame++) {
    for (let i = below(6); i >= 0; i--) changes[below(changes.length)](any());
    await stage.frame();
    expect(getActualOrder()).toEqual(getExpectedOrder(director.scene));
  }
  stage.end();
});
