/*
 * Builds the page of the trial tower as a scrolling list of floors above two fixed rows for
 * attempts and buttons. The list grows into the height which those rows leave. Each floor is one
 * template with six monsters, whose positions are worked out once from their place numbers. Place
 * 4, for example, is in column 1 of the back row, at x = 140 + 121 + 60 = 321 and y = 66, while
 * place 1 stands at 261 and 92.
 */
import { colors } from "#builder/art/palette";
import { Btn, Frame, Mark, OnDark, Page, RedDot, Strong } from "#kit";
import { TowerMonster } from "./_tower";

/** A storey of the tower; the next one stands upon its roof. */
const floor = { width: 690, height: 230 } as const;
/** The front row stands before the gaps of the back row. */
const places = [3, 4, 5, 0, 1, 2].map(place => ({
  place,
  x: 140 + (place % 3) * 121 + (place > 2 ? 60 : 0),
  y: place > 2 ? 66 : 92,
}));

/**
 * The order of the children matters, since later ones lie over earlier ones. The back row comes
 * first in places, so the front row covers it. The cloud follows the monsters, the state and the
 * button and hides them all, but the floor's label and help mark come after it and stay readable.
 */
const row = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.practice.PracticeTowerItem" {...floor}>
    <picture skin="ui/shilianzhita/ta_ceng.png" {...floor} />
    <picture name="imgBG" skin="ui/shilianzhita/ta_cengliang.png" {...floor} />
    {places.map(({ place, x, y }) => (
      <TowerMonster place={place} x={x} y={y} />
    ))}
    <picture name="imgState" skin="ui/baseUI/img_ytg.png" x={288} y={92} />
    <Btn name="btnCha" label="挑战" size="small" x={528} y={132} />
    <picture name="imgMask" skin="ui/shilianzhita/ta_yun.png" {...floor}>
      <OnDark text="通关下一层后显现" {...floor} align="center" valign="middle" />
    </picture>
    <OnDark name="labFloor" x={46} y={96} fontSize={25} color={colors.gold} sample={{ text: "第83层" }} />
    <Mark kind="help" name="info" x={56} y={136} />
  </control>
);

/** The trial tower: its floors from above, and what today still allows. */
export default (
  <Page title="试炼塔" background="aboveTheClouds" gap={12}>
    <list var="listTower" width={floor.width} grow={1} scroll="vertical" cell={row} />
    <row width={690} height={64} justify="between">
      <row gap={8}>
        <OnDark text="今日次数" />
        <Frame kind="row" width={90} height={44}>
          <Strong var="labRestCnt" width={90} height={44} align="center" valign="middle" sample={{ text: "3/3" }} />
        </Frame>
        <Mark kind="plus" var="btnBuy" />
      </row>
      <OnDark var="labLeftTime" width={260} align="right" color={colors.gold} sample={{ text: "剩余购买次数: 2" }} />
    </row>
    <row width={690} height={76} padding={[0, 0, 0, 110]} justify="end" gap={18}>
      <Mark kind="help" var="btnIntro" />
      <Btn var="btnRank" label="排行" color="blue" size="small" />
      <Btn var="btnRwdBox" label="目标奖励" color="green" size="normal">
        <RedDot var="imgTipRwd" x={168} y={-6} />
      </Btn>
    </row>
  </Page>
);
