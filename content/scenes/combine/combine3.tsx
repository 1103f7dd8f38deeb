/*
 * Places three materials under the product, with the rate and the cost below them, and keeps a bag
 * for choosing pieces in a hidden panel. The places are 168 apart and the middle one is centred at
 * 298 + 53 = 351, half of the scene's 702. The mask with the bag comes last and takes the mouse,
 * so while it is shown the places and buttons under it can't be tapped.
 */
import { colors } from "#builder/art/palette";
import { Btn, CostLine, Frame, IconRoom, Mark, Strong, Text } from "#kit";
import { Product, Products } from "../../../builder/scenes/synthesis";

/**
 * Shared by the two cell classes and the effect script, so their paths change together.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Makes the scripts prop for one effect box, with the class path as the key; each call returns a
 * new object, so the two boxes share no settings.
 */
const effect = (id: string) => ({ [`${screens}.Others.runtime.EffBox`]: { effId: id } });

/** A place for one of the three materials. */
const material = (name: string, x: number, y: number) => (
  <control var={name} is={`${screens}.combine.awakeComb.AwakeCombCell`} x={x} y={y} width={106} height={106} mouse>
    <picture name="add" skin="ui/baseUI/kuang_add.png" width={106} height={106} />
    <IconRoom x={0} y={0} sample={{}} />
  </control>
);

/**
 * A piece in the bag, five to a line: 5*106 + 4*13 = 582, the width of the list. The tick starts
 * hidden and follows the icon in the tree, so it shows on top of it once the piece is chosen.
 */
const piece = (
  <control is={`${screens}.combine.awakeComb.EquipCell`} width={106} height={106} mouse>
    <IconRoom x={0} y={0} />
    <picture name="select" skin="ui/baseUI/img_gou.png" x={25} y={29} visible={false} />
    <picture name="gem" width={35} height={35} />
  </control>
);

/** Awakened equipment is made of three pieces, which the player may choose from his bag. */
export default (
  <scene width={702} height={1010} pin={{ top: 0, bottom: 0 }}>
    <Frame kind="panel" x={20} y={24} width={662} height={500} />
    <box var="boxEff1" x={351} y={130} width={1} height={1} scripts={effect("1035")} />
    <box var="boxEff2" x={351} y={130} width={1} height={1} scripts={effect("1035")} />
    <Product var="boxItem" x={293} y={70} />
    {material("box0", 130, 240)}
    {material("box1", 298, 240)}
    {material("box2", 466, 240)}
    <row x={41} y={378} width={310} gap={8} justify="center">
      <Text text="生成印记" />
      <Strong var="labSucRate" color={colors.good} sample={{ text: "60%" }} />
    </row>
    <CostLine var="boxCost" x={410} y={374} />
    <Btn var="btnCancel" label="全部取消" color="green" x={118} y={434} />
    <Btn var="btnCom" label="合 成" x={394} y={434} />

    <Products />

    <picture
      var="imgMask1"
      skin="ui/baseUI/zhezhao1.png"
      x={0}
      y={0}
      width={702}
      height={1010}
      visible={false}
      mouse
      pin={{ top: 0, bottom: 0 }}
    >
      <Frame kind="dialog" x={20} y={440} width={662} height={560} mouse pin={{ top: 440, bottom: 10 }}>
        <Text x={44} y={36} text="选择材料" />
        <Strong var="labNum" x={150} y={36} sample={{ text: "2/3" }} />
        <Mark kind="close" var="btnVis" x={600} y={-10} />
        <list
          var="listBag"
          x={40}
          y={84}
          width={582}
          height={440}
          nothing="没有可用的材料"
          spaceX={13}
          spaceY={13}
          scroll="vertical"
          pin={{ top: 84, bottom: 36 }}
          cell={piece}
        />
      </Frame>
    </picture>
  </scene>
);
