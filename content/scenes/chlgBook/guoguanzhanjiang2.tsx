/*
 * Draws six faint empty places in two rows of three and lays a list of hero cells over them, so a
 * place without a hero still shows its ground.
 */
import { cells } from "#builder/art/names";
import { Dialog, HeroCell, heroCell } from "#kit";

/**
 * Used by the places and the list alike, which keeps them aligned: place 4 falls in column 1, row
 * 1.
 */
const gap = 28;

/** Who stands beside a boss of the challenge book, the front row above. */
export default (
  <Dialog title="首领阵容" height={450}>
    <box width={3 * heroCell.width + 2 * gap} height={2 * heroCell.height + gap}>
      {[0, 1, 2, 3, 4, 5].map(place => (
        <picture
          {...cells.empty}
          x={(place % 3) * (heroCell.width + gap) + 10}
          y={Math.floor(place / 3) * (heroCell.height + gap) + 10}
          alpha={0.6}
        />
      ))}
      <list
        var="listCards"
        x={0}
        y={0}
        width={3 * heroCell.width + 2 * gap}
        height={2 * heroCell.height + gap}
        repeatX={3}
        spaceX={gap}
        spaceY={gap}
        cell={<HeroCell signs={null} />}
      />
    </box>
  </Dialog>
);
