import { component, Label, type Point } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { HealthDisplay } from './HealthDisplay';

/** An entity that stores its label. The field is cleared when the label is removed. */
type LabeledEntity = OrganismBase & { LifeLabel?: LifeLabel | null };

/** Text that follows an entity. Call `changeListener(false)` to position it yourself. */
@component('LifeLabel')
export class LifeLabel extends HealthDisplay {
  declare ower: LabeledEntity | null;
  label!: Label;

  get string(): string {
    return this.label.string;
  }

  set string(text: string | number) {
    if (this.isValid) this.label.string = text;
  }

  override set(entity: OrganismBase): void {
    super.set(entity);
    this.label = this.getComponent(Label)!;
  }

  protected override getPositionAtEntity({ bodyPosition }: OrganismBase): Point {
    return bodyPosition;
  }

  override remove(): void {
    if (this.ower) this.ower.LifeLabel = null;
    super.remove();
  }
}
