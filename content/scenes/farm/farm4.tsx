/*
 * Builds a dialog that reads from top to bottom as one decision: the seed, its name and
 * description, the quality, the yield, the cost and the button. Both lists can be selected from
 * and use AllSeedCell, so a change to that class touches both. The first holds four cells of 106
 * in a row, 526 of 538 with the gaps, and two rows fill its 226 exactly; the second fits five
 * cells of 96 in precisely 524.
 */
import { money } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, SeedCell, Small, Strong, Text } from "#kit";

/**
 * Makes a coin picture for the cost line, which needs two of them. Each is 34 wide and its text
 * starts 40 further on, so the pairs are icon at 0 with html at 40, and icon1 at 100 with html1 at
 * 140. The first text therefore has 60 pixels before it meets the second coin.
 */
const icon = (name: string, x: number) => (
  <picture
    name={name}
    x={x}
    y={1}
    width={34}
    height={34}
    mouse
    scripts={{ "gamePlay.proxys.renderImpl.sysImple.Managers.shop.CoinIcon": {} }}
    sample={{ skin: money.coin.skin }}
  />
);

/** One seed for all plots. */
export default (
  <Dialog title="一键种植" titleVar="labPanelTitle" width={690} height={940}>
    <Frame kind="tray" x={50} y={104} width={590} height={262} />
    <list
      var="listSeed"
      x={76}
      y={122}
      width={538}
      height={226}
      spaceX={34}
      spaceY={14}
      scroll=""
      selectEnable
      cell={<SeedCell size={106} is="AllSeedCell" />}
    />
    <Strong var="labName" x={40} y={384} width={610} align="center" fontSize={30} sample={{ text: "【金穗稻】" }} />
    <Text
      var="labDesc"
      x={50}
      y={428}
      width={590}
      align="center"
      sample={{ text: "穗子沉得弯下腰，里面全是铜钱的声音。" }}
    />
    <Frame kind="tray" x={50} y={474} width={590} height={168} />
    <list
      var="listQua"
      x={83}
      y={492}
      width={524}
      height={134}
      spaceX={11}
      scroll=""
      selectEnable
      cell={<SeedCell size={96} is="AllSeedCell" named />}
    />
    <row x={50} y={664} width={590} justify="between">
      <row gap={8}>
        <Text text="收获" />
        <Strong var="labGetName" width={300} mouse color={colors.good} sample={{ text: "[金币*48000]" }} />
      </row>
      <row gap={8}>
        <Text text="今日可种" />
        <Strong var="labCount" width={40} sample={{ text: "8" }} />
      </row>
    </row>
    <Small
      var="labTip"
      x={40}
      y={716}
      width={610}
      align="center"
      fontSize={24}
      color={colors.text}
      sample={{ text: "可种植地块数量：5" }}
    />
    <control
      is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.CostHtml"
      var="boxCost"
      x={250}
      y={766}
      width={240}
      height={36}
    >
      {icon("icon", 0)}
      <html name="html" x={40} y={4} color={colors.text} fontSize={sizes.text} sample={{ html: "12" }} />
      {icon("icon1", 100)}
      <html name="html1" x={140} y={4} color={colors.text} fontSize={sizes.text} sample={{ html: "120" }} />
    </control>
    <Btn var="btnSow" label="一键种植" size="wide" x={210} y={822} />
  </Dialog>
);
