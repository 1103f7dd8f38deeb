/*
 * Stacks the parts of the defeat inside the shared Outcome: the name of the battle, a headed list
 * of ways to get stronger, two buttons and the closing countdown. The order of the children is the
 * order in which Outcome receives them.
 */
import { ways } from "#builder/art/names";
import { Btn, Heading, Strong, Text } from "#kit";
import { Outcome, TimeLeft } from "../_outcome";

/**
 * Four of these fill the list in one line, since 4*93 + 3*5 = 387; a wider cell would leave room
 * for three.
 */
const way = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.combat.result.FailStrongerBox"
    width={93}
    height={120}
    mouse
  >
    <button
      name="btnAction"
      x={8}
      y={4}
      width={76}
      height={76}
      stateNum={1}
      sample={{ skin: ways.bq_yingxiong.skin }}
    />
    <Strong name="labName" y={92} width={93} align="center" fontSize={21} sample={{ text: "英雄升级" }} />
  </control>
);

/** The defeat: what went wrong can be counted, and what to do about it is one tap away. */
export default (
  <Outcome>
    <Text var="labMapType" width={415} height={29} align="center" sample={{ text: "当前战斗：竹林口" }} />
    <vbox var="boxStronger" gap={18} align="center">
      <Heading title="这样变强" />
      <list var="listStronger" width={387} height={120} spaceX={5} cell={way} />
    </vbox>
    <hbox var="boxWays" gap={40}>
      <Btn var="btnBack2Sys" label="返回玩法" color="green" />
      <Btn var="btnConfirm" label="确 定" />
    </hbox>
    <TimeLeft var="labRestT4Close" />
  </Outcome>
);
