import { type Component, fieldsOf, type Node } from '#engine';
import { FCollider } from '#game/util/collider-system/FCollider';
import { PhysicsCollider, RigidBody } from '#physics';
import { FruitItem } from './FruitItem';

/** A copy of the template with look and shapes of the icon. It hangs in the air until its body is let go. */
export function makeFruit(template: Node, icon: Node, id: number): FruitItem {
  const node = template.copy();
  node.active = true;
  node.getComponent(RigidBody)!.type = 'static';
  for (const shape of [icon.getComponent(PhysicsCollider), icon.getComponent(FCollider)])
    if (shape) takeShape(node, shape);
  const fruit = node.getComponent(FruitItem)!;
  fruit.initData(id, icon);
  return fruit;
}

/** With everything that the layout says of it. */
function takeShape(node: Node, shape: Component): void {
  const own = node.getORaddComponent(shape.constructor as new () => Component);
  for (const key of fieldsOf(shape.constructor).keys())
    Object.assign(own, { [key]: Reflect.get(shape, key) });
}
