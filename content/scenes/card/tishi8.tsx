/*
 * Shows the possible offerings in two columns of cells, each with an icon, an amount and a check
 * box.
 */
import { marks } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Dialog, Frame, Small, Text } from "#kit";

/**
 * Common start of two runtime paths: the class of the cell and the script on its icon.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Two cells and the gap fill the list exactly: 2 * 274 + 10 = 558.
 */
const cell = { width: 274, height: 110 } as const;

/**
 * The icon takes the mouse itself, apart from the check box, and carries its own script.
 */
const offering = (
  <control is={`${screens}.card.ScaredAni.SAChaosCell`} {...cell}>
    <Frame kind="row" {...cell} />
    <picture
      name="icon"
      x={14}
      y={15}
      width={80}
      height={80}
      mouse
      scripts={{ [`${screens}.shop.CoinIcon`]: {} }}
      sample={{ skin: "icon/206051.png" }}
    />
    <Text name="labTips" x={104} y={42} fontSize={22} sample={{ text: "数量：12" }} />
    <check name="checkTips" {...marks.check} x={214} y={34} width={42} height={42} />
  </control>
);

/** Chooses what the beast of chaos gets. */
export default (
  <Dialog title="选择祭品" height={560}>
    <Small
      var="labDesc"
      text="混沌圣兽不挑食，别的圣兽爱吃的，它都爱吃"
      width={570}
      align="center"
      color={colors.text}
    />
    <list var="listItem" width={558} height={360} repeatX={2} spaceX={10} spaceY={12} cell={offering} />
  </Dialog>
);
