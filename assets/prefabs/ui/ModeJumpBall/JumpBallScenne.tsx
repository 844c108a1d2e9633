import { JumpBallBox } from '#game/module/ModeJumpBall/view/JumpBallBox';
import { JumpBallScenne } from '#game/module/ModeJumpBall/view/JumpBallScenne';
import { Caption, LevelField, Picture, Sliced } from '#kit';
import { ballCourse, GAP, PLAIN } from '../../../tables/facts/ballCourse';

const [UP, DOWN, MOVE] = [0.35, 0.35, 680];
/** So far the course comes down in one bounce. */
const STEP = (MOVE / 2) * (UP + DOWN);
const COLUMN = 150;
/** They touch each other: no ball falls between two of them. */
const CELL = [COLUMN, 96] as const;

const colourOf = (rule: string): string => {
  if (rule === PLAIN) return 'img/mini/cell';
  return rule.startsWith('+') ? 'img/mini/cell_good' : 'img/mini/cell_bad';
};

/** Row by row. What changes the number of balls is green or red. */
const ROWS = ['#a67bff', '#4fb8ff', '#ffab3d', '#3fd0c4'] as const;

const Cell = ({ rule, x, row }: { rule: string; x: number; row: number }) => (
  <Sliced
    name="cell"
    image={colourOf(rule)}
    color={rule === PLAIN ? ROWS[row % ROWS.length] : '#ffffff'}
    size={CELL}
    x={x}
  >
    {rule !== PLAIN && <Caption text={rule} fontSize={40} outline={4} size={[126, 60]} />}
  </Sliced>
);

export default (
  <LevelField
    name="JumpBallScenne"
    view={
      <JumpBallScenne
        ballNode="BallNode"
        wallBigList="WallBigList"
        jumpUpTime={UP}
        jumpDownTime={DOWN}
        bgMove={MOVE}
      />
    }
  >
    <node name="WallBigList" y={-330}>
      {ballCourse.map((row, i) => (
        <node name={`row${i}`} y={STEP * (i + 1)}>
          {row.map((rule, column) => rule !== GAP && <Cell rule={rule} row={i} x={COLUMN * (column - 2)} />)}
        </node>
      ))}
      <node name="Box" y={STEP * (ballCourse.length + 1)}>
        <JumpBallBox />
        <Picture name="box" image="img/mini/basket" size={[340, 260]} />
        {[-1, 0, 1].map((side, i) => (
          <Picture
            name={`startArr${i}`}
            image="img/mini/star_on"
            active={false}
            x={110 * side}
            y={side ? 170 : 200}
          />
        ))}
      </node>
    </node>
    {/* There it will land. */}
    <Picture image="img/kit/shadow" y={-352} />
    <node name="BallNode" y={-330} />
    <Sliced image="img/kit/toast" size={[240, 96]} y={540}>
      <Caption name="count" text="1" fontSize={64} outline={6} size={[200, 80]} digits />
    </Sliced>
  </LevelField>
);
