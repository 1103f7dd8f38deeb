/*
 * Shows a grid of boxes to pick from, each a cell with a front and a back at the same place. The
 * title has a `var`, so the screen can replace its text. `selectEnable` lets the list take the
 * choice.
 */
import { frames } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Dialog, Frame, IconRoom, Sign, Small } from "#kit";
import { battle, picture } from "./_war";

/**
 * Four columns fill the list's width exactly: 4 * 150 + 3 * 8 = 624. Both sides take this size as
 * well, so they cover each other.
 */
const slot = { width: 150, height: 180 } as const;
/** Its sides turn around their middle. */
const side = { x: 0, anchorX: 0.5, ...slot } as const;

/**
 * A cell starts closed, with the front hidden. Icon and player's name are children of the front
 * and therefore appear and vanish with it.
 */
const cell = (
  <control is={`${battle}.CBFieldBoxCell`} {...slot} mouse>
    <picture name="imgFront" {...frames.panel} {...side} visible={false}>
      <IconRoom name="imgCtn" x={22} y={18} />
      <Small
        name="labPlayerName"
        y={138}
        width={slot.width}
        align="center"
        color="#493333"
        sample={{ text: "慕容雪" }}
      />
    </picture>
    <picture name="imgBack" skin={picture("di_baoxiang")} {...side} />
  </control>
);

/** The box after a match: one pick for each who was there. */
export default (
  <Dialog title="胜者宝箱" titleVar="labBoxType" width={720} height={920}>
    <Small text="每位参战成员可选取一件宝物" color={colors.text} />
    <Frame kind="tray" width={660} height={740}>
      <list
        var="listBox"
        x={18}
        y={16}
        width={624}
        height={708}
        repeatX={4}
        spaceX={8}
        spaceY={8}
        scroll="vertical"
        selectEnable
        cell={cell}
      />
      <Sign kind="more" var="imgTipMore" x={308} y={706} visible={false} />
    </Frame>
  </Dialog>
);
