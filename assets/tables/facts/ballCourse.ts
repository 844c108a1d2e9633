/**
 * The jumping ball's course, from the first row to the last, in five columns: "." is a gap, "o" a plain cell, all else
 * what a cell does to the number of balls. The ball starts above the middle one, and from row to row it gets two columns
 * far without haste. In the first rows nobody can lose: they leave time to read how to steer, and to try it.
 */
const COURSE = `
  o     o     o     o     o
  o     o     o     o     o
  o     o     o     o     o
  o     o     o     o     o
  o     +1    o     o     o
  o     o     o     o     o
  o     o     o     +1    o
  o     o     o     o     o
  o     +2    o     o     o
  o     o     o     o     o
  .     o     +2    o     .
  o     +2    .     o     o
  o     o     .     +5    o
  .     o     o     .     .
  +5    .     o     .     -4
  o     .     o     o     .
  .     .     o     o     +35
  -1    o     o     .     .
  /2    o     .     o     +2
  .     .     /3    o     .
  +44   .     .     o     o
  o     o     .     /2    .
  .     o     o     .     -4
  -4    .     o     /3    +50
  .     o     /2    .     o
  o     o     .     .     +5
  .     /2    o     o     .
  +55   .     .     /3    o
  .     o     .     o     .
  .     o     /2    o     .
  /3    .     o     .     +100
  o     .     /3    .     o
  .     o     o     /2    .
  o     .     /3    o     .
  +1000 .     .     o     o
  .     .     /2    o     .
  .     o     /3    .     .
  .     o     o     o     .
`;

export const GAP = '.';
export const PLAIN = 'o';
export const ballCourse: readonly string[][] = COURSE.trim()
  .split('\n')
  .map((row) => row.trim().split(/\s+/));
