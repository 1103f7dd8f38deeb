import { titles } from "#builder/art/names";
import { Btn, CostLine, Frame, Heading, ItemCell, Mark, ShrinePage, Strong } from "#kit";
import { RollBackHero } from "../_rollBack";

/** The rollback: a hero becomes what he was, and gives back what he has cost. */
export default (
  <ShrinePage>
    <Mark kind="help" var="btnTip" x={30} y={136} />
    <RollBackHero />
    <Frame kind="dialog" x={4} y={640} width={742} height={444} pin={{ top: 640, bottom: 250 }} />
    <Heading title="返还预览" x={215} y={662} />
    <list
      var="listItems"
      x={96}
      y={712}
      width={558}
      height={262}
      spaceX={7}
      spaceY={10}
      scroll="vertical"
      pin={{ top: 712, bottom: 360 }}
      cell={<ItemCell />}
    />
    <box x={30} y={986} width={690} height={80} mouseThrough pin={{ bottom: 268 }}>
      <row x={16} y={12} gap={6}>
        <box var="boxCost" width={130} height={44} mouse>
          <icon var="imgIcon" width={44} height={44} sample={{ resID: "702104.png" }} />
          <Strong var="labCnt" x={52} width={78} height={44} valign="middle" sample={{ text: "12" }} />
        </box>
        <Mark kind="plus" var="btnItemOutput" />
      </row>
      <picture
        var="imgPrice"
        skin={titles.purse.skin}
        sizeGrid={titles.purse.sizeGrid}
        x={262}
        y={12}
        width={170}
        height={44}
        alpha={0.85}
      >
        <CostLine var="boxCost2" y={4} pin={{ centerX: 0 }} />
      </picture>
      <Btn var="btnRecovery" label="回 退" x={480} y={0} />
    </box>
  </ShrinePage>
);
