import { type Component, getPrefabFields, type Node } from '#engine';
import { FCollider } from '#game/util/collider-system/FCollider';
import { PhysicsCollider, RigidBody } from '#physics';
import { Fruit } from './Fruit';

/**
 * Creates a copy of the template with the image and colliders of `icon`. The fruit doesn't fall until its body becomes
 * dynamic.
 */
export function createFruit(template: Node, icon: Node, id: number): Fruit {
  const node = template.copy();
  node.active = true;
  node.getComponent(RigidBody)!.type = 'static';
  for (const collider of [icon.getComponent(PhysicsCollider), icon.getComponent(FCollider)])
    if (collider) addColliderCopy(node, collider);
  const fruit = node.getComponent(Fruit)!;
  fruit.initData(id, icon);
  return fruit;
}

/** Copies a collider with all of its fields. */
function addColliderCopy(node: Node, collider: Component): void {
  const copy = node.getORaddComponent(collider.constructor as new () => Component);
  for (const key of getPrefabFields(collider.constructor).keys())
    Object.assign(copy, { [key]: Reflect.get(collider, key) });
}
