import { component } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';

/** Keeps the place of a particle effect; it shows nothing. */
@component('ParticleSystem')
export class ParticleSystem extends RenderComponent {}
