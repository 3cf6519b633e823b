/** From purple to pink, corner to corner. Both are dark enough for white text. */
export const FESTIVE_GRADIENT = { colors: ['#7c3aed', '#db2777'], start: { x: 0, y: 0 }, end: { x: 1, y: 1 } };
