/** Number of pixels per simulation unit. The physics library is designed for bodies with a size of about one unit. */
export const PIXELS_PER_PHYSICS_UNIT = 32;
