/** Pixels per unit of the simulation, which is designed for bodies of about one unit in size. */
export const PIXELS_PER_UNIT = 32;
