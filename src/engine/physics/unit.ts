/** Pixels in one unit of the simulation, which is made for bodies of about that size. */
export const UNIT = 32;
