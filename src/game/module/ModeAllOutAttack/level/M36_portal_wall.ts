import { Component, component, field } from '#engine';

@component('M36_portal_wall')
export class M36_portal_wall extends Component {
  /** Seconds for which a soldier is invisible inside the portal. */
  @field(Number) timeOfTransmission = 2;
}
