/*
 * Compares the two sides of a fight in two scrolling columns, one hero per row. The lists are
 * nested: a Side repeats hero, and each hero holds a list that repeats value, so three layers of
 * names are filled from the outside in. The numbered choices on top pick a battle, and the tabs a
 * kind of value.
 */
import { sums } from "#builder/art/names";
import { colors, strokes } from "#builder/art/palette";
import { Btn, Choice, Dialog, Frame, HeroCell, OnDark, Strong, Tabs } from "#kit";

const combat = "gamePlay.proxys.renderImpl.sysImple.Managers.combat";
/**
 * Two columns fit the 630 wide box with 18 between them, as the second starts at 324. Six rows
 * fill the height exactly: 6 * 118 + 5 * 6 = 738.
 */
const cell = { width: 306, height: 118 };

/**
 * One sign with its bar and number. Three of these with gaps of 2 fill the hero's list: 3 * 32 + 2
 * * 2 = 100. The number comes after the bar so that it is drawn on top.
 */
const value = (
  <control is={`${combat}.CombatValueCell`} width={188} height={32}>
    <picture name="imgType" width={32} height={32} sample={{ skin: sums.signs[0].skin }} />
    <bar
      name="progValue"
      x={36}
      y={4}
      width={150}
      height={24}
      sizeGrid={sums.bars[0].sizeGrid}
      sample={{ skin: sums.bars[0].skin, value: 0.6 }}
    />
    <OnDark
      name="labValue"
      x={44}
      y={2}
      width={134}
      height={28}
      valign="middle"
      fontSize={20}
      sample={{ text: "1258000" }}
    />
  </control>
);

/**
 * The MVP mark stands after the portrait to lie over it, and is visible unless the row's class
 * hides it.
 */
const hero = (
  <control is={`${combat}.statistics.CombatStatisticsCell`} {...cell}>
    <Frame kind="row" {...cell} />
    <HeroCell name="boxGrid" x={6} y={8} scale={0.76} mouseEnabled={false} />
    <OnDark
      name="imgMVP"
      text="MVP"
      x={4}
      y={4}
      width={100}
      align="center"
      bold
      color={colors.gold}
      stroke={strokes.title}
      rotation={-8}
    />
    <list name="listValues" x={110} y={9} width={188} height={100} spaceY={2} repeatX={1} cell={value} />
  </control>
);

/**
 * The name becomes the var of the list, so it must differ for the two sides.
 */
const Side = ({ name, x }: { name: string; x: number }) => (
  <list var={name} x={x} width={cell.width} height={738} spaceY={6} repeatX={1} scroll="vertical" cell={hero} />
);

/**
 * The choice sits in a box and is found there as "btn". Four boxes fill the list: 4 * 43 + 3 * 10
 * = 202.
 */
const fight = (
  <box width={43} height={43}>
    <Choice name="btn" width={43} height={43} sample={{ label: "1" }} />
  </box>
);

/** What everybody has done in a fight. */
export default (
  <Dialog title="战斗统计" width={700} height={1064} close={false}>
    <row width={630} height={43} justify="between">
      <Strong var="labMyName" width={190} align="center" color={colors.blue} sample={{ text: "慕容雪" }} />
      <list var="listBattle" width={202} height={43} spaceX={10} repeatY={1} cell={fight} />
      <Strong var="labTargetName" width={190} align="center" color={colors.bad} sample={{ text: "竹林口" }} />
    </row>
    <Tabs kind="pill" var="tabValueType" gap={14} width={358} height={44}>
      {["伤害", "治疗", "承伤"].map((label, index) => (
        <Choice name={`item${index}`} label={label} />
      ))}
    </Tabs>
    <box width={630} height={738}>
      <Side name="listSelf" x={0} />
      <Side name="listTarget" x={324} />
    </box>
    <Btn var="btnConfirm" label="确 定" />
  </Dialog>
);
