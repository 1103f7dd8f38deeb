import { cells } from "#builder/art/names";
import type { Common } from "#builder/scenes/elements";
import { HeroCell, heroCell, Mark, Strong } from "#kit";

// Parts of the screens of the kings' road.

export const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.crossServer.kingsRoad";

/** The season that is shown, between the ways to those before and after it. */
export const SeasonBar = (props: Common) => (
  <box width={360} height={56} mouseThrough {...props}>
    <Mark kind="left" var="btnPreSeason" x={0} y={0} width={43} height={56} />
    <Strong
      var="labSeason"
      x={50}
      width={260}
      height={56}
      align="center"
      valign="middle"
      sample={{ text: "第3赛季" }}
    />
    <Mark kind="right" var="btnNextSeason" x={317} y={0} width={43} height={56} />
  </box>
);

/** Where the positions of a line-up stand at the left side, by columns and rows; at the right side they face these. */
const stands = [
  [1, 1],
  [1, 0],
  [1, 2],
  [0, 1],
  [0, 0],
  [0, 2],
] as const;

/** A line-up whose heroes are fields of the screen, named after their positions from 1. */
export const Team = ({ prefix, right, ...props }: Common & { prefix: string; right?: boolean }) => (
  <box width={2 * heroCell.width + 12} height={3 * (heroCell.height + 10)} {...props}>
    {stands.map(([column, row], position) => (
      <>
        <picture
          {...cells.empty}
          x={(right ? 1 - column : column) * (heroCell.width + 12) + 10}
          y={row * (heroCell.height + 10) + 10}
          alpha={0.6}
        />
        <HeroCell
          var={`${prefix}${position + 1}`}
          x={(right ? 1 - column : column) * (heroCell.width + 12)}
          y={row * (heroCell.height + 10)}
          signs={null}
        />
      </>
    ))}
  </box>
);
