/*
 * Lays out a dialog for one task of a hero's rise: its icon and title, what it gives, the
 * materials, a further cost and the button that confirms. Apart from their inner parts the blocks
 * carry no y, so their order here is the order in which Dialog receives them.
 */
import { cells } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, CostCell, Dialog, Frame, Heading, Html, Small, Strong, Text } from "#kit";

/**
 * Handed to CostCell as the class that runs each cell of listCost.
 */
const costClass = "gamePlay.proxys.renderImpl.sysImple.Managers.card.rise.runtime.RiseTaskBox";

/**
 * The plus sign and the number of levels are separate texts, so labLev1 takes the bare number: 5
 * reads as +5. The cost icon has the mouse turned on and can be tapped by itself.
 */
export default (
  <Dialog title="升星任务" height={790}>
    <row width={570} gap={20} align="center">
      <picture {...cells.item[4]}>
        <icon var="imgItem" x={8} y={8} width={90} height={90} sample={{ resID: "20104.png" }} />
      </picture>
      <column gap={10} align="start" width={440}>
        <Strong var="labTitle" fontSize={32} sample={{ text: "任务1" }} />
        <Small var="labTip" text="完成后获得以下提升" />
      </column>
    </row>
    <Frame kind="panel" width={570} padding={[16, 24]} gap={10} align="start">
      <Html var="labUpAttr" width={520} height={32} sample={{ html: "生命、攻击、防御成长 +4%" }} />
      <row gap={10}>
        <Text text="英雄等级上限" fontSize={22} />
        <Text text="+" color={colors.good} fontSize={22} />
        <Strong var="labLev1" color={colors.good} fontSize={22} sample={{ text: "5" }} />
        <Text var="labLev2" fontSize={22} text="" />
      </row>
    </Frame>
    <Heading title="所需材料" />
    <Frame kind="tray" width={570} height={196}>
      <list
        var="listCost"
        y={20}
        width={397}
        height={158}
        repeatY={1}
        spaceX={8}
        cell={<CostCell is={costClass} />}
        pin={{ centerX: 0 }}
      />
    </Frame>
    <box var="boxCost" width={260} height={44}>
      <icon var="imgCostRes" x={40} width={44} height={44} mouse sample={{ resID: "702102.png" }} />
      <Html var="htmlCost" x={94} y={6} width={400} height={32} bold sample={{ html: "100/100" }} />
    </box>
    <Btn var="btnSure" label="确 定" />
  </Dialog>
);
