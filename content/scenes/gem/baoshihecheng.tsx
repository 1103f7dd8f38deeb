/*
 * Lays out the combining screen: four empty places on a picture at the top, action buttons under
 * them, then kind tabs over a scrolling grid of gem cells. The prompt labTipUp and the cost row
 * boxUpSrc share one strip of the picture, so the row starts hidden and the two are meant to take
 * turns. The tray and the grid are pinned at top and bottom, with gaps equal to those at the
 * design height of 1010, for example 1010 - 596 - 306 = 108 below the grid.
 */
import { Btn, Choice, Frame, Mark, OnDark, RedDot, Sign } from "#kit";
import { gemCell } from "./_gems";

/**
 * Equals the width and height that gemCell gives a grid cell, so a gem takes the same room in a
 * place as in the list.
 */
const slot = 106;
/**
 * The prop is renamed on the way in because var is a reserved word and can't be a local binding.
 * The box has no content of its own, just a size and mouse input.
 */
const Place = ({ var: name, x, y }: { var: string; x: number; y: number }) => (
  <box var={name} x={x} y={y} width={slot} height={slot} mouse />
);

/** Three gems lie on the jeweller's cloth, and one of the next level comes of them. */
export default (
  <scene width={702} height={1010} pin={{ top: 0, bottom: 0 }}>
    <picture skin="ui/combine/di_baoshitan.png" x={6} y={10} width={690} height={400} />
    <Place var="imgItemUp" x={298} y={55} />
    <Place var="imgItem0" x={88} y={245} />
    <Place var="imgItem1" x={298} y={245} />
    <Place var="imgItem2" x={508} y={245} />
    <picture var="imgLev" skin="ui/baseUI/di_lv2.png" x={416} y={92} width={70} height={32} visible={false} />
    <OnDark var="labLev" x={416} y={92} width={70} height={32} align="center" valign="middle" fontSize={20} />
    <OnDark var="labTipUp" text="请先放入需要升级的宝石" x={151} y={200} width={400} align="center" />
    <row var="boxUpSrc" x={151} y={198} width={400} gap={8} justify="center" visible={false}>
      <OnDark text="消耗:" />
      <picture var="imgUpSrc" width={34} height={34} mouse sample={{ skin: "ui/baseUI/jinbi.png" }} />
      <OnDark var="labUpSrc" bold sample={{ text: "1000" }} />
    </row>
    <Mark kind="help" var="btnIntro" x={630} y={24} />
    <Btn var="btnShop" label="商 店" size="small" color="green" x={24} y={26} />
    <Btn var="btnUpAuto" label="一键放入" x={118} y={426} />
    <Btn var="btnCom" label="一键合成" color="green" x={394} y={426}>
      <RedDot var="imgTipCom" x={166} y={-6} />
    </Btn>
    <tabs var="tabGem" x={31} y={512} width={640} height={56} selectedIndex={0}>
      {["武器", "衣服", "帽子", "鞋子"].map((label, index) => (
        <Choice name={`item${index}`} label={label} x={index * 162} y={0} width={152}>
          <RedDot var={`imgTip${index}`} x={130} y={-6} />
        </Choice>
      ))}
    </tabs>
    <Frame kind="tray" x={6} y={576} width={690} height={344} pin={{ top: 576, bottom: 90 }} />
    <list
      var="listGem"
      nothing="没有可以合成的宝石，挂机就能找到"
      x={36}
      y={596}
      width={636}
      height={306}
      repeatX={5}
      spaceX={22}
      spaceY={16}
      scroll="vertical"
      pin={{ top: 596, bottom: 108 }}
      cell={gemCell("GemOperBox", <Sign kind="ticked" name="imgMask" x={25} y={29} visible={false} />)}
    />
    <Sign kind="more" var="imgNext" x={323} y={890} visible={false} pin={{ bottom: 88 }} />
    <Btn var="btnMelt" label="分 解" color="blue" x={118} y={932} pin={{ bottom: 10 }} />
    <Btn var="btnRecast" label="重 铸" color="blue" x={394} y={932} pin={{ bottom: 10 }} />
  </scene>
);
