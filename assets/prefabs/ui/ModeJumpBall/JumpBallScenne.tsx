import { JumpBallBox } from '#game/module/ModeJumpBall/view/JumpBallBox';
import { JumpBallScenne } from '#game/module/ModeJumpBall/view/JumpBallScenne';
import { Caption, MiniGameScene, Picture, SlicedPicture } from '#kit';
import { bounceBallCourse, GAP_CELL, PLAIN_TRAMPOLINE_CELL } from '../../../tables/facts/ballCourse';

const [UP, DOWN, MOVE] = [0.35, 0.35, 680];
/** Distance between two rows of the course. The course moves by this distance during one bounce. */
const TRAMPOLINE_ROW_SPACING = (MOVE / 2) * (UP + DOWN);
const COLUMN_WIDTH = 150;
/** Size of a trampoline. Trampolines are as wide as their columns, so that no ball can fall between two of them. */
const TRAMPOLINE_SIZE = [COLUMN_WIDTH, 96] as const;

const getTrampolineImagePath = (rule: string): string => {
  if (rule === PLAIN_TRAMPOLINE_CELL) return 'img/mini/cell';
  return rule.startsWith('+') ? 'img/mini/cell_good' : 'img/mini/cell_bad';
};

const Cell = ({ rule, x }: { rule: string; x: number }) => (
  <SlicedPicture name="cell" image={getTrampolineImagePath(rule)} size={TRAMPOLINE_SIZE} x={x}>
    {rule !== PLAIN_TRAMPOLINE_CELL && (
      <Caption text={rule} fontSize={50} outlineWidth={5} y={4} size={[132, 66]} />
    )}
  </SlicedPicture>
);

export default (
  <MiniGameScene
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
      {bounceBallCourse.map((row, i) => (
        <node name={`row${i}`} y={TRAMPOLINE_ROW_SPACING * (i + 1)}>
          {row.map(
            (rule, column) => rule !== GAP_CELL && <Cell rule={rule} x={COLUMN_WIDTH * (column - 2)} />,
          )}
        </node>
      ))}
      <node name="Box" y={TRAMPOLINE_ROW_SPACING * (bounceBallCourse.length + 1)}>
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
    {/* A shadow at the spot where the ball will land. */}
    <Picture image="img/kit/shadow" y={-352} />
    <node name="BallNode" y={-330} />
    {/* The number of balls. It is displayed below the trampolines, where it covers none of them. */}
    <SlicedPicture image="img/kit/toast" size={[200, 76]} y={-618}>
      <Caption name="count" text="1" fontSize={56} outlineWidth={5} size={[170, 70]} useDigitImages />
    </SlicedPicture>
  </MiniGameScene>
);
