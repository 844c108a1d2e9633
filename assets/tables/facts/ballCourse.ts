/**
 * The course of Bounce Ball, which has five columns. "." is a gap, and "o" is a plain trampoline. All other entries,
 * such as "+5" or "/2", are trampolines that change the number of balls.
 * The ball starts above the middle column, and can easily move by two columns from one row to the next. It is
 * impossible to lose in the first rows, so that players have time to read the instructions and to try the controls.
 */
const BALL_COURSE_LAYOUT = `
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

export const GAP_CELL = '.';
export const PLAIN_TRAMPOLINE_CELL = 'o';
export const bounceBallCourse: readonly string[][] = BALL_COURSE_LAYOUT.trim()
  .split('\n')
  .map((row) => row.trim().split(/\s+/));
