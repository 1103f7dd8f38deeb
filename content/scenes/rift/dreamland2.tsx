/*
 * Lists the targets in a tray, one row per target with its rewards, progress and button. The name
 * listRwds occurs twice: as var it is the scene's list of targets, as name the small list of
 * rewards inside a row.
 */
import { bars } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, IconRoom, OnDark, Strong } from "#kit";
import { dreams } from "./_dreamland";

/**
 * The tray is 632 wide, which leaves 10 on either side of a row.
 */
const row = { width: 612, height: 138 } as const;

/**
 * Bar and labProg share x, y and width, so the count is written over the bar and both must move
 * together.
 */
const target = (
  <control is={`${dreams}.FRiftKillingRwdCell`} {...row}>
    <Frame kind="row" {...row} />
    <list
      name="listRwds"
      x={16}
      y={16}
      width={2 * 106 + 6}
      height={106}
      spaceX={6}
      repeatY={1}
      cell={
        <control is="game.acg.render.sysTools.comp.ItemBox" width={106} height={106}>
          <IconRoom x={0} y={0} />
        </control>
      }
    />
    <Strong name="labDesc" x={248} y={28} fontSize={22} sample={{ text: "击败10个梦中人" }} />
    <bar {...bars.green} name="prog" x={248} y={80} width={204} value={0.6} />
    <OnDark
      name="labProg"
      x={248}
      y={80}
      width={204}
      height={26}
      align="center"
      valign="middle"
      fontSize={sizes.small}
      sample={{ text: "6/10" }}
    />
    <Btn name="btnOper" label="领取" size="small" x={472} y={44} />
  </control>
);

/** What beaten foes are worth. */
export default (
  <Dialog title="通关奖励" width={700} height={1010}>
    <Frame kind="tray" width={632} height={820}>
      <list var="listRwds" x={10} y={12} width={row.width} height={796} spaceY={8} scroll="vertical" cell={target} />
    </Frame>
  </Dialog>
);
