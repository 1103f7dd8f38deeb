/*
 * Builds a scrolling list of tower floors, with the attempts left and the buttons for more
 * attempts, ranking and goal rewards below it. Each floor is one repeated row that holds six
 * monster places, a state picture, a challenge button and a mask. The list takes the height that
 * the two rows under it leave free.
 */
import { frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Mark, OnDark, Page, RedDot, Strong } from "#kit";
import { TowerMonster } from "./_tower";

/**
 * Frame, highlight, mask and the text on the mask all spread this size, so they cover each other
 * exactly; the list takes its width from it too.
 */
const floor = { width: 690, height: 190 } as const;
/** The front row stands at the right, where the players' heroes come from. */
const places = [0, 1, 2, 3, 4, 5].map(place => ({
  place,
  x: 160 + (place % 3) * 100 + (place > 2 ? 50 : 0),
  y: place > 2 ? 6 : 52,
}));

/**
 * Order matters here, as later children are drawn over earlier ones: the mask comes last so that
 * it covers the monsters and the button. Neither the highlight nor the mask is hidden in the
 * layout, so whatever fills the row has to switch them. Places 0 to 2 stand at y = 52, and 3 to 5
 * stand higher and 50 further right: place 4 gets x = 160 + 100 + 50 = 310 and y = 6.
 */
const row = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.practice.PracticeTowerItem" {...floor}>
    <Frame kind="row" {...floor} />
    <picture name="imgBG" skin={frames.rowSelected.skin} sizeGrid={frames.rowSelected.sizeGrid} {...floor} />
    <Strong name="labFloor" x={24} y={28} fontSize={sizes.heading} sample={{ text: "第12层" }} />
    <Mark kind="help" name="info" x={30} y={96} />
    {places.map(({ place, x, y }) => (
      <TowerMonster place={place} x={x} y={y} />
    ))}
    <picture name="imgState" skin="ui/baseUI/img_ytg.png" x={300} y={50} width={130} height={90} />
    <Btn name="btnCha" label="挑战" size="small" x={540} y={70} />
    <picture name="imgMask" skin="ui/baseUI/zhezhao1.png" sizeGrid="15,15,15,15" {...floor} alpha={0.55}>
      <OnDark text="通关下一层后显现" {...floor} align="center" valign="middle" />
    </picture>
  </control>
);

/** The trial tower: its floors from above, and what today still allows. */
export default (
  <Page title="试炼塔" background="night" gap={12}>
    <list var="listTower" width={floor.width} grow={1} spaceY={10} scroll="vertical" cell={row} />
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
