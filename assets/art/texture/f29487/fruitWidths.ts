/** In the game, kind by kind. */
export const fruitWidths = [60, 78, 96, 116, 136, 158, 180, 204, 228, 252, 276, 300];
