/*
 * Shows five relics in fixed places, three above and two centred below, each a control of its own
 * instead of a list cell.
 */
import { cells } from "#builder/art/names";
import { Dialog, Frame, Small, Strong } from "#kit";
import { Relic } from "./_relics";

/**
 * The order gives the numbers: the first pair becomes box1 with relic_1.png. A control starts 30
 * left of its pair and 120 above it, so [56, 130] lands at 26, 10.
 */
const places = [
  [56, 130],
  [236, 130],
  [416, 130],
  [146, 350],
  [326, 350],
] as const;

/** All relics at a glance. */
export default (
  <Dialog title="神器一览" height={640}>
    <box width={570} height={470} mouseThrough>
      {places.map(([x, y], place) => (
        <Relic is="RelicSelectBox" var={`box${place + 1}`} x={x - 30} y={y - 120} width={160} height={200} mouse>
          <Frame kind="row" width={160} height={200} />
          <picture {...cells.selected} name="selectBox" x={19} y={10} visible={false} />
          <icon name="icon" x={30} y={20} width={100} height={100} sample={{ resID: `relic_${place + 1}.png` }} />
          <Strong name="name" y={146} width={160} align="center" sample={{ text: "昆仑镜" }} />
        </Relic>
      ))}
      <Small text="点击查看神器" y={446} width={570} align="center" />
    </box>
  </Dialog>
);
