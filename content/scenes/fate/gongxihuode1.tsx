import { colors } from "#builder/art/palette";
import { Html, OnDark, Ribbon, Sign, Small } from "#kit";
import { NightPlate, StarCell } from "../_fates";

/** Fates that the player has just got. */
export default (
  <scene width={750} height={620} pin={{ centerX: 0, centerY: 0 }}>
    <box var="boxEff" x={375} y={230} width={1} height={1} />
    <NightPlate x={-6} y={110} width={762} height={476} mouse />
    <Ribbon title="恭喜获得" x={165} y={56} />
    <list
      var="listItems"
      y={172}
      width={725}
      height={292}
      spaceX={0}
      spaceY={8}
      scroll="vertical"
      pin={{ centerX: 0 }}
      cell={<StarCell is="runtime.FateBagGrid3" width={145} />}
    />
    <Sign kind="more" var="imgMore" x={353} y={458} visible={false} />
    <box var="boxCost" y={494} width={420} height={36} pin={{ centerX: 0 }}>
      <Html var="htmlTime" x={0} y={4} width={360} sample={{ html: "总共占卜12次，消耗阅历" }} color={colors.white} />
      <picture var="imgCoin" skin="icon/701011.png" x={300} y={0} width={32} height={32} />
      <OnDark var="labCost" x={340} y={4} color={colors.gold} sample={{ text: "980" }} />
    </box>
    <Small var="imgClose" text="点击空白处关闭" y={540} width={750} align="center" color={colors.pale} />
  </scene>
);
