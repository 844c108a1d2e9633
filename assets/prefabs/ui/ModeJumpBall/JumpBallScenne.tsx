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

const Cell = ({ rule, x }: { rule: string; x: number }) => (
  <Sliced name="cell" image={colourOf(rule)} size={CELL} x={x}>
    {rule !== PLAIN && <Caption text={rule} fontSize={50} outline={5} y={4} size={[132, 66]} />}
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
          {row.map((rule, column) => rule !== GAP && <Cell rule={rule} x={COLUMN * (column - 2)} />)}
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
    {/* Below the balls, where no row is left. */}
    <Sliced image="img/kit/toast" size={[200, 76]} y={-618}>
      <Caption name="count" text="1" fontSize={56} outline={5} size={[170, 70]} digits />
    </Sliced>
  </LevelField>
);
