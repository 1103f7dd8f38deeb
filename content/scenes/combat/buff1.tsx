/*
 * Builds a dialog holding one scrolling list whose rows repeat the status template. With rows 128
 * high and a gap of 8, four take 4*128 + 3*8 = 536 of the list's 540, so a fifth status has to be
 * scrolled to.
 */
import { frames } from "#builder/art/names";
import { Dialog, Html, Small, Strong } from "#kit";

/**
 * The parts carry a name and not a var, because this tree is repeated for the rows and a var would
 * then stand for several things.
 */
const status = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.combat.BuffInfoCell" width={560} height={128}>
    <picture {...frames.row} width={560} height={128} />
    <icon name="imgIcon" x={18} y={20} width={84} height={84} sample={{ resID: "buff900002.png" }} />
    <Strong name="labName" x={120} y={16} sample={{ text: "荆棘*1" }} />
    <Small name="labRestRound" x={340} y={18} width={200} align="right" sample={{ text: "3回合后失效" }} />
    <Html
      name="labDesc"
      x={120}
      y={52}
      width={420}
      sample={{ html: "受到攻击时将<span color='#bc3131'>25%</span>的伤害还给对方，持续3回合" }}
    />
  </control>
);

/** What the statuses of a fighter do. */
export default (
  <Dialog title="状态" width={640} height={720}>
    <list var="listBuffs" width={560} height={540} repeatX={1} spaceY={8} scroll="vertical" cell={status} />
  </Dialog>
);
