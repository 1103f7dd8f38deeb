/*
 * Shows the piece to spend on the left and the result on the right, with a slider for the amount
 * and the price below. Two buttons start the making, for the chosen amount or in bulk. Products
 * comes from the module that combine3 uses as well.
 */
import { Btn, CountSlider, Frame, IconRoom, Progress, Sign, Strong, Text } from "#kit";
import { Products } from "../../../builder/scenes/synthesis";

/**
 * The common start of the class paths; a wrong one here breaks the key of the script below.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * The class path is the key and its settings are the value. Both effect boxes use it; being 1 by
 * 1, they act as points in the middle of the icons, for instance 133 + 53 = 186.
 */
const glow = { [`${screens}.Others.runtime.EffBox`]: { effId: "1035" } };

/** Equipment is made of several pieces of a lower kind. */
export default (
  <scene width={702} height={1010} pin={{ top: 0, bottom: 0 }}>
    <Frame kind="panel" x={20} y={24} width={662} height={500} />
    <box var="boxEff1" x={186} y={120} width={1} height={1} scripts={glow} />
    <box var="boxEff2" x={516} y={120} width={1} height={1} scripts={glow} />
    <IconRoom var="imgItem" x={133} y={66} />
    <Sign kind="right" x={325} y={84} />
    <IconRoom var="imgItem1" x={463} y={66} />
    <Progress var="proCnt" x={86} y={200} width={200} />
    <Text var="labPro" x={86} y={230} width={200} align="center" sample={{ text: "7/3" }} />
    <Text x={416} y={200} width={200} align="center" text="合成所得" />

    <row x={41} y={284} width={620} gap={10} justify="center">
      <Text var="labDesc" text="合成数量" />
      <Strong var="labCnt" sample={{ text: "2" }} />
    </row>
    <CountSlider less="btnDecrease" slider="sliderCnt" more="btnAdd" x={121} y={326} />
    <row x={41} y={386} width={620} gap={8} justify="center">
      <picture var="imgSrc" skin="ui/baseUI/jinbi.png" width={34} height={34} />
      <Strong var="labSrc" sample={{ text: "1000" }} />
    </row>
    <Btn var="btnAll" label="一键合成" color="green" x={118} y={434} />
    <Btn var="btnCom" label="合 成" x={394} y={434} />

    <Products selectedIndex={0} />
  </scene>
);
