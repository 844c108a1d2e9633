/** Widths of the fruits in the fruit puzzle in design pixels, from the smallest type to the largest. */
export const fruitWidths = [60, 78, 96, 116, 136, 158, 180, 204, 228, 252, 276, 300];
