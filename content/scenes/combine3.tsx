/*
 * Builds a scene of two halves with a picker above them. In the upper half a product with its
 * stars stands over three material places, with the rate, the cost and two buttons below; in the
 * lower half four tabs stand over a scrolling list of products. The picker is `imgMask1`, which
 * covers the whole 702 by 1010, starts hidden and holds the list of pieces to choose from.
 * Product, middle material and both effect boxes share the axis x = 351, half the width, so they
 * should be moved together.
 */
import { Btn, Choice, CostLine, Frame, IconRoom, Mark, RedDot, Strong, Text } from "#kit";

/**
 * Prefix for `is` paths and also for the script key made by `effect`, so both kinds of binding
 * depend on it.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Returns an object with one computed key, the path of `EffBox`, holding its settings:
 * effect("1035") gives { "….Others.runtime.EffBox": { effId: "1035" } }. Each call makes a new
 * object, so the two effect boxes share no settings. The id stays a string.
 */
const effect = (id: string) => ({ [`${screens}.Others.runtime.EffBox`]: { effId: id } });

/**
 * The same element stands in `product` and in `boxItem`, both 116 wide. The negative gap lets the
 * stars overlap: one begins every 17, so five take 4 × 17 + 27 = 95 of the 106, while a sixth
 * would need 112.
 */
const stars = (
  <list
    name="listStar"
    y={92}
    width={106}
    height={26}
    spaceX={-10}
    pin={{ centerX: 0 }}
    cell={<picture width={27} height={26} />}
  />
);

/**
 * Five of these fill the width of `listEquip`: 5 × 116 + 4 × 9 = 616. The selection picture is
 * hidden at first and starts 3 outside the cell to the left and at the top.
 */
const product = (
  <control is={`${screens}.combine.EquipComBox`} width={116} height={122} mouse>
    <picture name="selectBox" skin="ui/baseUI/img_select.png" x={-3} y={-3} width={122} height={122} visible={false} />
    <IconRoom x={5} y={5} />
    {stars}
    <RedDot name="imgTip" x={92} y={-4} />
  </control>
);

/** A place for one of the three materials. */
const material = (name: string, x: number, y: number) => (
  <control var={name} is={`${screens}.combine.awakeComb.AwakeCombCell`} x={x} y={y} width={106} height={106} mouse>
    <picture name="add" skin="ui/baseUI/kuang_add.png" width={106} height={106} />
    <IconRoom x={0} y={0} sample={{}} />
  </control>
);

/**
 * Cell of the picker, five to a line: 5 × 106 + 4 × 13 = 582, the width of `listBag`. The tick is
 * hidden at first and is named `select`, not `selectBox` as in `product`, which matters to code
 * that looks it up by name.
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
  <scene width={702} height={1010}>
    <Frame kind="panel" x={20} y={24} width={662} height={500} />
    <box var="boxEff1" x={351} y={130} width={1} height={1} scripts={effect("1035")} />
    <box var="boxEff2" x={351} y={130} width={1} height={1} scripts={effect("1035")} />
    <control var="boxItem" is={`${screens}.combine.EquipComBox`} x={293} y={70} width={116} height={122}>
      <IconRoom x={5} y={5} />
      {stars}
    </control>
    {material("box0", 130, 240)}
    {material("box1", 298, 240)}
    {material("box2", 466, 240)}
    <row x={41} y={378} width={310} gap={8} justify="center">
      <Text text="生成印记" />
      <Strong var="labSucRate" color="#3b9063" sample={{ text: "60%" }} />
    </row>
    <CostLine var="boxCost" x={410} y={374} />
    <Btn var="btnCancel" label="全部取消" color="green" x={118} y={434} />
    <Btn var="btnCom" label="合 成" x={394} y={434} />

    <radio var="tabType" x={61} y={546} width={580} height={46} space={20}>
      {["武器", "盔甲", "头盔", "靴子"].map((label, index) => (
        <Choice label={label} x={index * 150} y={0} width={130}>
          <RedDot var={`imgTip${index}`} x={108} y={-10} />
        </Choice>
      ))}
    </radio>
    <Frame kind="tray" x={20} y={606} width={662} height={380}>
      <list
        var="listEquip"
        x={24}
        y={18}
        width={616}
        height={344}
        spaceX={9}
        spaceY={14}
        scroll="vertical"
        cell={product}
        sample={{ array: Array(8).fill({}) }}
      />
    </Frame>

    <picture var="imgMask1" skin="ui/baseUI/zhezhao1.png" x={0} y={0} width={702} height={1010} visible={false} mouse>
      <Frame kind="dialog" x={20} y={540} width={662} height={460} mouse>
        <Text x={44} y={36} text="选择材料" />
        <Strong var="labNum" x={150} y={36} sample={{ text: "2/3" }} />
        <Mark kind="close" var="btnVis" x={600} y={-10} />
        <list
          var="listBag"
          x={40}
          y={84}
          width={582}
          height={340}
          spaceX={13}
          spaceY={13}
          scroll="vertical"
          cell={piece}
          sample={{ array: Array(7).fill({}) }}
        />
      </Frame>
    </picture>
  </scene>
);
