/*
 * Builds the page of one faction's tower. The top holds its picture beside a frame with the
 * leader's skills and the attempts, purchases and time left. The stages fill the middle, and a
 * fixed row of buttons closes the page. The box of the stages grows into the free height and the
 * list is pinned to its four sides, so it follows the page's size. The sign for more comes after
 * the list and lies over its lower edge.
 */
import { colors } from "#builder/art/palette";
import { Btn, Frame, Html, IconCell, Mark, Page, Sign, SkillCell, Small, Strong } from "#kit";

/**
 * The picture ends at 330 and the frame starts at 342, so they leave a gap of 12 and fill the
 * width of 690 together.
 */
const view = { width: 330, height: 220 } as const;
/**
 * As wide as the list of stages, so change both together.
 */
const stage = { width: 690, height: 170 } as const;

/**
 * The rewards end at 22 + 470 = 492 and scroll sideways in a single row. The column to their right
 * holds the note on the first clear, the button and the required power, one below the other.
 */
const row = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.race.RaceTowerItem" {...stage}>
    <Frame kind="row" {...stage} />
    <Strong name="floor" x={14} y={14} sample={{ text: "【第12关】" }} />
    <Html name="desc" x={180} y={14} width={320} sample={{ html: "本关需上阵3位水英雄" }} />
    <list
      name="rwd"
      x={22}
      y={52}
      width={470}
      height={106}
      spaceX={8}
      repeatY={1}
      scroll="horizontal"
      cell={<IconCell />}
    />
    <Small name="imgFirstChlg" text="首次通关" x={510} y={18} width={160} align="center" color={colors.brown} />
    <Btn name="btnChlg" label="挑战" size="small" x={528} y={56} />
    <Small name="reqCP" x={500} y={120} width={180} align="center" sample={{ text: "战力：158200" }} />
  </control>
);

/** A faction's tower: its stages, and what today still allows. */
export default (
  <Page title="水之塔" titleVar="labCamp" background="aboveTheClouds" gap={12}>
    <box width={690} height={220}>
      <picture var="imgBg" {...view} sample={{ skin: "ui/shilianzhita/zhongzuta_1.png" }} />
      <Frame x={342} width={348} height={216}>
        <Small text="首领技能" x={22} y={18} />
        <list
          var="listSkill"
          x={120}
          y={16}
          width={210}
          height={64}
          spaceX={10}
          repeatY={1}
          cell={<SkillCell size={64} />}
        />
        <Small text="今日次数" x={22} y={98} />
        <Strong var="labCount" x={120} y={95} width={80} sample={{ text: "2/2" }} />
        <Small text="可购买" x={212} y={98} />
        <Strong var="labBuy" x={284} y={95} sample={{ text: "3" }} />
        <Small text="本周剩余" x={22} y={136} />
        <Strong var="labTime" x={120} y={133} width={210} sample={{ text: "3天12小时" }} />
        <Small text="通关获得积分，每周结算" x={22} y={174} />
      </Frame>
    </box>
    <box width={690} grow={1}>
      <list
        var="listStage"
        width={690}
        spaceY={10}
        scroll="vertical"
        cell={row}
        pin={{ left: 0, right: 0, top: 0, bottom: 0 }}
      />
      <Sign kind="more" var="imgTipNext" pin={{ centerX: 0, bottom: 0 }} />
    </box>
    <row width={690} height={76} padding={[0, 0, 0, 110]} justify="end" gap={18}>
      <Mark kind="help" var="btnIntro" />
      <Btn var="btnRank" label="排行" color="blue" size="small" />
    </row>
  </Page>
);
