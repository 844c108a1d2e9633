import { component, field, Skeleton } from '#engine';
import { BaseEntity } from '../BaseEntity';

/** An explosion that goes back to its pool by itself. */
@component('BombEffect')
export class BombEffect extends BaseEntity {
  @field(Skeleton) spNode: Skeleton | null = null;
}
